#include "kit/popups/HelpLayer.h"

#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr double First = 0.1, Between = 0.15, Growing = 0.4;

bool HelpLayer::init(Page page)
{
    m_page = page;
    if (!Popup::init({ .size = Size { 600_px, 1000_px },
            .place = Point { windowCentre().x, windowSize().height * page.height },
            .shadow = 0.82f,
            .animation = QVAlertAnimation::Fade,
            .showsLate = true }))
        return false;
    m_prompt = tapPrompt(0.8f, 430_px).on(panel(), 1).at(getVisibleSize().width / 2, page.promptY);
    return true;
}

void HelpLayer::add(Node* thing)
{
    if (thing)
        m_things.push_back(put(thing).on(panel(), 1).cascadingOpacity());
}

Placed<Picture> HelpLayer::step(
    std::string_view image, std::string_view textId, float lineWidth, std::optional<float> below)
{
    auto shown = reveal(picture(image));
    if (shown) {
        caption(textId).lines(lineWidth).scale(0.66f).fit(lineWidth).on(shown).anchor(0.5f, 1).at(
            shown->getContentSize().width / 2, -below.value_or(4_px));
    }
    return shown;
}

Placed<Picture> HelpLayer::arrow(std::string_view image, float degrees)
{
    auto shown = reveal(picture(image));
    if (shown)
        shown->setRotation(degrees);
    return shown;
}

void HelpLayer::showStarted()
{
    double delay = First;
    for (Node* thing : m_things) {
        thing->run(sequence(wait(delay), scaleTo(Growing, thing->getScaleX(), thing->getScaleY()).eased(backOut)));
        thing->setScale(0);
        delay += Between;
    }
    scheduleOnce("ready", m_page.readyAfter ? m_page.readyAfter : delay + First, [this] {
        m_prompt->growIn(m_page.promptReach);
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
