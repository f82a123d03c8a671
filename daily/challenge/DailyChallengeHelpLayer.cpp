/*
 * Shows help pages in a scroller, with a counter and two arrows beneath. Arrows and finger both
 * end in showPage(), which keeps m_page, the counter and the arrows in step. Pages are turned into
 * slots only where the scroller is involved, so the rest of the code is the same for either
 * reading direction.
 */
#include "daily/challenge/DailyChallengeHelpLayer.h"

#include "daily/DailyWords.h"
#include "daily/challenge/DailyHelpNode.h"
#include "media/GameSound.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

static constexpr int Pages = 4;
// In pixels: from the panel's top, and from the counter to its arrows.
static constexpr float PagesTop = 104, CounterLine = 594, ArrowsAside = 120;

// Slots are counted from 0, from the left. Arabic pages begin at the right.
static int slotOf(int page) { return QVLanguageHelper::getIsArabic() ? Pages - page : page - 1; }
// Undoes slotOf(). In Arabic page 1 lies in slot 3, and slot 3 gives page 1 again; otherwise page
// 1 is in slot 0.
static int pageOn(int slot) { return QVLanguageHelper::getIsArabic() ? Pages - slot : slot + 1; }

void DailyChallengeHelpLayer::init()
{
    Popup::init({ .picture = "AlertLayer/DailyChallengeHelpLayerBG.pvr.ccz", .shadow = 0.5f });
    closeButtonByTitle();
    showTitle("DailyChHelp_Title");

    Size view = authored(DailyHelpNode::Page);
    m_pages = put(QVScrollPageLayer::create(view, view, Pages))
                  .cascadingOpacity()
                  .on(panel())
                  .anchor(0.5f, 1)
                  .at(belowTop(PagesTop));
    m_pages->getContainer()->setCascadesOpacity(true);
    m_pages->setClipToBounds(true);
    for (int page = 1; page <= Pages; ++page)
        put(DailyHelpNode::create(page)).on(m_pages).at(view.width * (float(slotOf(page)) + 0.5f), view.height / 2);
    m_pages->setPage(slotOf(1));
    // Set after the first setPage(), so that call cannot reach showPage() before the counter and
    // arrows exist.
    m_pages->setDelegate(this);

    Point counter = belowTop(CounterLine);
    m_counter = digits("", "DailyChallengeHelpLayer/num/").on(panel()).at(counter);
    auto arrow = [&](int pages) {
        return arrowSprite("DailyChallengeHelpLayer/arrow.png", pages, [=, this] { turnBy(pages); })
            .on(menu())
            .at(counter.x + authored(ArrowsAside) * float(pages), counter.y)
            .mirrored();
    };
    m_back = arrow(-1);
    m_onward = arrow(1);
    showPage(1);
}

void DailyChallengeHelpLayer::turnBy(int pages)
{
    playSound(SoundEffect::Button);
    // Clamped, so a step past either end stays on page 1 or 4.
    showPage(std::clamp(m_page + pages, 1, Pages));
    m_pages->setPage(slotOf(m_page));
}

void DailyChallengeHelpLayer::scrollPageLayerWillScrollToPage(QVScrollPageLayer*, int slot) { showPage(pageOn(slot)); }

void DailyChallengeHelpLayer::showPage(int page)
{
    m_page = page;
    m_counter->setString(format("%dX%d", page, Pages));
    put(m_back).visible(page > 1);
    put(m_onward).visible(page < Pages);
}
