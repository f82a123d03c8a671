#include "daily/challenge/DailyChallengeHelpLayer.h"

#include "daily/challenge/DailyHelpNode.h"
#include "media/GameSound.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr int Pages = 4;

// Slots are counted from 0, from the left. Arabic pages begin at the right.
static int slotOf(int page) { return QVLanguageHelper::getIsArabic() ? Pages - page : page - 1; }
static int pageOn(int slot) { return QVLanguageHelper::getIsArabic() ? Pages - slot : slot + 1; }

bool DailyChallengeHelpLayer::init()
{
    if (!Popup::init({ .picture = "AlertLayer/DailyChallengeHelpLayerBG.pvr.ccz", .shadow = 0.5f }))
        return false;
    auto [width, height] = getVisibleSize();
    closeButton(0.97f * width, 0.85f * height);
    caption("DailyChHelp_Title").fit(205).on(panel()).at(width / 2, 0.922f * height);

    Size view { 574_px, 420_px };
    m_pages = put(QVScrollPageLayer::create(view, view, Pages))
                  .cascadingOpacity()
                  .on(panel())
                  .anchor(0.5f, 1)
                  .at(width / 2, height - 76_px);
    m_pages->getContainer()->setCascadesOpacity(true);
    m_pages->setClipToBounds(true);
    for (int page = 1; page <= Pages; ++page)
        put(DailyHelpNode::create(page)).on(m_pages).at(view.width * (float(slotOf(page)) + 0.5f), 200_px);
    m_pages->setPage(slotOf(1));
    m_pages->setDelegate(this);

    m_counter = digits("", "DailyChallengeHelpLayer/num/").on(panel()).at(width / 2, height - 512_px);
    auto arrow = [this](int pages) {
        auto image = roomy("DailyChallengeHelpLayer/arrow.png");
        if (image && pages > 0)
            image->children().front()->setScaleX(-1);
        return button(image, [=, this] { turnBy(pages); }).on(menu());
    };
    m_back = arrow(-1).at(52_px, height - 240_px);
    m_onward = arrow(1).at(width - 52_px, height - 240_px);
    showPage(1);
    return true;
}

void DailyChallengeHelpLayer::turnBy(int pages)
{
    playSound(SoundEffect::Button);
    showPage(std::clamp(m_page + pages, 1, Pages));
    m_pages->setPage(slotOf(m_page));
}

void DailyChallengeHelpLayer::scrollPageLayerWillScrollToPage(QVScrollPageLayer*, int slot) { showPage(pageOn(slot)); }

void DailyChallengeHelpLayer::showPage(int page)
{
    m_page = page;
    m_counter->setString(format("%dX%d", page, Pages));
    if (!m_back || !m_onward)
        return;
    m_back->setVisible(page > 1);
    m_onward->setVisible(page < Pages);
}
