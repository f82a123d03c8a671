/*
 * Saves dictionaries as encrypted property lists and loads them back while files, disk and process
 * are made to fail. A save consists of the file and a twin with the ending ".bk", from which
 * load() must recover. save() writes values derived from one version number, and load() boils the
 * outcome down to that number or a negative code, so most tests compare single integers. The C
 * functions fsync and read are replaced here for the whole program, to record what is synced and
 * to let reads fail on demand. The tests work in folders named after themselves.
 */
#include "framework/core/Fields.h"
#include "framework/core/QVBase64Encode.h"
#include "framework/core/QVDate.h"
#include "framework/core/QVEncryptRC4.h"
#include "framework/core/QVKeyedArchiver.h"
#include "framework/core/QVNull.h"
#include "framework/core/QVNumber.h"
#include "stage/files/Files.h"

#include <cerrno>
#include <clocale>
#include <csignal>
#include <filesystem>
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace quorvane;
using namespace stage;

// The disk: what was waited for, in its order, and how many reads will fail.
static std::vector<std::string> awaited;
static int failures = 0;

// Being defined in the program, this is found before the C library's fsync. It calls the kernel
// directly, since calling fsync by name would end up here again.
extern "C" int fsync(int file)
{
    // The link under /proc (Linux) gives the name the file has at this moment, so a file synced
    // before its renaming is listed under its temporary name.
    awaited.push_back(std::filesystem::read_symlink("/proc/self/fd/" + std::to_string(file)).filename());
    return int(syscall(SYS_fsync, file));
}

extern "C" ssize_t read(int file, void* bytes, size_t size)
{
    if (failures == 0)
        return syscall(SYS_read, file, bytes, size);
    // Each failing call uses up one failure, so a caller that tries often enough gets through.
    --failures;
    errno = EIO;
    return -1;
}

namespace {

constexpr char Key[] = "sixteen byte key";

// Made with OpenSSL from this text:
// {"when":{"CodingClass":"QVCoder","CodingValue":{"seconds":1700000000.500000}},"names":["é\"\\\u0001","b"],
// "left":-3,"big":9000000000,"yes":true,"none":null} (on one line)
constexpr char Cipher[]
    = "9fDE4tJubJmwbPe5sM6bIJc8OJRUdsSV+0PITUde9/C8lwZ++FMjM4mSYcWfqkgS7eVSV7X6Kvw0wust2DAlRQeeOpgYEFTRE2BRWtAR7BbMgrpJ"
      "wZWfYsrq78B4uWCWv38fScwSn0ifj9dk7EHF08ZhCC9j/HELJ+vGTS3PTnNu/G+OHUoX2+fkDxOrUzQqhFozYdQ4m2q06ExE2g==";

class Archive : public testing::Test {
protected:
    void TearDown() override { emptyPool(); }

    // A missing or unreadable file counts as empty. Inside the fixture this name hides the C
    // function, which has to be called as ::read.
    static std::string read(const std::string& path) { return Files::shared().read(path).value_or(""); }

    static bool save(int version, const std::string& filler = "")
    {
        auto* values = Dictionary::create();
        values->set("version", QVNumber::create(version));
        // The date repeats the version, half a second on, so load() notices values that don't
        // belong together.
        values->set("date", QVDate::createWithSecondsSince1970(version + 0.5));
        values->set("filler", Text::create(filler));
        return QVKeyedArchiver::archiveDictionarytoFile(values, Key, path());
    }

    // -1 for a first start, -2 for a save that is lost.
    static int load(const char* key = Key)
    {
        // Without values, ok tells "nothing was ever saved" (true, -1) from "something is there
        // but unusable" (false, -2). A missing version gives -3, and values that arrive with ok
        // still false give -4.
        bool ok = false;
        auto* values = QVKeyedArchiver::unarchiveFromFile(key, path(), &ok);
        if (!values)
            return ok ? -1 : -2;
        auto* coder = QVCoder::create(values);
        auto* date = QVDate::create();
        date->initWithCoder(coder->decodeObjectForKey("date"));
        int version = coder->decodeIntForKey("version", -3);
        EXPECT_EQ(date->getSecondsSince1970(), version + 0.5);
        return ok ? version : -4;
    }

    static std::string path()
    {
        // The folder is created on every call, so a test may ask for the path before anything has
        // been saved.
        std::string folder
            = Files::shared().writableFolder() + testing::UnitTest::GetInstance()->current_test_info()->name();
        Files::shared().createFolder(folder);
        return folder + "/save.bin";
    }
};

}

TEST_F(Archive, HoldsExactlyTheGivenForm)
{
    auto* values = Dictionary::create();
    values->set("when", QVDate::createWithSecondsSince1970(1700000000.5));
    values->set("names", Array::of({ Text::create("\u00e9\"\\\x01"), Text::create("b") }));
    values->set("left", QVNumber::create(-3));
    values->set("big", QVNumber::create(9000000000ll));
    values->set("yes", QVNumber::create(true));
    values->set("none", QVNull::create());
    ASSERT_TRUE(QVKeyedArchiver::archiveDictionarytoFile(values, Key, path()));
    std::string file = read(path());
    EXPECT_THAT(file, testing::StartsWith("<?xml version=\"1.0\" encoding=\"UTF-8\"?>"));
    EXPECT_THAT(file, testing::HasSubstr("<key>kQVKeyedArchiverKey</key>"));
    EXPECT_THAT(file, testing::HasSubstr(std::string("<string>") + Cipher + "</string>"));
    // After a save, the file and its twin are equal byte for byte.
    EXPECT_EQ(read(path() + ".bk"), file);
}

TEST_F(Archive, ReadsWhatOthersWrote)
{
    std::string wrapped = Cipher;
    // Breaks the text into lines of 76 characters. The step is 77 because the inserted newline
    // counts too: the breaks land at 76, 153 and so on.
    for (size_t at = 76; at < wrapped.size(); at += 77)
        wrapped.insert(at, "\n");
    Files::shared().write(path(),
        "<plist version='1.0'><dict><key>kQVKeyedArchiverKey</key><string>\n" + wrapped + "\n</string></dict></plist>");
    auto* coder = QVCoder::create(QVKeyedArchiver::unarchiveFromFile(Key, path()));
    EXPECT_EQ(coder->decodeObjectForKey("when")->decodeDoubleForKey("seconds"), 1700000000.5);
    EXPECT_EQ(coder->decodeArrayForKey("names")->at<Text>(0)->str(), "\u00e9\"\\\x01");
    EXPECT_EQ(coder->decodeInt64ForKey("big"), 9000000000);
}

TEST_F(Archive, IsRestoredFromItsTwin)
{
    EXPECT_EQ(load(), -1);
    ASSERT_TRUE(save(1, std::string(5000, 'x')));
    ASSERT_TRUE(save(2));
    std::string whole = read(path());
    // The first save had 5000 bytes of filler; a small file now shows that nothing of the longer
    // one is left behind the shorter.
    EXPECT_LT(whole.size(), 1000u);

    // Eight characters of tag and twelve of Base64 lead here. Swapping two characters keeps the
    // length and the alphabet, so otherText is damaged only in what it decodes to; emptyText keeps
    // its tags but has nothing between them.
    size_t text = whole.find("<string>") + 20;
    std::string otherText = whole, emptyText = whole;
    std::swap(otherText[text], otherText[text + 5]);
    emptyText.erase(whole.find("<string>") + 8, whole.find("</string>") - whole.find("<string>") - 8);
    for (const auto& damaged : { std::string(), std::string("junk"), whole.substr(0, whole.size() / 2), otherText,
             emptyText, std::string("<plist><dict/></plist>") }) {
        Files::shared().write(path(), damaged);
        EXPECT_EQ(load(), 2) << damaged;
        // Loading from the twin also repairs the file, so the next round starts with two good
        // copies again.
        EXPECT_EQ(read(path()), whole);
    }

    // A wrong or empty key fails for both copies but must not change them: the right key still
    // finds version 2 afterwards.
    EXPECT_EQ(load("another key"), -2);
    EXPECT_EQ(load(""), -2);
    EXPECT_EQ(load(), 2);
    Files::shared().write(path(), "junk");
    Files::shared().write(path() + ".bk", "junk");
    EXPECT_EQ(load(), -2);
}

TEST_F(Archive, IsNoFirstStartWhileAnythingIsThere)
{
    namespace fs = std::filesystem;
    std::string twin = path() + ".bk";
    ASSERT_TRUE(save(1));
    fs::remove(path());
    EXPECT_EQ(load(), 1);
    EXPECT_EQ(read(path()), read(twin));

    // A link to itself: whoever asks for the file gets an error.
    auto spoil = [](const std::string& file) {
        fs::remove(file);
        fs::create_symlink(file, file);
    };
    spoil(path());
    EXPECT_EQ(load(), 1);
    // One copy can't be read and the other is missing, in both arrangements. That must be -2:
    // taken for a first start, it would let a new game overwrite a save that may still be there.
    for (auto [spoilt, gone] : { std::pair(path(), twin), std::pair(twin, path()) }) {
        spoil(spoilt);
        fs::remove(gone);
        EXPECT_EQ(load(), -2);
    }
}

TEST_F(Archive, RefusesWhatItCannotWrite)
{
    // In turn: no values, an empty key, a folder that doesn't exist, and a source file that
    // doesn't exist. None of them may leave a file behind.
    EXPECT_FALSE(QVKeyedArchiver::archiveDictionarytoFile(nullptr, Key, path()));
    EXPECT_FALSE(QVKeyedArchiver::archiveDictionarytoFile(Dictionary::create(), "", path()));
    EXPECT_FALSE(QVKeyedArchiver::archiveDictionarytoFile(Dictionary::create(), Key, path() + "/no/folder"));
    EXPECT_FALSE(QVKeyedArchiver::copyFileWithPosixWay(path(), path() + "2"));
    EXPECT_FALSE(std::filesystem::exists(path()));
    // Its twin can be written.
    Files::shared().createFolder(path());
    // A folder now stands where the file belongs. Writing the twin alone is not enough for a save
    // to count as done.
    EXPECT_FALSE(save(1));
}

TEST_F(Archive, OutlivesAPowerCut)
{
    // The list is shared by the whole program and may hold entries from earlier tests.
    awaited.clear();
    ASSERT_TRUE(save(1));
    // The contents are synced under a temporary name first, then the folder, which makes the
    // renaming itself last. In the other order, the new name could survive a power cut without its
    // contents.
    EXPECT_THAT(awaited, testing::ElementsAre("save.bin.new", "OutlivesAPowerCut"));
}

TEST_F(Archive, IsNotLostToADiskThatFailsForAMoment)
{
    ASSERT_TRUE(save(1));
    // Four failures are outlasted by trying again; a thousand are not. Even then the answer is
    // "lost" and not "first start", and the save can be read once the disk recovers.
    failures = 4;
    EXPECT_EQ(load(), 1);
    failures = 1000;
    EXPECT_EQ(load(), -2);
    failures = 0;
    EXPECT_EQ(load(), 1);
}

TEST_F(Archive, KeepsTheOldSaveOnAFullDisk)
{
    ASSERT_TRUE(save(1));
    // Past the size limit the kernel sends this signal, which ends the process by default.
    // Ignored, it lets the write fail with an error, much as on a full disk.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit before {};
    getrlimit(RLIMIT_FSIZE, &before);
    rlimit tight { 4096, before.rlim_max };
    setrlimit(RLIMIT_FSIZE, &tight);
    // 10000 bytes of filler grow to more than 13000 in Base64, well over the limit of 4096.
    bool saved = save(2, std::string(10000, 'x'));
    // The limit holds for the whole process, so it is lifted before any check is made or anything
    // else is written.
    setrlimit(RLIMIT_FSIZE, &before);
    EXPECT_FALSE(saved);
    EXPECT_EQ(load(), 1);
    // With the file emptied, only the twin can answer, so the failed save must have left that
    // intact as well.
    Files::shared().write(path(), "");
    EXPECT_EQ(load(), 1);
}

// A process that does nothing but save is ended at moments all over the write.
TEST_F(Archive, SurvivesTheEndOfTheProcess)
{
    ASSERT_TRUE(save(0));
    int last = 0;
    for (int round = 0; round < 40; ++round) {
        int progress[2];
        ASSERT_EQ(pipe(progress), 0);
        pid_t child = fork();
        if (child == 0) {
            close(progress[0]);
            for (int version = last + 1;; ++version) {
                // The filler runs from 0 to 18000 bytes, so longer and shorter saves replace each
                // other.
                save(version, std::string(version % 7 * 3000, 'x'));
                // One byte reports a finished save to the parent.
                if (write(progress[1], "", 1) != 1)
                    _exit(1);
            }
        }
        // With this end open in the parent too, the read below would wait forever if the child
        // died before its first save.
        close(progress[1]);
        char saved;
        // Returns once the child has completed version last + 1. From here on, a load that yields
        // last or less has lost a finished save.
        ASSERT_EQ(::read(progress[0], &saved, 1), 1);
        // Moves the kill from 0 to 1950 microseconds after that report, to hit different stages of
        // the later saves.
        usleep(useconds_t(round * 50));
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        close(progress[0]);
        int version = load();
        ASSERT_GT(version, last);
        last = version;
    }
}

TEST_F(Archive, IgnoresTheLocale)
{
    std::string folder = std::filesystem::path(path()).parent_path();
    std::ofstream(folder + "/source") << "LC_CTYPE\ncopy \"POSIX\"\nEND LC_CTYPE\nLC_COLLATE\ncopy \"POSIX\"\n"
                                         "END LC_COLLATE\nLC_NUMERIC\ndecimal_point \",\"\nthousands_sep \".\"\n"
                                         "grouping 3;3\nEND LC_NUMERIC\n";
    std::string make = "localedef -c -i " + folder + "/source -f ANSI_X3.4-1968 " + folder + "/comma 2>/dev/null";
    // The exit status is no guide, as localedef may complain and still produce a locale. Whether
    // setlocale accepts the result decides.
    [[maybe_unused]] int warnings = std::system(make.c_str());
    setenv("LOCPATH", folder.c_str(), 1);
    if (!std::setlocale(LC_NUMERIC, "comma"))
        GTEST_SKIP() << "no locale with a decimal comma can be made here";
    // Proves that the comma is in force; without it the test would pass for nothing.
    EXPECT_EQ(std::to_string(0.5), "0,500000");
    bool saved = save(3);
    int version = load();
    // The locale belongs to the whole process, so it is reset before the checks. The date in the
    // save, 3.5, is the value a decimal comma would spoil.
    std::setlocale(LC_NUMERIC, "C");
    EXPECT_TRUE(saved);
    EXPECT_EQ(version, 3);
}

TEST(Cipher, GivesThePublishedBytes)
{
    char bytes[9];
    size_t length = 0;
    // Only the first 3 bytes, "Key", are used as the key. The result fills all 9 bytes with no
    // terminator, hence the separate length.
    QVEncryptRC4RC4("Plaintext", 9, "Key and more", 3, bytes, &length);
    EXPECT_EQ(std::string(bytes, length), "\xBB\xF3\x16\xE8\xD9\x40\xAF\x0A\xD3");
}

TEST(Base64, DecodesLenientlyUpToTheEnd)
{
    std::string bytes;
    // White space is skipped, an incomplete group at the end is dropped ("TWFuTW" gives "Man"),
    // and '=' ends the text whatever follows. One string serves all rounds, so each call must
    // replace its contents.
    for (auto [text, plain] : { std::pair { "TWFu", "Man" }, { "TWE=", "Ma" }, { "TQ==", "M" }, { "T W\nFu", "Man" },
             { "TWFuTW", "Man" }, { "TWFu=TWFu", "Man" }, { "", "" } }) {
        EXPECT_TRUE(QVBase64Encode::decodeBase64(text, bytes));
        EXPECT_EQ(bytes, plain) << text;
    }
    // A single character before the padding carries 6 bits, too few for one byte.
    EXPECT_FALSE(QVBase64Encode::decodeBase64("TWFuT===", bytes));
    EXPECT_EQ(QVBase64Encode::encode("Ma"), "TWE=");
    EXPECT_EQ(QVBase64Encode::encode("M"), "TQ==");
    EXPECT_EQ(QVBase64Encode::encode(""), "");
}
