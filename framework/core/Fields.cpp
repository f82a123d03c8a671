/*
 * Holds the parts of Fields that need no template: ints with a limit, strings, and texts that may
 * be null.
 */
#include "framework/core/Fields.h"

#include <algorithm>

using namespace stage;

namespace quorvane {

// Read as 64 bits and then clamped, so a saved 5000000000 comes back as most instead of wrapping
// round.
void Fields::carry(Key key, int& value, int missing, int most)
{
    if (writing())
        m_coder->encodeIntForKey(value, key);
    else
        value = int(std::clamp<long long>(m_coder->decodeInt64ForKey(key, missing), -most, most));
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
