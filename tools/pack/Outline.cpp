#include "tools/pack/Outline.h"

#include "tools/pack/fonts/Typeface.h"
#include "tools/pack/fonts/Utf8.h"

namespace pack {

std::optional<Outline> outline(Job& job, const std::string& font, const std::string& text, float em, float spacing)
{
    return Typeface(job, font).outline(letters(text), em, spacing);
}

}
