#pragma once

#include <mutex>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct zip;

namespace stage {

// Where files lie. A relative name is tried in each search folder in order, then at the resource root. Any thread may
// ask for a file at any time; the root and the search folders themselves belong to the stage thread.
class Files {
public:
    static Files& shared();

    // A folder inside the app package on a phone (".../base.apk/assets"; the package is a zip archive), a plain one on
    // a desktop. With a separator at the end.
    void setResourceRoot(std::string folder);
    const std::string& resourceRoot() const { return m_root; }
    // Replaced as a whole; counts from the next lookup.
    void setSearchFolders(std::vector<std::string> folders);
    const std::vector<std::string>& searchFolders() const { return m_folders; }
    // Absolute, private to the app, kept across updates, ends in a separator.
    void setWritableFolder(std::string folder);
    std::string writableFolder() const;

    // The full path of an existing file, empty when there is none. Quiet.
    std::string find(std::string_view name) const;
    bool exists(std::string_view name) const { return !find(name).empty(); }
    // The whole file; nothing when it is missing.
    std::optional<std::string> read(std::string_view name) const;

    // True when the folder exists afterwards.
    bool createFolder(const std::string& path) const;
    // Writes beside the target and renames over it: true only when everything was written, else the old file stays.
    // Creates no folders. `lasting` waits for the disk, and is true only when the file outlives a power cut as well.
    bool write(const std::string& path, std::string_view bytes, bool lasting = true) const;

    // Tests and the gallery have what is missing named in the log, each name once.
    void nameMissing(bool on);
    void missing(std::string_view name) const;
    // What was named since the last call.
    std::set<std::string, std::less<>> takeMissing();

private:
    const char* packed(const std::string& path) const;
    bool isFile(const std::string& path) const;

    mutable std::recursive_mutex m_lock;
    std::string m_root;
    // The archive that holds the root, if one does, and how much of the root is the archive's own path.
    zip* m_package = nullptr;
    size_t m_packageLength = 0;
    std::vector<std::string> m_folders;
    std::string m_writable;
    bool m_nameMissing = false;
    mutable std::set<std::string, std::less<>> m_missing;
};

}
