#include "kit/Paragraph.h"

using namespace quorvane;

// Shares of the width. Any word still fits the narrowest line.
static constexpr float Narrowest = 0.6f, Narrowing = 0.04f;
static constexpr std::string_view SentenceEnds = ".!?";

// Begins a new line with the second sentence, if that takes no further line and neither part is very short.
static void breakAtSentence(QVLabelBMFont* words)
{
    const std::string text = words->getString();
    if (text.find('\n') != text.npos)
        return;
    float height = words->getContentSize().height;
    for (size_t space = text.find(' ', text.size() / 4); space < text.size() * 3 / 4;
         space = text.find(' ', space + 1)) {
        if (space == 0 || SentenceEnds.find(text[space - 1]) == SentenceEnds.npos)
            continue;
        words->setString(std::string(text).replace(space, 1, "\n"));
        if (words->getContentSize().height <= height)
            return;
    }
    words->setString(text);
}

// As far as that takes no further line.
static void narrow(QVLabelBMFont* words, float width)
{
    auto heightAt = [=](float share) {
        words->setLineWidth(share * width);
        return words->getContentSize().height;
    };
    float share = 1, height = heightAt(share);
    while (share - Narrowing >= Narrowest && heightAt(share - Narrowing) <= height)
        share -= Narrowing;
    words->setLineWidth(share * width);
}

Placed<QVLabelBMFont> paragraph(QVLabelBMFont* words, float width, float scale, float spacing)
{
    if (!words)
        return nullptr;
    float unscaled = width / scale;
    breakAtSentence(put(words).lines(unscaled, spacing));
    narrow(words, unscaled);
    return put(words).scale(scale).fit(width);
}

Placed<QVLabelBMFont> paragraph(std::string_view textId, LabelStyle style, float width, float scale, float spacing)
{
    return paragraph(caption(textId, style), width, scale, spacing);
}
