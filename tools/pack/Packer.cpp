/*
 * Runs the jobs whose last result no longer holds. What a job reads and writes goes through Job,
 * which notes it; make turns the notes into a stamp file, and isFresh compares that stamp with the
 * present files on the next run. File contents are loaded on demand into m_files and shared by the
 * threads under m_mutex. All jobs must be added before run, because the threads walk m_tasks
 * without a lock.
 */
#include "tools/pack/Packer.h"

#include "tools/pack/Licences.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <optional>
#include <sstream>
#include <thread>

namespace fs = std::filesystem;

namespace pack {

static std::optional<std::string> bytesOf(const fs::path& path)
{
    // Opened at its end, so that tellg gives the size. Opening a directory this way can succeed,
    // hence the separate test.
    std::ifstream in(path, std::ios::binary | std::ios::ate);
    if (!in || fs::is_directory(path))
        return std::nullopt;
    std::string bytes(size_t(in.tellg()), '\0');
    in.seekg(0);
    in.read(bytes.data(), std::streamsize(bytes.size()));
    return bytes;
}

static bool put(const fs::path& path, std::string_view bytes)
{
    std::error_code ignored;
    fs::create_directories(path.parent_path(), ignored);
    std::ofstream out(path, std::ios::binary);
    out.write(bytes.data(), std::streamsize(bytes.size()));
    // Flushing here brings out a write error such as a full disk; in the destructor it would pass
    // unnoticed.
    return bool(out.flush());
}

static uint64_t hashOf(std::string_view bytes) { return std::hash<std::string_view> {}(bytes); }

const std::string* Job::read(const std::string& name)
{
    if (!hasLicence(name)) {
        fail(name + ": tools/pack/Licences.cpp does not say where its licence stands");
        return nullptr;
    }
    const Packer::File* file = m_packer.file(name);
    if (!file) {
        fail(name + ": no such file");
        return nullptr;
    }
    // Kept under the name as asked, so "FILE#WORD" is compared by the hash of its excerpt, not of
    // the whole file.
    m_inputs[name] = file->hash;
    return &file->bytes;
}

bool Job::has(const std::string& file) { return m_packer.file(file); }

bool Job::write(const std::string& file, std::string_view bytes)
{
    // make compares this list with the one in the previous stamp and removes what is missing from
    // it, so a product has to be noted to survive.
    m_products.push_back(file);
    return put(m_packer.m_resources / file, bytes) || fail("cannot write " + (m_packer.m_resources / file).string());
}

bool Job::fail(const std::string& fault)
{
    // The job's own flag keeps make from writing a stamp even when the job's function answers true
    // afterwards.
    m_failed = true;
    return m_packer.fail(fault);
}

// For resources in "out" the stamps and packages go to "out.work". m_ownHash is part of each
// task's version, so a change in either of the two hashed files makes the existing stamps stale.
Packer::Packer(fs::path content, fs::path resources)
    : m_content(std::move(content))
    , m_resources(std::move(resources))
    , m_work(m_resources.string() + ".work")
    , m_ownHash(hashOf(bytesOf(PACKER_ARCHIVE).value_or("") + bytesOf(PICTURE_CODE).value_or("")))
{ }

void Packer::add(const std::string& name, std::function<bool(Job&)> make, const std::string& order)
{
    m_tasks.push_back({ name, std::move(make), m_ownHash ^ hashOf(order) });
}

void Packer::addLast(const std::string& name, std::function<bool(Job&)> make, const std::string& order)
{
    add(name, std::move(make), order);
    m_tasks.back().last = true;
}

std::vector<std::string> Packer::list(const std::string& folder, const std::string& ending) const
{
    std::vector<std::string> names;
    // With an error code, a missing folder gives an empty list instead of an exception.
    std::error_code missing;
    for (const auto& entry : fs::recursive_directory_iterator(m_content / folder, missing)) {
        std::string name = entry.path().lexically_relative(m_content).string();
        if (entry.is_regular_file() && name.ends_with(ending))
            names.push_back(name);
    }
    // The file system promises no order for its entries.
    std::sort(names.begin(), names.end());
    return names;
}

bool Packer::fail(const std::string& fault)
{
    std::lock_guard lock(m_mutex);
    std::fprintf(stderr, "pack: %s\n", fault.c_str());
    m_failed = true;
    return false;
}

// Null only when the file itself is missing; one without matching lines gives an empty text, which
// still counts as a file. The blank after the word keeps "Fish" from taking the lines of "Fishes"
// too.
std::optional<std::string> Packer::excerpt(const File* whole, const std::string& word)
{
    if (!whole)
        return std::nullopt;
    std::string lines;
    std::istringstream in(whole->bytes);
    for (std::string line; std::getline(in, line);) {
        if (line.starts_with('[') || line.starts_with(word + ' '))
            lines += line + '\n';
    }
    return lines;
}

// Looks under the lock, loads without it and stores under it again. Two threads may load the same
// file at once; try_emplace keeps the first entry and both get that one. The pointer stays valid
// because entries are neither replaced nor removed. A missing file is remembered as null.
const Packer::File* Packer::file(const std::string& name)
{
    {
        std::lock_guard lock(m_mutex);
        if (auto known = m_files.find(name); known != m_files.end())
            return known->second.get();
    }
    // An absolute name replaces m_content altogether, which is how files under /usr are reached.
    // Both prefixes below are 9 characters long.
    fs::path path = m_content / name;
    if (name.starts_with("packages/") && fetchPackages())
        path = m_work / "packages/node_modules" / name.substr(9);
    if (name.starts_with("products/"))
        path = m_resources / name.substr(9);
    size_t mark = name.find('#');
    // For an excerpt this calls file again for the whole file, so the mutex, which is not
    // recursive, must be free here.
    auto bytes = mark == name.npos ? bytesOf(path) : excerpt(file(name.substr(0, mark)), name.substr(mark + 1));
    std::unique_ptr<File> file;
    if (bytes) {
        uint64_t hash = hashOf(*bytes);
        file = std::make_unique<File>(std::move(*bytes), hash);
    }
    std::lock_guard lock(m_mutex);
    return m_files.try_emplace(name, std::move(file)).first->second.get();
}

// Installs what content/package.json names, exactly as locked, whenever the lock file has changed.
bool Packer::installPackages()
{
    auto wanted = bytesOf(m_content / "package-lock.json");
    fs::path folder = m_work / "packages";
    // "installed" is a copy of the lock file that is written last, after npm has succeeded. An
    // installation that broke off therefore lacks it, or holds an older one, and is done again.
    if (!wanted || bytesOf(folder / "installed") == wanted)
        return true;
    std::string command = "npm ci --silent --no-audit --no-fund --ignore-scripts --prefix '" + folder.string() + "'";
    return (put(folder / "package.json", bytesOf(m_content / "package.json").value_or(""))
               && put(folder / "package-lock.json", *wanted) && std::system(command.c_str()) == 0
               && put(folder / "installed", *wanted))
        || fail("npm could not install the packages of content/package.json");
}

bool Packer::fetchPackages()
{
    // Threads that ask during the installation wait for it here. A failure is remembered too, so
    // npm is not started again for each package file.
    std::call_once(m_packagesAsked, [this] { m_packagesReady = installPackages(); });
    return m_packagesReady;
}

// A stamp holds the job's version, then a line for each input, "<" hash name, and for each product, ">" name.
bool Packer::isFresh(const Task& task)
{
    std::ifstream in(stamp(task.name));
    uint64_t hash;
    // A stamp that does not exist fails at this read and so counts as stale.
    if (!(in >> hash) || hash != task.version)
        return false;
    std::string kind, path;
    while (in >> kind) {
        if (kind == "<")
            in >> hash;
        // Takes the rest of the line, so a path may hold blanks: "< 42 a b.txt" gives the hash 42
        // and the path "a b.txt".
        std::getline(in >> std::ws, path);
        if (kind == ">" && !fs::exists(m_resources / path))
            return false;
        if (kind == "<") {
            const File* input = file(path);
            if (!input || input->hash != hash)
                return false;
        }
    }
    return true;
}

std::vector<std::string> Packer::productsOf(const std::string& name) const
{
    std::vector<std::string> products;
    std::ifstream in(stamp(name));
    for (std::string line; std::getline(in, line);)
        if (line.starts_with("> "))
            products.push_back(line.substr(2));
    return products;
}

bool Packer::make(const Task& task)
{
    Job job(*this);
    std::error_code ignored;
    // Has to come before the stamp is removed, as the old products are listed only there. The
    // stamp goes before the job starts, so that a job that fails or is interrupted is not taken
    // for fresh next time.
    std::vector<std::string> before = productsOf(task.name);
    fs::remove(stamp(task.name), ignored);
    if (!task.make(job) || job.m_failed) {
        // A job may answer false without a word; the run must still end with an error.
        return job.m_failed ? false : fail(task.name + " failed");
    }
    // Only after success: what the job made last time but not now is removed.
    for (const std::string& product : before)
        if (std::ranges::find(job.m_products, product) == job.m_products.end())
            fs::remove(m_resources / product, ignored);
    std::ostringstream text;
    text << task.version << '\n';
    for (const auto& [path, hash] : job.m_inputs)
        text << "< " << hash << ' ' << path << '\n';
    for (const std::string& path : job.m_products)
        text << "> " << path << '\n';
    return put(stamp(task.name), text.str()) || fail("cannot write " + stamp(task.name).string());
}

// Products of jobs that no longer exist are removed, so that nothing ships which content/ does not hold.
void Packer::forgetOldJobs()
{
    // The names are gathered first, since removing files during the walk could disturb the
    // iterator. A job name with slashes lies in subfolders, and its relative path is the name
    // again.
    std::vector<std::string> old;
    std::error_code ignored;
    for (const auto& entry : fs::recursive_directory_iterator(m_work / "stamps", ignored)) {
        std::string name = entry.path().lexically_relative(m_work / "stamps").string();
        if (entry.is_regular_file() && std::ranges::find(m_tasks, name, &Task::name) == m_tasks.end())
            old.push_back(name);
    }
    for (const std::string& name : old) {
        for (const std::string& product : productsOf(name))
            fs::remove(m_resources / product, ignored);
        fs::remove(stamp(name), ignored);
    }
}

bool Packer::run(const std::string& word)
{
    m_jobsDone = m_jobsFresh = 0;
    // With a word, only if one of its jobs asks for them.
    if (word.empty() && !fetchPackages())
        return false;
    // Jobs that are no longer there go first: another may make the same file now.
    if (word.empty())
        forgetOldJobs();
    // The first round returns only when its threads have ended, so jobs from addLast find the
    // products of the others complete.
    runJobs(word, false);
    runJobs(word, true);
    return !m_failed;
}

void Packer::runJobs(const std::string& word, bool last)
{
    // Each thread draws the next index from this counter, so no task is taken twice in a round.
    std::atomic<size_t> next = 0;
    auto labour = [&] {
        for (size_t i; (i = next++) < m_tasks.size();) {
            const Task& task = m_tasks[i];
            // An empty word is found in every name and so selects all jobs.
            if (task.last != last || task.name.find(word) == std::string::npos)
                continue;
            if (isFresh(task)) {
                m_jobsFresh++;
                continue;
            }
            make(task);
            std::printf("[%d/%zu] %s\n", m_jobsFresh + ++m_jobsDone, m_tasks.size(), task.name.c_str());
        }
    };
    const char* jobs = std::getenv("JOBS");
    // This thread works too: JOBS=4 starts three more. With 0, or a text that is no number, it
    // works alone.
    int count = jobs ? std::atoi(jobs) : int(std::thread::hardware_concurrency());
    std::vector<std::jthread> cores;
    for (int i = 1; i < count; i++)
        cores.emplace_back(labour);
    // The threads use next and labour by reference. cores is declared after both and so is
    // destroyed first, which joins the threads while the two still exist.
    labour();
}

}
