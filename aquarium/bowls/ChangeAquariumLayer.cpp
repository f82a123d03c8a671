/*
 * Presents the bowl in use with its title, its picture and a prompt to tap. init() places title
 * and picture at opacity 0, and panelArrived() fades them in together with the prompt. A touch and
 * dismiss() both close the popup only if the prompt's take() agrees.
 */
#include "aquarium/bowls/ChangeAquariumLayer.h"

#include "aquarium/bowls/AquariumNode.h"
#include "data/GameUser.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Ribbon.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr double Fading = 0.2;
// From the band's lower edge to the bowl's foot, in authored pixels.
static constexpr float Foot = 36;
static constexpr float BowlScale = 0.92f;

void ChangeAquariumLayer::init()
{
    Popup::init({ .picture = "MainMenu/ChangeAquariumLayerBG.pvr.ccz",
        .scale = 1,
        .shadow = 0.65f,
        .animation = QVAlertAnimation::Unfold });
    auto* user = gameUser();
    FishbowlID bowl = user->getFishbowlID();
    auto [width, height] = getVisibleSize();
    m_title = ribbonTitle(FishbowlData::getTitleStr(bowl)).opacity(0).on(panel(), 1).at(width / 2, height + 4_px);
    auto image = isMapEventsBowl(bowl) ? picture(FishbowlData::getFileNameStr(bowl)) : AquariumNode::largePicture(bowl);
    m_picture = image.scale(BowlScale).opacity(0).on(panel()).anchor(0.5f, 0).at(width / 2, authored(Foot));
    m_prompt = tapPrompt().on(panel()).at(width / 2, -140_px);
    // Needs both a shop guide that has not been given yet and a last bowl whose id is not zero.
    m_guideFollows = !guideMark()->getDidGuideAquariumShop() && user->getLastFishbowlID();
}

void ChangeAquariumLayer::panelArrived()
{
    put(m_title).run(fadeIn(Fading));
    put(m_picture).run(fadeIn(Fading));
    m_prompt->fadeIn(Fading);
}

bool ChangeAquariumLayer::onTouchBegan(Touch*)
{
    // Calls the base's dismiss() by name, because the override below would ask the prompt a second
    // time.
    if (m_prompt->take())
        run(sequence(wait(0.1), call([this] { Popup::dismiss(); })));
    return true;
}

void ChangeAquariumLayer::dismiss()
{
    if (m_prompt->take())
        Popup::dismiss();
}
