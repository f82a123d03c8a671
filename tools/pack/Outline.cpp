/*
 * Turns the text into codepoints and has a Typeface, made for this job and font, draw them.
 */
#include "tools/pack/Outline.h"

#include "stage/base/Text.h"
#include "tools/pack/fonts/Typeface.h"

namespace pack {

std::optional<Outline> outline(Job& job, const std::string& font, const std::string& text, float em, float spacing)
{
    return Typeface(job, font).outline(stage::toCodepoints(text), em, spacing);
}

}
