/*
 * Builds the parts that shop cells share and keeps badge and lock condition up to date. A derived
 * cell calls build() first, which stores the ware and unlocks it if due, then showCard() for the
 * list or showPlate() for the buy window. Whether the ware is locked decides the card, its tint
 * and what stands at its foot. The badge can be refreshed later through showNewSprite(), which
 * does nothing but clean up on a cell outside the list.
 */
#include "aquarium/fishshop/ShopCell.h"

#include "data/aquarium/FishbowlData.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "kit/Paragraph.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

// On a card, in authored pixels: the middle of its foot and the room there, its lock (clear of the face), the left end
// of its badge.
static constexpr Point Foot { 118, 48 }, LockPlace { 46, 124 }, BadgePlace { -4, 282 };
static constexpr float FootWidth = 208;
static constexpr float SmallWords = 0.5f, LargeWords = 0.62f;
static constexpr uint8_t Dimmed = 225;
static constexpr Color LockedTint { 120, 150, 205 };

static Placed<QVLabelSpriteFrame> number(int amount)
{
    return digits(std::to_string(amount), "FishShopLayer/goldNum/", -1);
}

// The price, or how many are stored.
static Placed<Node> offer(const Ware& ware)
{
    // Stock goes before price: a ware with even one stored shows that number and no price.
    if (ware.stored()) {
        auto word = caption("Decoration_Stored").scale(0.56f).fit(124_px);
        return readingRow(3, { picture("FishShopLayer/out.png"), word, number(ware.stored()).scale(0.8f) });
    }
    auto icon = picture(ware.costsShells() ? "FishShopLayer/shell.png" : "FishShopLayer/gold.png");
    return readingRow(3, { icon, number(ware.price()) });
}

static Node* levelsToWin(const Ware& ware)
{
    int levels = ware.levelsToWin();
    if (levels <= 0)
        return nullptr;
    auto words
        = label(numberBetween("FishShop_Beat", levels, levels == 1 ? "FishShop_MoreLevel" : "FishShop_MoreLevels"));
    // One line as large as the foot allows, or two small ones.
    if (words && words->getContentSize().width <= authored(FootWidth) / SmallWords)
        return words.scale(LargeWords).fit(authored(FootWidth));
    // Reached by words wider than 208 / 0.5 = 416 authored pixels, which on one line would have to
    // shrink below the small size.
    return paragraph(words, authored(FootWidth), SmallWords, -8);
}

static Node* unlockingBowl(const Ware& ware)
{
    auto word = caption("Themes_Unlock").scale(0.68f).fit(140_px);
    return readingRow(
        4, { word, picture(FishbowlData::getSmallFileName(ware.fish()->getUnlockFishbowlID())).scale(0.55f) });
}

static const char* cardOf(const Ware& ware)
{
    // The lock is tested first, so a locked decoration or shell fish gets the locked card too.
    if (ware.isLocked())
        return "FishShopLayer/card_locked.png";
    if (ware.decoration())
        return "FishShopLayer/card_decoration.png";
    return ware.costsShells() ? "FishShopLayer/card_unique.png" : "FishShopLayer/card_fish.png";
}

bool ShopCell::build(Ware ware, Callback pressed, Size size)
{
    if (!ware || !ShrinkingItem::init(size, std::move(pressed)))
        return false;
    m_ware = std::move(ware);
    // Has to happen before showCard(), which would otherwise draw a lock on a ware whose level is
    // reached.
    m_ware.unlockIfDue();
    shrinks(this, 0.95f);
    return true;
}

void ShopCell::showPlate()
{
    if (auto plate = picture("FishShopLayer/priceBG.png").cascadingOpacity().on(this, 1).within(0.5f, 0))
        offer(m_ware).fit(0.88f * plate->getContentSize().width).on(plate).centred();
}

void ShopCell::showCard(Node* image)
{
    m_inList = true;
    picture(cardOf(m_ware)).on(this, -1).centred();
    put(image).on(this);
    if (m_ware.isLocked()) {
        put(image).color(LockedTint);
        picture("CommonResources/lock.png").on(this, 1).at(authored(LockPlace));
        // A fish that costs shells waits for a fishbowl, any other ware for a number of levels.
        m_condition = m_ware.costsShells() ? unlockingBowl(m_ware) : levelsToWin(m_ware);
        put(m_condition).opacity(Dimmed).on(this, 1).at(authored(Foot));
        return;
    }
    // A locked ware has returned above, so it is not marked until a card shows it unlocked.
    m_ware.markListed();
    offer(m_ware).fit(authored(FootWidth)).on(this, 1).at(authored(Foot));
    showNewSprite();
}

void ShopCell::showNewSprite()
{
    // This also takes away an existing badge once the ware has been seen, so one call serves to
    // add or to remove.
    if (!m_inList || m_ware.isLocked() || m_ware.isSeen())
        return hiddenNewSprite();
    if (m_badge)
        return;
    // The random value from 2 to 3.5 differs from badge to badge, so they do not all nod in step.
    // BadgePlace gives the left end, hence half the badge's width is added for its middle.
    if ((m_badge = newBadge().on(this, 1).run(nod(1, QVRandomHelper::randomFloatBetween(2, 3.5f)))))
        put(m_badge).at(authored(BadgePlace) + Point { m_badge->getContentSize().width / 2, 0 }).mirrored();
}

void ShopCell::hiddenNewSprite() { removeChild(std::exchange(m_badge, nullptr)); }

void ShopCell::selected()
{
    ShrinkingItem::selected();
    put(m_condition).opacity(255);
}

void ShopCell::unselected()
{
    ShrinkingItem::unselected();
    put(m_condition).opacity(Dimmed);
}

void ShopCell::setVisible(bool on)
{
    // Without a change nothing is done, so repeated passes over the list do not pause or resume
    // the parts again.
    if (on == isVisible())
        return;
    ShrinkingItem::setVisible(on);
    for (auto& part : children()) {
        if (on)
            part->resume();
        else
            part->pause();
    }
}
