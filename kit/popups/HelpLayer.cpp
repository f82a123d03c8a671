#include "kit/popups/HelpLayer.h"

#include "kit/EvenLines.h"
#include "kit/Ink.h"
#include "kit/Words.h"
#include "media/GameSound.h"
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
static constexpr float BubbleAside = 178, PlateAside = 102, WordsAside = 146, WordsWidth = 324;
static constexpr float TitleScale = 0.92f, TipScale = 0.82f, TipWidth = 490, ArrowTilt = 38;

bool HelpLayer::init(const Page& page)
{
    if (!Popup::init({ .picture = page.picture,
            .scale = 1,
            .place = windowCentre() + Point { 0, 44_px },
            .shadow = 0.82f,
            .animation = QVAlertAnimation::Fade,
            .showsLate = true }))
        return false;
    m_readyAfter = page.readyAfter;
    auto [width, height] = getVisibleSize();
    reveal(caption(page.title, LabelStyle::Title).scale(TitleScale).fit(520_px / TitleScale))
        .at(width / 2, height - authored(TitleY));
    float y = height - authored(FirstStepY), pitch = authored(page.tip.textId ? PitchWithTip : Pitch);
    for (int number = 1; number <= int(page.steps.size()); ++number, y -= pitch) {
        if (number > 1)
            addArrow(number % 2 == 0, y + pitch / 2);
        addStep(page.steps[number - 1], number, y);
    }
    if (page.tip.textId)
        addTip(page.tip);
    m_prompt = tapPrompt().on(panel()).at(width / 2, -56_px);
    return true;
}

HelpLayer::Lesson HelpLayer::winLevels(const char* textId) { return { picture("HelpLayer/win.png"), textId }; }

Placed<Node> HelpLayer::reveal(Node* thing)
{
    if (thing)
        m_things.push_back(thing);
    return put(thing).on(panel(), 1).cascadingOpacity();
}

// The first bubble stands where reading begins, and the others change sides.
void HelpLayer::addStep(const Lesson& step, int number, float y)
{
    float side = (number % 2 == 1) != QVLanguageHelper::getIsArabic() ? -1 : 1;
    auto group = reveal(Node::create()).at(getVisibleSize().width / 2, y);
    Point bubble { side * authored(BubbleAside), 0 };
    picture("HelpLayer/plate.png").on(group).at(-side * authored(PlateAside), -6_px);
    picture("HelpLayer/bubble.png").on(group).at(bubble - Point { 0, 4_px });
    put(step.picture).on(group).at(bubble);
    picture(format("HelpLayer/number%d.png", number)).on(group).at(bubble + Point { side * 112_px, 112_px });
    evenLines(caption(step.textId, LabelStyle::Plain).lines(0, -3), authored(WordsWidth))
        .fit(authored(WordsWidth))
        .color(InkOnPaper)
        .on(group)
        .at(-side * authored(WordsAside), 0);
}

void HelpLayer::addArrow(bool toTheRight, float y)
{
    // It is drawn pointing left.
    if (auto arrow = reveal(picture("HelpLayer/arrow.png")).at(getVisibleSize().width / 2, y)) {
        bool flipped = toTheRight != QVLanguageHelper::getIsArabic();
        arrow->setScale(flipped ? -1 : 1, 1);
        arrow->setRotation(flipped ? ArrowTilt : -ArrowTilt);
    }
}

void HelpLayer::addTip(const Lesson& tip)
{
    auto [width, height] = getVisibleSize();
    auto plate = reveal(picture("HelpLayer/tip.png")).at(width / 2, height - authored(TipY));
    auto words = caption(tip.textId, LabelStyle::Plain).scale(TipScale).fit(authored(TipWidth) / TipScale);
    readingRow(12_px, { tip.picture, words.color(InkOnPaper) }).on(plate).within(0.5f, 0.56f);
}

void HelpLayer::showStarted()
{
    double delay = First;
    for (Node* thing : m_things) {
        thing->run(sequence(wait(delay), scaleTo(Growing, thing->getScaleX(), thing->getScaleY()).eased(backOut)));
        thing->setScale(0);
        delay += Between;
    }
    scheduleOnce("ready", m_readyAfter, [this] {
        m_prompt->growIn();
        finishShow();
    });
}

void HelpLayer::layerDismiss()
{
    if (m_prompt->take())
        dismiss();
}

bool HelpLayer::onTouchBegan(Touch*)
{
    if (m_prompt->isReady())
        playSound(SoundEffect::Button);
    layerDismiss();
    return true;
}
