#pragma once

#include "stage/base/Dictionary.h"

#include <string>
#include <string_view>

namespace quorvane {

inline constexpr char kQVKeyedArchiverKey[] = "kQVKeyedArchiverKey";

// Dictionaries of records in enciphered files: the save, the configuration, the levels. A file is a property list with
// one text, the Base64 of the RC4 of the JSON. Beside every file that is written stands its twin, with .bk appended.
class QVKeyedArchiver {
public:
    // The twin first, then the file, each written whole or not at all: at every moment one of the two is sound. False
    // when anything fails; what stood there then stays.
    static bool archiveDictionarytoFile(
        const stage::Dictionary* dictionary, std::string_view key, const std::string& path);
    // Records come back as coders. A file that is gone or cannot be read is restored from its twin. Null with `ok` true
    // when neither of the two exists: a first start. Null with `ok` false when neither can be read.
    static stage::Dictionary* unarchiveFromFile(std::string_view key, const std::string& path, bool* ok = nullptr);
    static bool copyFileWithPosixWay(const std::string& source, const std::string& target);
    // The app's Java side copies.
    static bool copyFile(const std::string& source, const std::string& target);
};

}
