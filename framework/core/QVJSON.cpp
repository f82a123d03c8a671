#include "framework/core/QVJSON.h"

#include "stage/base/Text.h"

using namespace stage;

namespace quorvane {

Object* QVJSON::objectWithString(std::string_view text)
{
    auto* object = m_parser->objectWithString(text);
    if (!object)
        m_errorTrace = m_parser->errorTrace();
    return object;
}

Object* QVJSON::objectWithString(std::string_view text, QVError*& error)
{
    auto* object = objectWithString(text);
    if (!object)
        error = lastError();
    return object;
}

Text* QVJSON::stringWithObject(const Object* object)
{
    auto* text = m_writer->stringWithObject(object);
    if (!text)
        m_errorTrace = m_writer->errorTrace();
    return text;
}

Text* QVJSON::stringWithObject(const Object* object, QVError*& error)
{
    auto* text = stringWithObject(object);
    if (!text)
        error = lastError();
    return text;
}

}
