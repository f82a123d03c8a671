#include "aquarium/fishshop/ShopCell.h"

#include "aquarium/Furnishing.h"
#include "data/aquarium/FishbowlData.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static Placed<QVLabelSpriteFrame> number(int amount)
{
    return digits(std::to_string(amount), "FishShopLayer/goldNum/", -1);
}

static Placed<Node> priceRow(const Ware& ware)
{
    auto icon = picture(ware.costsShells() ? "FishShopLayer/shell.png" : "FishShopLayer/gold.png");
    return readingRow(icon ? 0.1f * icon->getContentSize().width : 0, { icon, number(ware.price()) });
}

static Placed<Node> stockRow(const Ware& ware)
{
    auto language = QVLanguageHelper::getCurrentLanguage();
    bool spaced = language != ChineseSimplified && language != ChineseTraditional && language != Japanese;
    auto stored
        = row(0, { picture("FishShopLayer/out.png"), caption("Decoration_Stored").scale(0.57f).fit(66 / 0.57f) });
    return row(spaced ? 2 : 0, { stored, number(ware.stored()).scale(0.8f) });
}

bool ShopCell::build(Ware ware, Callback pressed, Size size)
{
    if (!ware || !ShrinkingItem::init(size, std::move(pressed)))
        return false;
    m_ware = std::move(ware);
    m_ware.unlockIfDue();
    shrinks(this, 0.95f);
    return true;
}

Placed<Picture> ShopCell::addPlate(float height)
{
    auto plate = picture("FishShopLayer/priceBG.png").cascadingOpacity().on(this, 1);
    return plate ? plate.at(getContentSize().width / 2, height * plate->getContentSize().height) : plate;
}

void ShopCell::showOffer(float rowScale, float plateHeight)
{
    auto plate = addPlate(plateHeight);
    if (!plate)
        return;
    float room = 0.92f * plate->getContentSize().width;
    auto offer = m_ware.stored() ? stockRow(m_ware).fit(room) : priceRow(m_ware).fit(room / rowScale).scale(rowScale);
    offer.on(plate).at(plate->getContentSize().centre() - Point { 1, 0 });
}

void ShopCell::showInList(float badgeHeight)
{
    m_badgeHeight = badgeHeight;
    if (!m_ware.isLocked()) {
        m_ware.markListed();
        showOffer(0.83f);
        return showNewSprite();
    }
    if (m_ware.costsShells())
        showUnlockingBowl();
    else
        showLevelsToWin();
    picture("CommonResources/lock.png").on(this, 1).within(0.5f, 0.38f);
}

void ShopCell::showLevelsToWin()
{
    int levels = m_ware.levelsToWin();
    auto plate = levels > 0 ? addPlate(0.5f) : nullptr;
    if (!plate)
        return;
    float scale = QVLanguageHelper::getCurrentLanguage() == Polish ? 0.46f : 0.53f;
    float width = 0.9f * plate->getContentSize().width / scale;
    auto text
        = label(numberBetween("FishShop_Beat", levels, levels == 1 ? "FishShop_MoreLevel" : "FishShop_MoreLevels"));
    if (text.lines(width, -8).scale(scale).fit(width).opacity(225).on(plate).within(0.5f, 0.49f))
        m_dim.push_back({ text, 225 });
}

void ShopCell::showUnlockingBowl()
{
    auto plate = addPlate(0.5f);
    auto text = caption("Themes_Unlock").scale(0.86f).fit(66 / 0.86f).opacity(190);
    if (!plate || !text)
        return;
    auto bowl = picture(FishbowlData::getSmallFileName(m_ware.fish()->getUnlockFishbowlID())).scale(0.55f);
    auto line = row(0.1f * text->boundingBox().width, { text, bowl }).opacity(200).on(plate, 1);
    line.at(plate->getContentSize().centre() - Point { 1.5f, 0 });
    m_dim = { { line, 200 }, { text, 190 } };
}

void ShopCell::showNewSprite()
{
    if (!m_badgeHeight || m_ware.isLocked() || m_ware.isSeen())
        return hiddenNewSprite();
    if (m_badge)
        return;
    m_badge = picture("CommonResources/newIcon.png")
                  .cascadingOpacity()
                  .on(this, 1)
                  .within(0.25f, m_badgeHeight)
                  .run(nod(1, QVRandomHelper::randomFloatBetween(2, 3.5f)));
    if (auto word = wording("CommonResources/newGet"))
        word.scale(29 / word->getContentSize().width).on(m_badge).within(0.5f, 0.55f);
}

void ShopCell::hiddenNewSprite() { removeChild(std::exchange(m_badge, nullptr)); }

void ShopCell::selected()
{
    ShrinkingItem::selected();
    for (const Dim& dim : m_dim)
        dim.node->setOpacity(255);
}

void ShopCell::unselected()
{
    ShrinkingItem::unselected();
    for (const Dim& dim : m_dim)
        dim.node->setOpacity(dim.opacity);
}

void ShopCell::setVisible(bool on)
{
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
