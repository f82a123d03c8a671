/*
 * Builds one floe of the board from a fixed table, and lets the rule for its index choose the
 * picture and the bonus sign on it. Place, drawing order and facing are all worked out from the
 * same table entry, so a change there moves them together. The press effects hang partly on the
 * parent, so the tile must already be on its board when startDownAction is called.
 */
#include "events/penguin/PenguinTile.h"

#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

namespace {
struct Floe {
    // In half floes from the board's middle, to the right and down.
    Point place;
    bool flipped;
    // The four next to the middle are halves.
    const char* half = nullptr;
};
}

// Index 1 is the first entry, low on the left; the path runs clockwise up the left side, over the
// top, down the right and back along the bottom. A list shorter than PenguinTileCount would still
// compile, and would leave its last floes in the middle.
static constexpr Floe Floes[PenguinTileCount] = {
    { { -2, 4 }, true },
    { { -3, 3 }, true },
    { { -4, 2 }, false },
    { { -3, 1 }, false },
    { { -2.4f, 0 }, true, "PenguinLayer/triangleLeft.png" },
    { { -3, -1 }, true },
    { { -4, -2 }, false },
    { { -3, -3 }, false },
    { { -2, -4 }, false },
    { { -1, -3 }, false },
    { { 0, -2.4f }, false, "PenguinLayer/triangleTop.png" },
    { { 1, -3 }, false },
    { { 2, -4 }, false },
    { { 3, -3 }, false },
    { { 4, -2 }, false },
    { { 3, -1 }, true },
    { { 2.4f, 0 }, true, "PenguinLayer/triangleRight.png" },
    { { 3, 1 }, false },
    { { 4, 2 }, false },
    { { 3, 3 }, true },
    { { 2, 4 }, true },
    { { 1, 3 }, true },
    { { 0, 2.4f }, true, "PenguinLayer/triangleBottom.png" },
    { { -1, 3 }, true },
};
// Authored pixels, with the water between two floes.
static constexpr Size HalfFloe { 67, 56 };

// Pressing tags an action of the tile, Flashing a child node; each is looked up to see whether the
// last press is still showing.
static constexpr int Pressing = 1, Flashing = 2;
static constexpr float Rise = 30;

bool PenguinTile::init(PenguinTileIndex index)
{
    // Indexes count from 1. The other methods look up m_index - 1 unchecked, so a bad index has to
    // be refused here.
    if (index < 1 || index > PenguinTileCount)
        return false;
    m_index = index;
    put(this).size({ 126_px, 122_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    auto rule = penguinTileRule(index);
    const char* whole = rule.effect == PenguinEffect::None ? "PenguinLayer/tile.png" : "PenguinLayer/tileReward.png";
    // A half floe keeps its triangle even when its rule pays something.
    picture(Floes[index - 1].half ? Floes[index - 1].half : whole).on(this).centred();
    showReward(rule);
    return true;
}

Point PenguinTile::getTilePos() const
{
    // Rows count downwards in the table but upwards on the stage, hence the minus. Index 1 at (-2,
    // 4) gives -134 and -224 authored pixels.
    auto [column, row] = Floes[m_index - 1].place;
    return { authored(column * HalfFloe.width), authored(-row * HalfFloe.height) };
}

// Row -4 gives 12 and row 4 gives 28. The cast cuts towards zero, so 2.4 gives 24.
int PenguinTile::getTileZOrder() const { return 20 + int(2 * Floes[m_index - 1].place.y); }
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
        sign(rule.effect == Gold ? "Gold" : "Shell").within(0.5f, 0.72f);
        digits(std::to_string(rule.amount), "PenguinLayer/tileNum/", -1.5f).on(this, 1).within(0.5f, 0.45f);
        break;
    case RollAgain:
        sign("Random").within(0.5f, 0.62f);
        break;
    case Further:
        // Any amount other than 1 shows the sign for two moves.
        sign(rule.amount == 1 ? "Moves1" : "Moves2").within(0.5f, 0.62f);
        break;
    case GoBack:
        sign("GoBack").within(0.5f, 0.62f);
        break;
    }
}

void PenguinTile::startDownAction(bool bonus)
{
    // While the tagged swell runs, a repeated call drops the effect and the sound as well.
    if (findAction(Pressing))
        return;
    run(swell({ { 0.15, 0.87f }, { 0.15, 1 } }).tagged(Pressing));
    startDownBreakEffect(bonus);
    playSound(bonus ? SoundEffect::SpecialBonus : SoundEffect::TouchDecorations);
}

void PenguinTile::startDownBreakEffect(bool bonus)
{
    // Guards the count below as well as the flash: no second one rises while the first flash is
    // still attached.
    if (childByTag(Flashing))
        return;
    flash(GameAnimationType::Penguin_Tile, "active", 0.6).on(this, 2).within(0.5f, 0.65f).tag(Flashing);
    // Sparkle and count go on the parent, at the tile's own position there, so that they neither
    // swell with the tile nor lie under a neighbour.
    if (bonus)
        flash(GameAnimationType::Penguin_Tile, "active2", 1).scale(1.2f).on(getParent(), 110).at(getPosition());
    row(2, { digits("A1", "PenguinLayer/getNum/", -2), picture("PenguinLayer/tile_BottomSm.png").scale(0.6f) })
        .scale(0.1f)
        .on(getParent(), 112)
        .at(getPosition() + Point { 0, 90_px })
        .run(together(scaleTo(0.4, 1.2f), floatAway(Rise, 0.4, Rise, 0.5)));
}
