/*
 * Checks that files inside a zip package are found and read as those in a folder are, also when
 * the package is damaged or the folders change during a read. SetUp writes a small package into
 * the writable folder and makes its assets the resource root; the tests compare what Files returns
 * with m_entries. Files is shared by the whole process, so TearDown puts its settings back.
 */
#include "stage/files/Files.h"

#include <atomic>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <map>
#include <thread>
#include <zip.h>

using namespace stage;

// An app's package as the tools for it make them: some entries are packed, others only stored.
class Package : public testing::Test {
protected:
    void SetUp() override
    {
        zip_t* zip = zip_open(m_path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        ASSERT_TRUE(zip);
        zip_dir_add(zip, "assets/set", 0);
        for (const auto& [name, bytes] : m_entries) {
            // The last argument 0 leaves the bytes with their owner. They are read only in
            // zip_close, so m_entries has to live until then.
            auto* source = zip_source_buffer(zip, bytes.data(), bytes.size(), 0);
            auto index = zip_file_add(zip, ("assets/" + name).c_str(), source, 0);
            zip_set_file_compression(
                zip, zip_uint64_t(index), name.ends_with("png") ? ZIP_CM_STORE : ZIP_CM_DEFLATE, 0);
        }
        ASSERT_EQ(zip_close(zip), 0);
        m_files.setResourceRoot(m_path + "/assets");
    }
    void TearDown() override
    {
        m_files.setSearchFolders({});
        m_files.setResourceRoot(m_rootBefore);
        m_files.nameMissing(false);
    }

    // Gives squares, so numbers(4) is "0 1 4 9 ". The 9000 of the largest entry make about 76,000
    // bytes.
    static std::string numbers(int count)
    {
        std::string text;
        for (int i = 0; i < count; ++i)
            text += std::to_string(i * i) + ' ';
        return text;
    }

    // This stays the first member: the next ones are set from it, and m_rootBefore has to take the
    // root before SetUp changes it.
    Files& m_files = Files::shared();
    const std::string m_rootBefore = m_files.resourceRoot();
    const std::string m_path = m_files.writableFolder() + "app.apk";
    const std::map<std::string, std::string> m_entries { { "stored.png", numbers(30) }, { "packed.plist", numbers(60) },
        { "set/large.json", numbers(9000) }, { "set/empty.json", "" } };
};

TEST_F(Package, HoldsFilesAsAFolderDoes)
{
    for (const auto& [name, bytes] : m_entries) {
        EXPECT_EQ(m_files.find(name), m_path + "/assets/" + name);
        // An empty file has to be found with no bytes, since a missing one does not equal "".
        // EXPECT_TRUE keeps long contents out of the message.
        EXPECT_TRUE(m_files.read(name) == bytes) << name;
        EXPECT_TRUE(m_files.read(m_files.find(name)) == bytes) << name;
    }
    for (const char* name : { "set", "set/", "assets/stored.png", "large.json", "stored", "stored.png/" })
        EXPECT_FALSE(m_files.exists(name) || m_files.read(name)) << name;

    // What the player has beside the package are plain files, and may hide one of it.
    std::string own = m_files.writableFolder() + "own/";
    ASSERT_TRUE(m_files.createFolder(own) && m_files.write(own + "stored.png", "mine", false));
    // Folders are tried in this order and before the root itself: "set" lies inside the package,
    // own is a plain folder beside it.
    m_files.setSearchFolders({ "set", own });
    EXPECT_EQ(m_files.read("stored.png"), "mine");
    EXPECT_EQ(m_files.find("large.json"), m_path + "/assets/set/large.json");
    EXPECT_EQ(m_files.read(m_path)->substr(0, 2), "PK");

    m_files.setResourceRoot(own);
    EXPECT_EQ(m_files.find("stored.png"), own + "stored.png");
    EXPECT_FALSE(m_files.exists("large.json"));
    m_files.setResourceRoot(own + "absent.apk/assets");
    EXPECT_FALSE(m_files.exists("large.json"));
}

TEST_F(Package, DamagedFilesAreMissing)
{
    const std::string whole = *m_files.read(m_path), damaged = m_files.writableFolder() + "damaged.apk";
    size_t right = 0, wrong = 0;
    // Writes a package and reads every entry from it. An entry may be missing or right, but wrong
    // bytes end the round.
    auto readAll = [&](const std::string& package) {
        ASSERT_TRUE(m_files.write(damaged, package, false));
        m_files.setResourceRoot(damaged + "/assets");
        for (const auto& [name, bytes] : m_entries) {
            auto found = m_files.read(name);
            ++(found ? right : wrong);
            ASSERT_TRUE(!found || found == bytes) << name;
        }
    };
    // Most of all in the list at the end, which claims sizes and places.
    for (size_t fromEnd = 1; fromEnd <= whole.size(); fromEnd += fromEnd < 600 ? 3 : 997) {
        // Steps of 3 cover the last 600 bytes closely, and steps of 997 the rest. Odd places lose
        // or gain their highest bit, even ones their lowest.
        size_t place = whole.size() - fromEnd;
        std::string package = whole;
        package[place] ^= place % 2 ? '\x80' : '\x01';
        ASSERT_NO_FATAL_FAILURE(readAll(package)) << place << " of " << whole.size();
    }
    EXPECT_GT(right, wrong);
    EXPECT_GT(wrong, 50u);

    right = 0;
    // A zip file has its list at the end, so a package cut short anywhere, even to nothing, must
    // yield no entry.
    for (size_t length = 0; length < whole.size(); length += 1 + whole.size() / 97)
        ASSERT_NO_FATAL_FAILURE(readAll(whole.substr(0, length))) << length << " of " << whole.size();
    EXPECT_EQ(right, 0u);

    // It is there, but not what it was.
    std::string package = whole;
    package[whole.find(m_entries.at("stored.png"))] = '7';
    // The entry is stored unpacked, so its text can be found in the package and its first digit 0
    // turned into 7. Its length still fits, but its checksum does not.
    m_files.nameMissing(true);
    testing::internal::CaptureStderr();
    readAll(package);
    testing::internal::GetCapturedStderr();
    EXPECT_THAT(m_files.takeMissing(), testing::ElementsAre("stored.png"));
}

TEST_F(Package, IsReadByManyThreadsWhileTheFoldersChange)
{
    // The folder holds the same bytes as the package, so a read has one right answer whichever
    // root it meets.
    std::string folder = m_files.writableFolder() + "unpacked/";
    for (const auto& [name, bytes] : m_entries) {
        m_files.createFolder(folder + "set");
        ASSERT_TRUE(m_files.write(folder + name, bytes, false));
    }
    testing::internal::CaptureStderr();
    m_files.nameMissing(true);
    std::atomic<int> wrong = 0, reading = 4;
    std::thread readers[4];
    for (auto& reader : readers) {
        reader = std::thread([&] {
            for (int round = 0; round < 20; ++round) {
                for (const auto& [name, bytes] : m_entries)
                    wrong += m_files.read(name) != bytes;
                wrong += m_files.exists(m_files.writableFolder() + "nowhere")
                    || m_files.read("nowhere" + std::to_string(round));
            }
            --reading;
        });
    }
    size_t missing = 0;
    for (int round = 0; reading; ++round) {
        m_files.setSearchFolders({ "set", "nowhere", std::to_string(round) });
        m_files.setResourceRoot(round % 2 ? folder : m_path + "/assets");
        m_files.setWritableFolder(m_files.writableFolder());
        missing += m_files.takeMissing().size();
    }
    for (auto& reader : readers)
        reader.join();
    testing::internal::GetCapturedStderr();
    EXPECT_EQ(wrong, 0);
    // The readers ask for 20 different missing names, "nowhere0" to "nowhere19". Taking the list
    // empties it, so the parts taken during the run are added up.
    EXPECT_GE(missing + m_files.takeMissing().size(), 20u);
}
