/*
 * Lays out a paper banner with a picture and a line of text, and moves it through the window once,
 * in about 3.1 seconds.
 */
#include "shell/level/FirstTryTipsNode.h"

#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float Stays = 2.5f;
static constexpr float TextWidth = 361;
// Authored pixels of paper above it, so that no gap opens while it swings.
static constexpr float Overshoot = 64;

void FirstTryTipsNode::init()
{
    Node::init();
    Size size = authored(Size { 768, 222 });
    put(this).size(size).anchor(0.5f, 0.5f).cascadingOpacity();
    stretched("GameLayer/firstTryBG.png", authored(Rect { 32, 40, 78, 80 }))
        .size({ size.width, size.height + authored(Overshoot) })
        .on(this)
        .anchor(0, 0);
    auto text = paragraph("ShellFirstTry_Des", LabelStyle::Plain, TextWidth, 0.82f).color(InkOnPaper);
    readingRow(15, { picture("GameLayer/firstTryBox.png"), text }).on(this).at(size.width / 2, size.height - 147_px);
}

void FirstTryTipsNode::dropIn()
{
    auto [width, top] = windowSize();
    float height = getContentSize().height;
    float below = notched(21_px, 98_px);
    // The position is the banner's middle, so it starts with its lower edge at the top of the
    // window, just out of sight. backOut then carries it a little too low before it settles, which
    // is when the extra paper shows. The positions are the window's, so the parent must share its
    // origin.
    setPosition({ width / 2, top + height / 2 });
    run(sequence(
        moveYTo(0.3, top - below).eased(backOut), wait(Stays), moveYTo(0.3, top + height).eased(backIn), removeSelf()));
}
