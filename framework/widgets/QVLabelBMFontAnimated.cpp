/*
 * Animates the letter nodes of a bitmap font label. Most effects set the letters to a starting
 * state, hidden or moved away, and then give them steps that lead back to their places. inTurn()
 * is the common path: it delays each letter's copy of an action, and ending() adds the callback
 * and the removal to the last one. A few effects also run actions on the label itself, which go on
 * beside those of the letters.
 */
#include "framework/widgets/QVLabelBMFontAnimated.h"

#include "framework/core/QVRandomHelper.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace stage;

namespace quorvane {

QVLabelBMFontAnimated* QVLabelBMFontAnimated::createWithBMFont(
    std::string_view font, std::string_view text, Align align, float lineWidth)
{
    auto* label = pooled(new QVLabelBMFontAnimated(align));
    if (!label->setBitmapFont(font))
        return nullptr;
    // Kept for animateInVortex(), which makes further labels in the same font.
    label->m_font = font;
    label->setLineWidth(lineWidth);
    label->setString(text);
    return label;
}

Node* QVLabelBMFontAnimated::letter(int index)
{
    auto& letters = letterNodes();
    return index >= 0 && index < int(letters.size()) ? letters[size_t(index)].get() : nullptr;
}

// Divided by the scale because letters move in the label's own space: at scale 0.5 a window 960
// wide spans 1920 there. A scale of 0 or less would not give a usable distance, so the window is
// then taken as it is.
Size QVLabelBMFontAnimated::window() const { return getScale() > 0 ? windowSize() / getScale() : windowSize(); }

void QVLabelBMFontAnimated::setCharScale(int index, float scale)
{
    if (auto* node = letter(index))
        node->setScale(scale);
}

void QVLabelBMFontAnimated::setCharOpacity(int index, float opacity)
{
    // The value must lie within 0 to 255, as a float beyond that has no defined conversion to
    // uint8_t.
    if (auto* node = letter(index))
        node->setOpacity(uint8_t(opacity));
}

void QVLabelBMFontAnimated::setCharRotation(int index, float degrees)
{
    if (auto* node = letter(index))
        node->setRotation(degrees);
}

void QVLabelBMFontAnimated::setAllCharsScale(float scale)
{
    for (auto& node : letterNodes())
        node->setScale(scale);
}

void QVLabelBMFontAnimated::setAllCharsOpacity(float opacity)
{
    for (auto& node : letterNodes())
        node->setOpacity(uint8_t(opacity));
}

void QVLabelBMFontAnimated::setAllCharsRotation(float degrees)
{
    for (auto& node : letterNodes())
        node->setRotation(degrees);
}

void QVLabelBMFontAnimated::offsetAllCharsPositionBy(Point way)
{
    for (auto& node : letterNodes())
        node->setPosition(node->getPosition() + way);
}

void QVLabelBMFontAnimated::runActionOnSpriteAtIndex(int index, const Step& action)
{
    if (auto* node = letter(index))
        node->run(action);
}

void QVLabelBMFontAnimated::stopActionsOnAllSprites()
{
    for (auto& node : letterNodes())
        node->stopAllActions();
}

static Step ending(const Step& action, bool remove, const Callback& done)
{
    // The callback comes before the removal, so the letter is still in place when it is called.
    Step last = sequence(action, call(done));
    return remove ? sequence(last, removeSelf()) : last;
}

void QVLabelBMFontAnimated::runActionOnAllSprites(const Step& action, bool removeLast, Callback done)
{
    auto letters = letterNodes();
    // All letters start at once, and the last in the list carries the ending. Without letters
    // nothing runs, the callback included.
    for (auto& node : letters)
        node->run(node == letters.back() ? ending(action.copy(), removeLast, done) : action.copy());
}

void QVLabelBMFontAnimated::inTurn(
    const Step& action, double seconds, bool reverse, bool removeLast, const Callback& done)
{
    auto letters = letterNodes();
    if (letters.empty())
        return;
    size_t last = letters.size() - 1;
    for (size_t i = 0; i <= last; ++i) {
        // Five letters over 1 second start at 0, 0.25, 0.5, 0.75 and 1. The first is set to 0
        // outright, which also avoids dividing 0 by 0 when there is only one.
        Step turn = sequence(wait(i > 0 ? seconds / double(last) * double(i) : 0), action.copy());
        // Reversing changes which letter gets a turn, not the delays. The ending goes to the last
        // one to start, which is then the first letter of the text.
        letters[reverse ? last - i : i]->run(i == last ? ending(turn, removeLast, done) : turn);
    }
}

void QVLabelBMFontAnimated::runActionOnAllSpritesSequentially(
    const Step& action, double seconds, bool removeLast, Callback done)
{
    inTurn(action, seconds, false, removeLast, done);
}

void QVLabelBMFontAnimated::runActionOnAllSpritesSequentiallyReverse(
    const Step& action, double seconds, bool removeLast, Callback done)
{
    inTurn(action, seconds, true, removeLast, done);
}

void QVLabelBMFontAnimated::animateInTypewriter(double seconds, bool removeLast, Callback done)
{
    // Scale 0 hides the letters, and each jumps to full size at its turn, as scaleTo() takes no
    // time.
    setAllCharsScale(0);
    inTurn(scaleTo(0, 1), seconds, false, removeLast, done);
}

void QVLabelBMFontAnimated::flyIn(Point from, double seconds, const Curve& landing, bool reverse)
{
    offsetAllCharsPositionBy(from);
    // The move is the exact opposite of the offset, so each letter lands where it stood before.
    // Each takes 1 second, so the last one lands a second after the spread is over.
    inTurn(moveBy(1, -from).eased(landing), seconds, reverse, false, nullptr);
}

void QVLabelBMFontAnimated::animateInFlyInFromLeft(double seconds)
{
    flyIn({ -window().width, 0 }, seconds, exponentialOut);
}

// The last letter starts first, so that letters coming from the right do not pass over those
// already landed.
void QVLabelBMFontAnimated::animateInFlyInFromRight(double seconds)
{
    flyIn({ window().width, 0 }, seconds, exponentialOut, true);
}

void QVLabelBMFontAnimated::animateInFlyInFromTop(double seconds)
{
    flyIn({ 0, window().height }, seconds, exponentialOut);
}

void QVLabelBMFontAnimated::animateInFlyInFromBottom(double seconds)
{
    flyIn({ 0, -window().height }, seconds, exponentialOut);
}

void QVLabelBMFontAnimated::animateInDropFromTop(double seconds) { flyIn({ 0, window().height }, seconds, bounceOut); }

void QVLabelBMFontAnimated::animateSwell(double seconds)
{
    inTurn(sequence(scaleTo(0.2, 1.5f), scaleTo(0.2, 1)), seconds, false, false, nullptr);
}

void QVLabelBMFontAnimated::animateInRevealFromLeft(double seconds)
{
    auto letters = letterNodes();
    if (letters.empty())
        return;
    // Hides the first letter too, so its opacity must be set back after this.
    setAllCharsOpacity(0);
    // The others come out from below the first one.
    Node* first = letters.front();
    int z = first->getZ();
    first->setOpacity(255);
    first->setZ(z + 10);
    // The first letter goes back to its old z once the others have arrived, after the same time.
    first->run(sequence(wait(seconds), call([first, z] { first->setZ(z); })));
    for (size_t i = 1; i < letters.size(); ++i) {
        // The place is read before the letter moves below the first one, as it is where the move
        // has to end.
        Point place = letters[i]->getPosition();
        letters[i]->setPosition({ first->getPosition().x, place.y });
        letters[i]->run(together(moveTo(seconds, place), fadeIn(seconds)).eased(exponentialOut));
    }
}

void QVLabelBMFontAnimated::animateJump(double spread, float height)
{
    auto letters = letterNodes();
    // Three letters over 1 second jump at 0, 0.5 and 1. A single letter has no step and jumps at
    // once.
    double step = letters.size() > 1 ? spread / double(letters.size() - 1) : 0;
    for (size_t i = 0; i < letters.size(); ++i)
        letters[i]->run(sequence(wait(step * double(i)), jumpBy(0.5, {}, height, 1)));
}

void QVLabelBMFontAnimated::animateStretchElastic(double moveTime, double returnTime, float stretch)
{
    for (auto& node : letterNodes()) {
        Point place = node->getPosition();
        // Stretches from a quarter of the label's width: with a width of 200 and a stretch of 2, a
        // letter at 50 goes to 0 and one at 150 to 200.
        Point away { (place.x - getContentSize().width / 4) * stretch, place.y };
        node->run(sequence(moveTo(moveTime, away), moveTo(returnTime, place).eased(elasticOut(0.3f))));
    }
}

void QVLabelBMFontAnimated::animateInSpin(double seconds, int turns)
{
    float angle = 360 * float(turns);
    setAllCharsOpacity(0);
    for (auto& node : letterNodes()) {
        Point place = node->getPosition();
        node->setPosition({ getContentSize().width / 2, place.y });
        node->run(together(
            moveTo(seconds, place).eased(exponentialOut), rotateBy(seconds, -angle).eased(sineOut), fadeIn(seconds)));
    }
    // The label turns one way while its letters turn the other, by the same angle, time and
    // easing. This keeps the letters upright as they circle; a change to one turn needs the same
    // in the other.
    run(rotateBy(seconds, angle).eased(sineOut));
}

// A quarter of a circle: straight on, bulging to one side and back.
static Step quarter(double seconds, Point way, Point bulge, Point back)
{
    return together(moveBy(seconds, way),
        sequence(moveBy(seconds / 2, bulge).eased(sineOut), moveBy(seconds / 2, back).eased(sineIn)));
}

static Step circles(int count, double quarterTime, float distance)
{
    // Only an approximation of a circle: c is how far the path swings out, about 29 for a distance
    // of 100.
    float u = std::fabs(distance), c = u - std::sqrt(distance * distance / 2);
    Step quarters[] = {
        quarter(quarterTime, { -u, -u }, { c, -c }, { -c, c }),
        quarter(quarterTime, { -u, u }, { -c, -c }, { c, c }),
        quarter(quarterTime, { u, u }, { -c, c }, { c, -c }),
        quarter(quarterTime, { u, -u }, { c, c }, { -c, -c }),
    };
    // Right of the middle it starts down and to the left, else up and to the right.
    int first = distance < 0 ? 0 : 2;
    // The second half takes the two quarters not yet used: 0, 1, 2, 3 or 2, 3, 0, 1. The four ways
    // add up to nothing, so each round ends where it began.
    return repeat(count, sequence(quarters[first], quarters[first + 1], quarters[2 - first], quarters[3 - first]));
}

void QVLabelBMFontAnimated::animateInVortex(bool removeWhenDone, bool withGhosts, double seconds, int spirals)
{
    auto letters = letterNodes();
    if (letters.empty())
        return;
    // Read before the label is hidden, as it is the value to fade back to.
    uint8_t opacity = getOpacity();
    setOpacity(0);
    run(fadeTo(seconds / 4, opacity));
    for (int i = 1; withGhosts && getParent() && i <= 3; ++i) {
        auto* ghost = createWithBMFont(m_font, getString(), Align::Centre, getContentSize().width * 2);
        if (!ghost)
            break;
        // The ghosts get 100, 50 and 33. This must come before their animation starts, which takes
        // the opacity it finds as the goal of its fade.
        ghost->setOpacity(uint8_t(100 / i));
        ghost->setPosition(getPosition());
        getParent()->addChild(ghost);
        // Without ghosts of its own, which ends the recursion after one level.
        ghost->animateInVortex(true, false, seconds, spirals);
    }
    for (size_t i = 0; i < letters.size(); ++i) {
        // With 3 spirals, letters 0 to 3 make 2, 3, 2 and 4 rounds. The lower bound of 1 keeps the
        // division below from meeting 0.
        int count = std::max(i % 2 == 0 ? spirals - 1 : i % 3 == 0 ? spirals + 1 : spirals, 1);
        // Adds up to a second at random, then splits the time over the quarters: 2.5 seconds and 2
        // rounds give 0.3125 each. Letters with more rounds thus turn faster rather than longer.
        double quarterTime = (QVRandomHelper::randomFloatBetween(0, 10) / 10 + seconds) / count / 4;
        float distance = getContentSize().width / 2 - letters[i]->getPosition().x;
        letters[i]->run(circles(count, quarterTime, distance).eased(sineOut));
    }
    if (removeWhenDone)
        run(sequence(wait(seconds * 3), removeSelf()));
}

void QVLabelBMFontAnimated::animateRainbow(double seconds)
{
    static constexpr Color colors[] = { { 255, 0, 0 }, { 255, 153, 51 }, { 255, 255, 0 }, { 0, 255, 0 }, { 0, 0, 255 },
        { 102, 0, 204 }, { 255, 51, 255 }, White };
    std::vector<Step> rainbow;
    for (const Color& color : colors)
        rainbow.push_back(tintTo(0.2, color));
    // Eight tints of 0.2 seconds take 1.6 for each letter, and the last one leaves it white.
    inTurn(sequence(rainbow), seconds, false, false, nullptr);
}

void QVLabelBMFontAnimated::flyPastAndRemove()
{
    float width = window().width, slow = width / 20;
    offsetAllCharsPositionBy({ -width, 0 });
    // Half of the slow part is taken from each fast move, so the three add up to two widths: 975,
    // 50 and 975 for a window of 1000. From one width to the left, a letter passes its place
    // midway and ends one width to the right.
    Step fast = moveBy(0.5, { width - slow / 2, 0 }).eased(exponentialInOut);
    Step pass
        = sequence(fast, together(moveBy(0.9, { slow, 0 }), sequence(scaleTo(0.45, 1.5f), scaleTo(0.45, 1))), fast);
    inTurn(pass, 0.7, true, true, nullptr);
}

double QVLabelBMFontAnimated::setAnimationString(const std::string& text, double stepDelay)
{
    if (text.empty())
        return 0;
    setString("");
    // All steps are queued at once, each with its own copy of the beginning it shows. With a delay
    // of 0.1, a text of 5 waits 0.1 to 0.5, and 0.5 is returned.
    for (size_t i = 1; i <= text.size(); ++i)
        run(sequence(wait(stepDelay * double(i)), call([this, part = text.substr(0, i)] { setString(part); })));
    return stepDelay * double(text.size());
}

}
