#include "framework/core/Fields.h"

#include <algorithm>

using namespace stage;

namespace quorvane {

void Fields::carry(Key key, bool& value, bool missing)
{
    if (writing())
        m_coder->encodeBoolForKey(value, key);
    else
        value = m_coder->decodeBoolForKey(key, missing);
}

void Fields::carry(Key key, int& value, int missing, int most)
{
    if (writing())
        m_coder->encodeIntForKey(value, key);
    else
        value = int(std::clamp<long long>(m_coder->decodeInt64ForKey(key, missing), -most, most));
}

void Fields::carry(Key key, long long& value, long long missing)
{
    if (writing())
        m_coder->encodeInt64ForKey(value, key);
    else
        value = m_coder->decodeInt64ForKey(key, missing);
}

void Fields::carry(Key key, float& value, float missing)
{
    if (writing())
        m_coder->encodeFloatForKey(value, key);
    else
        value = m_coder->decodeFloatForKey(key, missing);
}

void Fields::carry(Key key, double& value, double missing)
{
    if (writing())
        m_coder->encodeDoubleForKey(value, key);
    else
        value = m_coder->decodeDoubleForKey(key, missing);
}

void Fields::carry(Key key, std::string& value, const std::string& missing)
{
    if (writing()) {
        m_coder->encodeStringForKey(Text::create(value), key);
    } else {
        auto* saved = m_coder->decodeStringForKey(key);
        value = saved ? saved->str() : missing;
    }
}

void Fields::operator()(Key key, Ref<Text>& text)
{
    if (writing())
        m_coder->encodeStringForKey(text, key);
    else
        text = m_coder->decodeStringForKey(key, text);
}

}
