#include "hub/settings/QuitLayer.h"

#include "data/DataSource.h"
#include "framework/bridge/QVGameCommon.h"
#include "kit/Ink.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

bool QuitLayer::init()
{
    if (!Popup::init({ .picture = "AlertLayer/QuitLayerBG.pvr.ccz", .shadow = 0.65f }))
        return false;
    auto [width, height] = getVisibleSize();
    caption("Quit_Title").fit(500_px).on(panel()).at(width / 2, height - 44_px);
    picture("QuitLayer/friends.png").on(panel()).at(width / 2, height - 198_px);
    caption("Quit_Des", LabelStyle::Plain).lines(500_px).color(InkOnPaper).on(panel()).at(width / 2, height - 344_px);

    auto quit = [] {
        DataSource::saveDataSource();
        QVGameCommon::gameExit();
    };
    captionButton("QuitLayer/noBtn.png", wording("QuitLayer/no"), [this] { close(); })
        .on(menu())
        .at(175_px, height - 450_px);
    captionButton("QuitLayer/yesBtn.png", wording("QuitLayer/yes"), quit)
        .on(menu())
        .at(width - 175_px, height - 450_px);
    return true;
}
