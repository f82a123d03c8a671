#include "aquarium/fishshop/SeashellsHelpLayer.h"

#include "kit/Motions.h"
#include "kit/TapPrompt.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr FishID FishBehind = 1025, FishInFront = 1007;
// Seconds from the start.
static constexpr double GiftComes = 0.1, ShellComes = 0.288, SoundComes = 0.3, FishCome = 0.349, FirstArrowComes = 0.36,
                        SecondArrowComes = 0.499, Ready = 1.051;

// Hangs below a place in the picture: a share of its width, and points.
static void explain(Node* image, std::string_view textId, float share, float y)
{
    if (image)
        caption(textId)
            .lines(180 / 0.72f, -4)
            .scale(0.72f)
            .fit(180 / 0.72f)
            .on(image)
            .anchor(0.5f, 1)
            .at(share * image->getContentSize().width, y);
}

// On a node whose own scale stays 1.
static Placed<Node> smallFish(FishID id) { return row(0, { fishPicture(id, 230_px) }); }

// Puts it beside the window, and answers its way back.
static Step fromTheLeft(Node* image, double seconds)
{
    if (!image)
        return wait(0);
    Point place = image->getPosition();
    image->setPosition({ -image->getContentSize().width / 2, place.y });
    return together(moveTo(seconds, place), scaleTo(seconds, 1));
}

bool SeashellsHelpLayer::init()
{
    Size size { windowSize().width, 1100_px };
    if (!Popup::init({ .size = size, .shadow = 0.85f, .animation = QVAlertAnimation::Fade, .showsLate = true }))
        return false;
    auto [width, height] = size;
    caption("SeashellsHelp_Title", LabelStyle::Title).fit(400).on(panel()).anchor(0.5f, 1).at(width / 2, height);

    auto gift = addPicture("SeashellHelpLayer/gift.png", 190_px, 210_px).opacity(0).scale(0.2f);
    explain(gift, "SeashellsHelp_Beat_Des", 0.45f, 41);
    gift.run(sequence(wait(GiftComes), together(fromTheLeft(gift, 0.5), fadeIn(0.5))));
    addArrow(width / 2 + 10, 335_px, 230, FirstArrowComes);

    auto shell = addPicture("SeashellHelpLayer/shell.png", width - 190_px, 460_px).opacity(0).scale(0.2f);
    explain(shell, "SeashellsHelp_Earn_Des", 0.5f, -2);
    rig(GameAnimationType::BonusLight).scale(1.5f).on(shell, -1).within(0.46f, 0.52f);
    shell.run(sequence(wait(ShellComes), together(fadeIn(0.3), swell({ { 0.3, 1.05f }, { 0.1, 0.97f }, { 0.1, 1 } }))));
    addArrow(width / 2 + 15, 642_px, 315, SecondArrowComes);

    auto behind = smallFish(FishBehind).on(panel()).at(250_px, height - 720_px);
    auto inFront = smallFish(FishInFront).on(panel()).at(170_px, height - 815_px);
    explain(inFront, "SeashellsHelp_Buy_Des", 0.5f, 0);
    for (auto fish : { behind, inFront })
        fish.hidden().scale(0.1f).run(sequence(wait(FishCome), show(), fromTheLeft(fish, 0.4)));

    m_prompt = tapPrompt(0.8f, 430).on(panel()).at(width / 2, 48);
    return true;
}

Placed<Picture> SeashellsHelpLayer::addPicture(std::string_view name, float x, float below)
{
    return picture(name).cascadingOpacity().on(panel()).at(x, getVisibleSize().height - below);
}

void SeashellsHelpLayer::addArrow(float x, float below, float degrees, double delay)
{
    auto arrow = addPicture("SeashellHelpLayer/arrow.png", x, below).opacity(0).scale(0.2f);
    if (arrow.run(sequence(wait(delay), together(fadeIn(0.3), scaleTo(0.3, 1).eased(backOut)))))
        arrow->setRotation(degrees);
}

void SeashellsHelpLayer::showStarted()
{
    run(sequence(wait(SoundComes), sound(SoundEffect::ShellHelp), wait(Ready - SoundComes),
        call([this] { finishShow(); }), wait(0.1), call([this] { m_prompt->fadeIn(); })));
}

bool SeashellsHelpLayer::onTouchBegan(Touch*)
{
    if (canClose())
        close();
    return true;
}
