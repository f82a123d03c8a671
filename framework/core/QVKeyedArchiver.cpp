/*
 * Keeps a dictionary as JSON, enciphered with the caller's key, inside a property list, and reads
 * it back. Writing replaces the twin first and the main file second, while reading tries the main
 * file first and the twin only when that yields nothing. Both orders belong together: a write that
 * breaks off between the two leaves the older main file still readable.
 */
#include "framework/core/QVKeyedArchiver.h"

#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVCoder.h"
#include "framework/core/QVEncryptRC4.h"
#include "framework/core/QVJSON.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

#include <filesystem>

using namespace stage;

namespace quorvane {

static std::string twinOf(const std::string& path) { return path + ".bk"; }

bool QVKeyedArchiver::archiveDictionarytoFile(
    const Dictionary* dictionary, std::string_view key, const std::string& path)
{
    if (!dictionary || key.empty() || path.empty())
        return false;
    auto* json = QVJSON::create()->stringWithObject(QVCoder::getEncodeDictionary(dictionary));
    if (!json)
        return false;
    auto* file = Dictionary::create();
    file->set(kQVKeyedArchiverKey, Text::create(QVEncryptRC4::encrypt(json->str(), key)));
    std::string bytes = propertyListText(file);
    // Waiting for the disk once is enough: for the file, which is read before its twin.
    return Files::shared().write(twinOf(path), bytes, false) && Files::shared().write(path, bytes);
}

// A file without the expected text entry counts as unreadable, like one that does not load.
static Dictionary* readArchive(std::string_view key, const std::string& path)
{
    auto file = loadPropertyList(path);
    auto* cipher = file ? file->get<Text>(kQVKeyedArchiverKey) : nullptr;
    if (!cipher)
        return nullptr;
    auto* values = QVJSON::create()->objectWithString(QVEncryptRC4::decrypt(cipher->str(), key));
    return QVCoder::decodeInPlace(as<Dictionary>(values));
}

// Not merely out of reach, as behind an error of the disk.
static bool isAbsent(const std::string& path)
{
    if (!path.starts_with('/'))
        return !Files::shared().exists(path);
    std::error_code error;
    // An error such as a folder without access gives another type than not_found, so it does not
    // pass for absent.
    return std::filesystem::symlink_status(path, error).type() == std::filesystem::file_type::not_found;
}

Dictionary* QVKeyedArchiver::unarchiveFromFile(std::string_view key, const std::string& path, bool* ok)
{
    auto& files = Files::shared();
    std::string file = files.find(path);
    Dictionary* values = file.empty() ? nullptr : readArchive(key, file);
    // The twin is looked for only if the main file gave nothing, and then beside the place where
    // that file was found.
    if (std::string twin = values ? "" : files.find(twinOf(file.empty() ? path : file)); !twin.empty()) {
        values = readArchive(key, twin);
        // Cutting at the last point removes .bk, so save.plist.bk is copied to save.plist. The
        // values are returned even if this copy fails.
        if (values)
            copyFileWithPosixWay(twin, twin.substr(0, twin.rfind('.')));
    }
    if (ok)
        *ok = values || (isAbsent(path) && isAbsent(twinOf(path)));
    return values;
}

bool QVKeyedArchiver::copyFileWithPosixWay(const std::string& source, const std::string& target)
{
    auto bytes = Files::shared().read(source);
    return bytes && Files::shared().write(target, *bytes);
}

bool QVKeyedArchiver::copyFile(const std::string& source, const std::string& target)
{
    return QVJniKeyedArchiverCopyFile(source.c_str(), target.c_str());
}

}
