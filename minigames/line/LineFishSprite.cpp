/*
 * Builds one figure of the line game from its config and plays its part in a move. The role's swim
 * returns its duration, which lets the caller time what the target does by the role's arrival. The
 * swim also records the starting place, and a lost fight puts the role back there. The life that a
 * figure ends with is handed in, not worked out here.
 */
#include "minigames/line/LineFishSprite.h"

#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "minigames/MiniAnimationHelper.h"
#include "stage/actions/Actions.h"

#include <numbers>

using namespace quorvane;
using namespace stage;

static constexpr char RoleDigits[] = "MiniCommon/redNumBig/";
// Where the role stops beside the princess.
static constexpr float BesidePrincess = 200;

static GameAnimationType rigOf(MiniLineFishID id)
{
    using enum GameAnimationType;
    static const std::map<MiniLineFishID, GameAnimationType> fish { { kLineRole, LineEatFishRed },
        { 2, LineEatFishBlue }, { 3, LineEatFishLantern }, { 5, LineEatFishHyman }, { 6, LineEatFishShark },
        { 7, LineEatFishPiranha }, { 8, LineEatFishTuna }, { 9, LineEatFishLithosporic }, { 18, LineEatFishBatFish },
        { 19, LineEatFishZebraFish }, { 20, LineEatFishSalmon }, { 21, LineEatFishSquid },
        { kLinePrincess, LinePrincess } };
    // Bubbles get their rig from their life type, so the table serves only ids of type Add; one
    // that it lacks gives None.
    if (auto type = getLineFishLifeType(id); type != LineLifeType::Add)
        return type == LineLifeType::Multiply ? LineBubble : LineBubble_Divider;
    auto found = fish.find(id);
    return found == fish.end() ? None : found->second;
}

bool LineFishSprite::init(const MiniFishConfig* config)
{
    if (!config)
        return false;
    m_id = config->getFishID();
    m_column = config->getMoveCol();
    bool isRole = m_id == kLineRole;
    setUp(config->getFishSize(), miniRig(rigOf(m_id)));
    if (isRole && m_figure)
        m_figure->setScaleX(-1);

    int life = config->getLifeNum();
    // A life of zero is valid: the figure is made without a number.
    if (life == 0)
        return true;
    if (isBubble()) {
        bool divides = getLineFishLifeType(m_id) == LineLifeType::Divide;
        showLifeLabel(format(divides ? "D%d" : "X%d", life), "MiniCommon/yellowNum/");
    } else {
        showLifeLabel(std::to_string(life), isRole ? RoleDigits : "MiniCommon/whiteNum/");
        // In a fight the two numbers stand side by side.
        alignLifeLabel(isRole ? 0.3f : 0.7f);
    }
    return true;
}

// Needs the role still at its starting place, since that is what a lost fight returns it to.
double LineFishSprite::startMoveAction(Point target, MiniLineFishID id, bool wins)
{
    m_cameFrom = getPosition();
    Point way = target - m_cameFrom;
    // Degrees from the rightward direction, with the sign turned round: a target straight above
    // gives -90, one to the right gives 0.
    float heading = -std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
    // A figure that already faces the target skips the turn, so the answer is 0.5 seconds instead
    // of 0.7.
    double turn = heading == getRotation() ? 0 : 0.2, swim = 0.5;

    run(sequence(rotateTo(turn, heading), moveTo(swim, target).eased(sineIn), rotateTo(0, 0)));
    if (id >= 10 && id <= 17)
        run(sequence(wait(turn + 0.15), play("active")));
    // After winning the princess the role waits 0.7 seconds at her place, then backs off to her
    // left. This is not part of the returned time.
    if (id == kLinePrincess && wins)
        run(sequence(wait(turn + swim + 0.7), moveTo(0.4, target - Point { BesidePrincess, 0 })));
    return turn + swim;
}

// The return is a jump, not a swim, and relies on the place that startMoveAction noted.
void LineFishSprite::startFaildMoveAction()
{
    setRotation(0);
    setPosition(m_cameFrom);
    run(sequence(sound(SoundEffect::MiniFailed), play("Failed"), wait(0.74), play("idle", true)));
}

void LineFishSprite::showAddBonusLife(int number, LineLifeType type, int life)
{
    miniRig(GameAnimationType::MGlight, "active", false)
        .on(this, 2)
        .at(getContentSize().centre() - Point { 0, 40 })
        .run(sequence(wait(1.2), removeSelf()));
    // A bubble sends no flying number; the label just counts to the result.
    if (type != LineLifeType::Add) {
        run(sequence(cheer(), countTo(life)));
        return;
    }
    flyNumberIn(format(number < 0 ? "%d" : "X%d", number), RoleDigits, number > 1000 ? 190 : 160, 1.5f, 0);
    // The waits add up to 0.93 of NumberFlight, with the cheer between them, and only then do the
    // numbers merge and count to the final life.
    run(sequence(wait(0.3 * NumberFlight), cheer(), wait(0.63 * NumberFlight), mergeNumbers(), countTo(life)));
}

void LineFishSprite::hiddenMultipleBubbleAction(double arrival)
{
    // The burst starts at once, but the label stays for 95% of the way: with an arrival of 0.7
    // seconds it goes after 0.665.
    if (isBubble())
        run(sequence(
            play("active"), sound(SoundEffect::Bubble), wait(0.95 * arrival), call([this] { hiddenLifeLabel(); })));
}

void LineFishSprite::hiddenFishAction(double delay)
{
    // The princess stays on the board when beaten: she loses her number, then ends in a looping
    // Win. Bubbles are left alone here because hiddenMultipleBubbleAction deals with them.
    if (m_id == kLinePrincess)
        run(sequence(
            wait(delay + 0.6), call([this] { hiddenLifeLabel(); }), play("active"), wait(1), play("Win", true)));
    else if (!isBubble())
        run(sequence(wait(delay), scaleTo(0.2, 0), hide()));
}
