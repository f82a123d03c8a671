#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace pack {

class Packer;

// What a job works with. Every file that it reads through here is remembered, so that the job runs again when one of
// them changes, and every file that it writes is removed once no job makes it any more.
class Job {
public:
    explicit Job(Packer& packer)
        : m_packer(packer)
    { }

    // The bytes of a file of content/, or null after reporting that it is missing. Files of the npm packages in
    // content/package.json are named "packages/<package>/<file>". A job of `Packer::addLast` reads what
    // the others have written as "products/<file>".
    // "FILE#WORD" is only its [headings] and the lines that begin with the word: no other line makes the job run again.
    const std::string* read(const std::string& file);

    // Whether content/ has such a file.
    bool has(const std::string& file);

    // Writes a file of the resource root, folders included.
    bool write(const std::string& file, std::string_view bytes);

    // Reports a fault, "file:line: what" where there is a line, and answers false: `return job.fail(...)`.
    // The packer goes on with the other jobs and ends with an error.
    bool fail(const std::string& fault);

private:
    friend Packer;

    Packer& m_packer;
    std::map<std::string, uint64_t> m_inputs;
    std::vector<std::string> m_products;
    bool m_failed = false;
};

// Turns the sources in content/ into the files that the game reads: independent jobs, spread over all cores or JOBS of
// them, each done again only when something that it read has changed.
class Packer {
public:
    Packer(std::filesystem::path content, std::filesystem::path resources);

    // A job's name is unique; `pack CONTENT OUT WORD` runs the jobs whose names contain the word. `order` is what the
    // job was told besides the files that it reads: it runs again when that changes, too.
    void add(const std::string& name, std::function<bool(Job&)> make, const std::string& order = "");

    // The same for a job that builds on what the others write: it starts when they are done.
    void addLast(const std::string& name, std::function<bool(Job&)> make, const std::string& order = "");

    // The files below a folder of content/ whose names end so, sorted, as `Job::read` takes them.
    std::vector<std::string> list(const std::string& folder, const std::string& ending) const;

    bool fail(const std::string& fault);

    // Answers whether everything is up to date now.
    bool run(const std::string& word = "");

    // How many jobs the last run had to do.
    int done() const { return m_jobsDone; }

private:
    friend Job;
    struct File {
        std::string bytes;
        uint64_t hash;
    };
    struct Task {
        std::string name;
        std::function<bool(Job&)> make;
        uint64_t version; // of the packer and the order
        bool last = false;
    };

    const File* file(const std::string& name);
    static std::optional<std::string> excerpt(const File* whole, const std::string& word);
    bool fetchPackages();
    bool installPackages();
    bool isFresh(const Task& task);
    bool make(const Task& task);
    void runJobs(const std::string& word, bool last);
    void forgetOldJobs();
    std::vector<std::string> productsOf(const std::string& name) const;
    std::filesystem::path stamp(const std::string& name) const { return m_work / "stamps" / name; }

    std::filesystem::path m_content, m_resources, m_work;
    std::vector<Task> m_tasks;
    // Of the code that makes the files. The whole program also changes with every class of the game.
    uint64_t m_ownHash;
    std::mutex m_mutex;
    std::once_flag m_packagesAsked;
    bool m_packagesReady = false;
    std::map<std::string, std::unique_ptr<File>> m_files;
    bool m_failed = false;
    std::atomic<int> m_jobsDone = 0, m_jobsFresh = 0;
};

}
