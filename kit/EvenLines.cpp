/*
 * Narrows a label by 4% of the width at a time, no further than 60%, while it grows no higher.
 */
#include "kit/EvenLines.h"

using namespace quorvane;

// Shares of the width. Any word still fits the narrowest line.
static constexpr float Narrowest = 0.6f, Narrowing = 0.04f;

Placed<QVLabelBMFont> evenLines(QVLabelBMFont* words, float width)
{
    if (!words)
        return nullptr;
    auto heightAt = [=](float share) {
        words->setLineWidth(share * width);
        return words->getContentSize().height;
    };
    float share = 1, height = heightAt(share);
    while (share - Narrowing >= Narrowest && heightAt(share - Narrowing) <= height)
        share -= Narrowing;
    // The last try may have left the label too narrow, so the accepted share is set again.
    words->setLineWidth(share * width);
    return words;
}
