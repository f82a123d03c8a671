/*
 * Finds, reads and writes files, on the disk or inside the zip archive that holds the resource
 * root. A lookup makes a full path out of the name, and the beginning of that path decides whether
 * the archive or the disk is asked. Reading yields a whole file or nothing, and notes the name
 * when it fails. Writing fills a neighbouring file and renames it over the target. The lock is
 * recursive because reading calls the lookup and the noting, which lock for themselves.
 */
#include "stage/files/Files.h"

#include <SDL_log.h>
#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zip.h>

namespace stage {

static constexpr int MostTries = 10;
// In microseconds.
static constexpr useconds_t BetweenTries = 10000;
// No file of ours is as large: a damaged package may claim any size.
static constexpr zip_uint64_t LargestPacked = 64 << 20;

// A disk may fail for a moment: only "there is no such thing" is believed at once.
template <class Call> static auto patiently(Call call)
{
    auto result = call();
    // The first call counts as a try, so there are at most nine pauses, 90 milliseconds together.
    // errno has to be looked at before usleep can change it.
    for (int tries = 1; result < 0 && errno != ENOENT && errno != ENOTDIR && tries < MostTries; ++tries) {
        usleep(BetweenTries);
        result = call();
    }
    return result;
}

static std::string withSeparator(std::string folder)
{
    // An empty folder stays empty: a separator would make it the top of the disk.
    if (!folder.empty() && folder.back() != '/')
        folder += '/';
    return folder;
}

Files& Files::shared()
{
    static auto* files = new Files;
    return *files;
}

void Files::setResourceRoot(std::string folder)
{
    std::lock_guard guard(m_lock);
    m_root = withSeparator(std::move(folder));
    if (m_package)
        zip_discard(m_package);
    m_package = nullptr;
    // One of the things on the way up from the folder may be an archive.
    for (size_t end = m_root.rfind('/'); !m_package && end && end != m_root.npos; end = m_root.rfind('/', end - 1)) {
        // For "/data/base.apk/assets/" the folder "/data/base.apk/assets" fails to open, then
        // "/data/base.apk" succeeds, and m_packageLength becomes 15, just past the separator.
        m_package = zip_open(m_root.substr(0, end).c_str(), ZIP_RDONLY, nullptr);
        m_packageLength = end + 1;
    }
}

void Files::setWritableFolder(std::string folder)
{
    std::lock_guard guard(m_lock);
    m_writable = withSeparator(std::move(folder));
}

std::string Files::writableFolder() const
{
    std::lock_guard guard(m_lock);
    return m_writable;
}

void Files::setSearchFolders(std::vector<std::string> folders)
{
    std::lock_guard guard(m_lock);
    m_folders.clear();
    for (auto& folder : folders)
        m_folders.push_back(withSeparator(std::move(folder)));
}

// What the package calls a file at this path; null for a plain file.
const char* Files::packed(const std::string& path) const
{
    // With that root, "/data/base.apk/assets/a.png" gives "assets/a.png". The answer points into
    // `path` and is good only as long as that string.
    return m_package && path.starts_with(m_root) ? &path[m_packageLength] : nullptr;
}

bool Files::isFile(const std::string& path) const
{
    // Archives list folders with a separator at the end; those are no files.
    if (const char* entry = packed(path))
        return !path.ends_with('/') && zip_name_locate(m_package, entry, ZIP_FL_ENC_UTF_8) >= 0;
    struct stat info;
    return patiently([&] { return stat(path.c_str(), &info); }) == 0 && S_ISREG(info.st_mode);
}

std::string Files::find(std::string_view name) const
{
    if (name.empty())
        return {};
    std::lock_guard guard(m_lock);
    std::string path(name);
    // A full path is taken as it stands, without the search folders.
    if (path.front() == '/')
        return isFile(path) ? path : std::string();
    for (const auto& folder : m_folders) {
        // With root "/app/" and folder "hd/", "a.png" is tried as "/app/hd/a.png" before
        // "/app/a.png".
        std::string found = (folder.starts_with('/') ? folder : m_root + folder) + path;
        if (isFile(found))
            return found;
    }
    return isFile(m_root + path) ? m_root + path : std::string();
}

static std::optional<std::string> readPlain(const std::string& path)
{
    int file = patiently([&] { return open(path.c_str(), O_RDONLY | O_CLOEXEC); });
    if (file < 0)
        return {};
    struct stat info;
    bool whole = patiently([&] { return fstat(file, &info); }) == 0;
    std::string bytes(whole ? size_t(info.st_size) : 0, '\0');
    // One read may bring less than asked for. An end before the measured size counts as failure,
    // and an empty file gives an empty string, not nothing. After an error `done` is meaningless,
    // but `whole` ends the loop first.
    for (size_t done = 0; whole && done < bytes.size();) {
        ssize_t got = patiently([&] { return ::read(file, bytes.data() + done, bytes.size() - done); });
        whole = got > 0;
        done += size_t(got);
    }
    close(file);
    return whole ? std::optional(std::move(bytes)) : std::nullopt;
}

static std::optional<std::string> readPacked(zip* package, const char* entry)
{
    zip_stat_t info;
    // The claimed size is checked before memory is taken for it; the limit is 67108864 bytes.
    bool isSane = zip_stat(package, entry, ZIP_FL_ENC_UTF_8, &info) == 0 && info.size <= LargestPacked;
    zip_file* file = isSane ? zip_fopen_index(package, info.index, 0) : nullptr;
    if (!file)
        return {};
    std::string bytes(size_t(info.size), '\0');
    bool whole = zip_fread(file, bytes.data(), bytes.size()) == zip_int64_t(bytes.size());
    // The checksum is compared at the end, which lies behind the last byte.
    char behind;
    whole = whole && zip_fread(file, &behind, 1) == 0;
    zip_fclose(file);
    return whole ? std::optional(std::move(bytes)) : std::nullopt;
}

std::optional<std::string> Files::read(std::string_view name) const
{
    // Held until the bytes are there: the archive handle is shared, and setResourceRoot would
    // close it.
    std::lock_guard guard(m_lock);
    // An unknown name gives an empty path, which fails to open and so ends like any failed read.
    std::string path = find(name);
    const char* entry = packed(path);
    auto bytes = entry ? readPacked(m_package, entry) : readPlain(path);
    if (!bytes)
        missing(name);
    return bytes;
}

bool Files::createFolder(const std::string& path) const
{
    // Starts behind a leading separator: "/a/b/c" makes "/a", "/a/b", then the whole. Results are
    // ignored, since an existing folder is an error to mkdir as well; stat decides at the end.
    for (size_t slash = path.find('/', 1); slash != path.npos; slash = path.find('/', slash + 1))
        mkdir(path.substr(0, slash).c_str(), 0755);
    mkdir(path.c_str(), 0755);
    struct stat info;
    return stat(path.c_str(), &info) == 0 && S_ISDIR(info.st_mode);
}

// A new name in a folder reaches the disk with the folder.
static bool syncFolderOf(const std::string& path)
{
    // The dot makes a bare file name mean the current folder.
    int folder = open((path.substr(0, path.rfind('/') + 1) + '.').c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0)
        return false;
    // Some file systems cannot be asked.
    bool synced = fsync(folder) == 0 || errno == EINVAL;
    close(folder);
    return synced;
}

bool Files::write(const std::string& path, std::string_view bytes, bool lasting) const
{
    // In the same folder, hence on the same file system, where rename replaces the target in one
    // step.
    std::string beside = path + ".new";
    int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
    if (file < 0)
        return false;
    bool written = true;
    // The system may take only part of the bytes; the rest is offered again.
    while (written && !bytes.empty()) {
        ssize_t put = ::write(file, bytes.data(), bytes.size());
        written = put > 0;
        if (written)
            bytes.remove_prefix(size_t(put));
    }
    // Contents must reach the disk before the new name does, or a power cut could leave the name
    // with an incomplete file. `written` stands last here and below so that close runs after a
    // failure too.
    written = (!lasting || fsync(file) == 0) && written;
    written = close(file) == 0 && written;
    // If only syncing the folder fails, the answer is false although the new file is already in
    // place.
    if (written && rename(beside.c_str(), path.c_str()) == 0)
        return !lasting || syncFolderOf(path);
    unlink(beside.c_str());
    return false;
}

void Files::nameMissing(bool on)
{
    std::lock_guard guard(m_lock);
    m_nameMissing = on;
}

std::set<std::string, std::less<>> Files::takeMissing()
{
    std::lock_guard guard(m_lock);
    return std::exchange(m_missing, {});
}

void Files::missing(std::string_view name) const
{
    std::lock_guard guard(m_lock);
    // A view need not end in a zero, hence the explicit length.
    if (m_nameMissing && !name.empty() && m_missing.emplace(name).second)
        SDL_Log("missing: %.*s", int(name.size()), name.data());
}

}
