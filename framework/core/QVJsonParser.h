#pragma once

#include "framework/core/QVJsonBase.h"

#include <optional>
#include <string_view>

namespace quorvane {

class QVJsonParserInterface {
public:
    virtual ~QVJsonParserInterface() = default;
    virtual stage::Object* objectWithString(std::string_view text) = 0;
};

// Reads JSON into dictionaries by text, arrays, texts, QVNumber and QVNull. Strict about numbers, escapes and trailing
// commas; a comma that is missing between two values passes.
class QVJsonParser : public QVJsonBase, public QVJsonParserInterface {
public:
    // A dictionary or an array; null with the error trace filled when the text is anything else.
    stage::Object* objectWithString(std::string_view text) override;

private:
    using Value = stage::Ref<stage::Object>;

    Value fail(Error code, std::string message);
    void skipSpace();
    bool atEnd() const { return m_at == m_end; }
    bool next(char c);

    Value readValue();
    Value readWord(const char* word, stage::Object* value);
    Value readObject();
    Value readArray();
    Value readNumber();
    // Points into the input, or into m_unescaped when the string holds escapes.
    std::optional<std::string_view> readString();
    bool readEscape();
    bool readUnicode();
    int readQuad();

    const char* m_at = nullptr;
    const char* m_end = nullptr;
    std::string m_unescaped;
};

}
