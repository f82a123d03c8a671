#include "kit/Paragraph.h"

using namespace quorvane;

// Shares of the width. Any word still fits the narrowest line.
static constexpr float Narrowest = 0.6f, Narrowing = 0.04f;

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
    narrow(put(words).lines(unscaled, spacing), unscaled);
    return put(words).scale(scale).fit(unscaled);
}

Placed<QVLabelBMFont> paragraph(std::string_view textId, LabelStyle style, float width, float scale, float spacing)
{
    return paragraph(caption(textId, style), width, scale, spacing);
}
