#pragma once

#include "framework/core/QVJsonBase.h"

#include <string_view>

namespace stage {
class Text;
}

namespace quorvane {

class QVJsonWriterInterface {
public:
    virtual ~QVJsonWriterInterface() = default;
    virtual stage::Text* stringWithObject(const stage::Object* object) = 0;
    virtual bool humanReadable() const { return m_humanReadable; }
    virtual void setHumanReadable(bool on) { m_humanReadable = on; }

private:
    bool m_humanReadable = false;
};

// Writes what QVJsonParser reads, members in the dictionary's order: on one line, or for people with an indent.
class QVJsonWriter : public QVJsonBase, public QVJsonWriterInterface {
public:
    // Of a dictionary or an array; null with the error trace filled when something in it has no JSON form.
    stage::Text* stringWithObject(const stage::Object* object) override;

private:
    bool write(const stage::Object* value);
    bool writeObject(const stage::Dictionary* dictionary);
    bool writeArray(const stage::Array* array);
    void writeText(std::string_view text);
    void writeNumber(double value);
    void indent();

    std::string m_out;
};

}
