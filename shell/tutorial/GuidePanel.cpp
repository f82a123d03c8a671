/*
 * Builds a note of paper, speech and button in init(); show() then adds the two things and the
 * arrow between them. The note and these three come in through pop(), one after the other by their
 * delays.
 */
#include "shell/tutorial/GuidePanel.h"

#include "framework/core/QVResolutionHelper.h"
#include "kit/Words.h"
#include "kit/guides/SpeechBubble.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/nodes/Menu.h"

using namespace quorvane;
using namespace stage;

// A null node is passed over. A node of scale 0.5 grows to 0.52, dips to 0.49 and settles at 0.5.
static void pop(Node* node, double delay, float from = 0)
{
    if (!node)
        return;
    // The scale found here is the one it ends with, so a node must be scaled before it is popped.
    float own = node->getScale();
    node->setScale(from);
    node->run(
        sequence(wait(delay), scaleTo(0.25, 1.04f * own).eased(sineIn), scaleTo(0.1, 0.98f * own), scaleTo(0.1, own)));
}

void GuidePanel::init(std::string_view text, Callback gotIt)
{
    auto paper = picture("GuideAuqariumLayer/bg.png").scale(QVResolutionHelper::getBackgroundContentScale());
    Size size = paper ? paper->boundingBox().size() : Size {};
    auto [width, height] = size;
    put(this).size(size).anchor(0.13f, 0).cascadingOpacity();
    paper.on(this).centred();
    speech(text, 0.86f, { 270, 104_px }).on(this).at(width / 2, height - 208_px);

    auto words = caption("GuideChangedAquarium_Btn", LabelStyle::WhiteOnGreen).scale(0.7f).fit(156_px);
    captionButton("GuideAuqariumLayer/btn.png", words, std::move(gotIt))
        .on(put(Menu::create()).on(this, 2).at(0, 0))
        .at(width / 2, height - 298_px);
    pop(this, 0, 0.05f);
    run(sound(SoundEffect::TipsShow));
}

void GuidePanel::show(Node* from, Node* to, float lower)
{
    auto [width, height] = getContentSize();
    float side = 127_px, y = height - 85_px;
    pop(put(from).on(this).at(side, y - lower).anchor(0.5f, 0.5f).mirrored(), 0.2);
    pop(picture("GuideAuqariumLayer/arrow.png").flippedInArabic().on(this).at(width / 2, y), 0.35);
    pop(put(to).on(this).at(width - side, y).mirrored(), 0.5);
}
