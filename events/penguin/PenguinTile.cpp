#include "events/penguin/PenguinTile.h"

#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "kit/Motions.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

namespace {
struct Floe {
    Point place;
    bool flipped;
    int z;
    // The four that point at the middle are halves.
    const char* half = nullptr;
};
}

static constexpr Floe Floes[PenguinTileCount] = {
    { { 149.5f, 416 }, true, 33 },
    { { 110, 387.2f }, true, 32 },
    { { 70, 357.5f }, false, 31 },
    { { 109, 327 }, false, 30 },
    { { 133, 297.5f }, true, 29, "PenguinLayer/triangleLeft.png" },
    { { 110, 267 }, true, 28 },
    { { 70, 237.5f }, false, 27 },
    { { 107, 205 }, false, 26 },
    { { 145, 175 }, false, 25 },
    { { 185, 203 }, false, 34 },
    { { 224.5f, 222 }, false, 34, "PenguinLayer/triangleTop.png" },
    { { 265, 204 }, false, 21 },
    { { 306, 174.5f }, false, 20 },
    { { 346.5f, 204 }, false, 34 },
    { { 387, 233 }, false, 34 },
    { { 348, 264 }, true, 34 },
    { { 325, 295 }, true, 34, "PenguinLayer/triangleRight.png" },
    { { 349, 325 }, false, 34 },
    { { 388.5f, 355 }, false, 34 },
    { { 350, 385.5f }, true, 34 },
    { { 310, 415.1f }, true, 34 },
    { { 270, 386 }, true, 7 },
    { { 228, 369 }, true, 6, "PenguinLayer/triangleBottom.png" },
    { { 188, 387 }, true, 6 },
};

static constexpr int Pressing = 1, Flashing = 2;

bool PenguinTile::init(PenguinTileIndex index)
{
    if (index < 1 || index > PenguinTileCount)
        return false;
    m_index = index;
    put(this).size({ 73, 67 }).anchor(0.5f, 0.5f).cascadingOpacity();
    auto rule = penguinTileRule(index);
    const char* whole = rule.effect == PenguinEffect::None ? "PenguinLayer/tile.png" : "PenguinLayer/tileReward.png";
    picture(Floes[index - 1].half ? Floes[index - 1].half : whole).on(this).centred();
    showReward(rule);
    return true;
}

Point PenguinTile::getTilePos() const { return Floes[m_index - 1].place; }
int PenguinTile::getTileZOrder() const { return Floes[m_index - 1].z; }
bool PenguinTile::getIsTileFlipX() const { return Floes[m_index - 1].flipped; }

void PenguinTile::showReward(PenguinTileRule rule)
{
    auto sign = [this](const char* name) { return picture(format("PenguinLayer/bonus_%s.png", name)).on(this, 1); };
    using enum PenguinEffect;
    switch (rule.effect) {
    case None:
        break;
    case Gold:
    case Shells:
        sign(rule.effect == Gold ? "Gold" : "Shell").within(0.5f, 0.67f);
        digits(format("%d", rule.amount), "PenguinLayer/time/", -1).scale(0.9f).on(this, 1).within(0.5f, 0.48f);
        break;
    case RollAgain:
        sign("Random").within(0.5f, 0.67f);
        break;
    case Further:
        sign(rule.amount == 1 ? "Moves1" : "Moves2").within(0.45f, 0.67f);
        break;
    case GoBack:
        sign("GoBack").within(0.51f, 0.64f);
        break;
    }
}

void PenguinTile::startDownAction(bool bonus)
{
    if (findAction(Pressing))
        return;
    run(swell({ { 0.15, 0.87f }, { 0.15, 1 } }).tagged(Pressing));
    startDownBreakEffect(bonus);
    playSound(bonus ? SoundEffect::SpecialBonus : SoundEffect::TouchDecorations);
}

void PenguinTile::startDownBreakEffect(bool bonus)
{
    if (childByTag(Flashing))
        return;
    flash(GameAnimationType::Penguin_Tile, "active", 0.6).on(this, 2).within(0.5f, 0.65f).tag(Flashing);
    if (bonus)
        flash(GameAnimationType::Penguin_Tile, "active2", 1).scale(1.2f).on(getParent(), 110).at(getPosition());
    float rise = 0.3f * gameConfig()->getCardSize().height;
    row(2, { digits("A1", "PenguinLayer/getNum/", -2), picture("PenguinLayer/tile_BottomSm.png").scale(0.7f) })
        .scale(0.1f)
        .on(getParent(), 112)
        .at(getPosition() + Point { 0, 90_px })
        .run(together(scaleTo(0.4, 1.2f), floatAway(rise, 0.4, rise, 0.5)));
}
