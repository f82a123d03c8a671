#include "framework/core/QVKeyedArchiver.h"

#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVCoder.h"
#include "framework/core/QVEncryptRC4.h"
#include "framework/core/QVJSON.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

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
    // Waiting for the disk once is enough: should a power cut spoil the file, there is its twin.
    return Files::shared().write(twinOf(path), bytes) && Files::shared().write(path, bytes, false);
}

static Dictionary* readArchive(std::string_view key, const std::string& path)
{
    auto file = loadPropertyList(path);
    auto* cipher = file ? file->get<Text>(kQVKeyedArchiverKey) : nullptr;
    if (!cipher)
        return nullptr;
    auto* values = QVJSON::create()->objectWithString(QVEncryptRC4::decrypt(cipher->str(), key));
    return QVCoder::getDecodeDictionary(as<Dictionary>(values));
}

Dictionary* QVKeyedArchiver::unarchiveFromFile(std::string_view key, const std::string& path, bool* ok)
{
    auto& files = Files::shared();
    std::string found = files.find(path);
    Dictionary* values = found.empty() ? nullptr : readArchive(key, found);
    if (!found.empty() && !values && files.exists(twinOf(found))) {
        values = readArchive(key, twinOf(found));
        if (values)
            copyFileWithPosixWay(twinOf(found), found);
    }
    if (ok)
        *ok = values || found.empty();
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
