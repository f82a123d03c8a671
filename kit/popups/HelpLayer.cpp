/*
 * Lays out a help page with a title, three steps, the arrows between them and an optional tip, all
 * at rest in m_things. When the show starts, bringIn() grows them in one by one, and after
 * m_readyAfter the tap prompt appears and the show is finished. Until the prompt is ready a touch
 * is swallowed without effect.
 */
#include "kit/popups/HelpLayer.h"

#include "kit/Ink.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "stage/actions/Actions.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Seconds.
static constexpr double First = 0.1, Between = 0.15, Growing = 0.4;
// Authored pixels: below the page's top, and from step to step.
static constexpr float TitleY = 58, FirstStepY = 302, Pitch = 290, PitchWithTip = 264, TipY = 1036;
// Authored pixels from the page's middle to a step's bubble, and the other way to its plate and its words.
static constexpr float BubbleAside = 178, PlateAside = 102, WordsAside = 146, WordsWidth = 306;
static constexpr float TitleScale = 0.92f, TipScale = 0.82f, TipWidth = 490, ArrowTilt = 38;

void HelpLayer::init(const Page& page)
{
    Popup::init({ .picture = page.picture,
        .scale = 1,
        .place = windowCentre() + Point { 0, 44_px },
        .shadow = 0.82f,
        .animation = QVAlertAnimation::Fade,
        .showsLate = true });
    m_readyAfter = page.readyAfter;
    auto [width, height] = getVisibleSize();
    m_things.title = add(caption(page.title, LabelStyle::Title).scale(TitleScale).fit(520_px)).at(belowTop(TitleY));
    // Without a tip the steps stand 302, 592 and 882 pixels below the top; with one 302, 566 and
    // 830, which leaves room for the tip at 1036.
    float y = height - authored(FirstStepY), pitch = authored(page.tip.textId ? PitchWithTip : Pitch);
    for (int number = 1; number <= int(page.steps.size()); ++number, y -= pitch) {
        // y is already the new step's, so half a pitch up is midway to the one before. The arrow
        // to step 2 points onward, the one to step 3 back.
        if (number > 1)
            m_things.arrows[number - 2] = addArrow(number % 2 == 0, y + pitch / 2);
        m_things.steps[number - 1] = addStep(page.steps[number - 1], number, y);
    }
    if (page.tip.textId)
        m_things.tip = addTip(page.tip);
    m_prompt = tapPrompt().on(panel()).at(width / 2, -56_px);
}

HelpLayer::Lesson HelpLayer::winLevels(const char* textId) { return { picture("HelpLayer/win.png"), textId }; }

Placed<Node> HelpLayer::add(Node* thing) { return put(thing).on(panel(), 1).cascadingOpacity(); }

// The first bubble stands where reading begins, and the others change sides.
Node* HelpLayer::addStep(const Lesson& step, int number, float y)
{
    // With onward() at 1, step 1 has its bubble at -178, its number at -290, and its plate and
    // words at 102 and 146 on the other side.
    float side = number % 2 == 1 ? -onward() : onward();
    auto group = add(Node::create()).at(getVisibleSize().width / 2, y);
    Point bubble { side * authored(BubbleAside), 0 };
    picture("HelpLayer/plate.png").on(group).at(-side * authored(PlateAside), -6_px);
    picture("HelpLayer/bubble.png").on(group).at(bubble - Point { 0, 4_px });
    put(step.picture).on(group).at(bubble);
    picture(format("HelpLayer/number%d.png", number)).on(group).at(bubble + Point { side * 112_px, 112_px });
    paragraph(step.textId, LabelStyle::Plain, authored(WordsWidth), 1, -3)
        .color(InkOnPaper)
        .on(group)
        .at(-side * authored(WordsAside), 0);
    return group;
}

Node* HelpLayer::addArrow(bool toTheRight, float y)
{
    // It is drawn pointing left.
    auto arrow = add(picture("HelpLayer/arrow.png")).at(getVisibleSize().width / 2, y);
    if (arrow) {
        float way = toTheRight ? onward() : -onward();
        // Flipping keeps the drawing upright, and the tilt changes sign with it, so both arrows
        // slope down towards the next bubble.
        arrow->setScale(-way, 1);
        arrow->setRotation(way * ArrowTilt);
    }
    return arrow;
}

Node* HelpLayer::addTip(const Lesson& tip)
{
    auto plate = add(picture("HelpLayer/tip.png")).at(belowTop(TipY));
    auto words = caption(tip.textId, LabelStyle::Plain).scale(TipScale).fit(authored(TipWidth));
    readingRow(12_px, { tip.picture, words.color(InkOnPaper) }).on(plate).within(0.5f, 0.56f);
    return plate;
}

void HelpLayer::bringIn(const Things& things)
{
    auto [title, steps, arrows, tip] = things;
    double delay = First;
    // In reading order. Without a tip the last step starts at 0.85 seconds and is grown at 1.25; a
    // missing thing is skipped and uses up no delay.
    for (Node* thing : { title, steps[0], arrows[0], steps[1], arrows[1], steps[2], tip }) {
        if (!thing)
            continue;
        // The scale at rest is read here, before the next line sets it to 0. An arrow's may be -1
        // across, and it has to grow back to that.
        thing->run(sequence(wait(delay), scaleTo(Growing, thing->getScaleX(), thing->getScaleY()).eased(backOut)));
        thing->setScale(0);
        delay += Between;
    }
}

void HelpLayer::showStarted()
{
    bringIn(m_things);
    scheduleOnce("ready", m_readyAfter, [this] {
        m_prompt->growIn();
        finishShow();
    });
}

void HelpLayer::goAway()
{
    // Dismisses only if the prompt lets itself be taken.
    if (m_prompt->take())
        dismiss();
}

bool HelpLayer::onTouchBegan(Touch*)
{
    if (m_prompt->isReady())
        close();
    return true;
}
