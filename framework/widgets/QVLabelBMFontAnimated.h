#pragma once

#include "framework/widgets/QVLabelBMFont.h"
#include "stage/actions/Step.h"
#include "stage/base/Callback.h"

namespace quorvane {

// A label whose letters come, go and dance one after another, each with a copy of the action given:
//
//     title->runActionOnAllSpritesSequentially(jumpBy(0.5, {}, 30, 1), 1);
class QVLabelBMFontAnimated : public QVLabel {
public:
    using QVLabel::QVLabel;
    static QVLabelBMFontAnimated* createWithBMFont(
        std::string_view font, std::string_view text, stage::Align align = stage::Align::Left, float lineWidth = 0);

    // By place in the text; others change nothing.
    void setCharScale(int index, float scale);
    void setCharOpacity(int index, float opacity);
    void setCharRotation(int index, float degrees);
    void setAllCharsScale(float scale);
    void setAllCharsOpacity(float opacity);
    void setAllCharsRotation(float degrees);
    void offsetAllCharsPositionBy(stage::Point way);

    void runActionOnSpriteAtIndex(int index, const stage::Step& action);
    void stopActionsOnAllSprites();
    // The last letter to start ends with the callback, and with its removal when that is asked for.
    void runActionOnAllSprites(const stage::Step& action, bool removeLast = false, stage::Callback done = nullptr);
    // The starts are spread over the time, from the first letter or from the last.
    void runActionOnAllSpritesSequentially(
        const stage::Step& action, double seconds, bool removeLast = false, stage::Callback done = nullptr);
    void runActionOnAllSpritesSequentiallyReverse(
        const stage::Step& action, double seconds, bool removeLast = false, stage::Callback done = nullptr);

    void animateInTypewriter(double seconds, bool removeLast = false, stage::Callback done = nullptr);
    void animateInFlyInFromLeft(double seconds);
    void animateInFlyInFromRight(double seconds);
    void animateInFlyInFromTop(double seconds);
    void animateInFlyInFromBottom(double seconds);
    void animateInDropFromTop(double seconds);
    void animateInSwell(double seconds) { animateSwell(seconds); }
    void animateSwell(double seconds);
    void animateInRevealFromLeft(double seconds);
    void animateJump(double spread, float height);
    void animateStretchElastic(double moveTime, double returnTime, float stretch);
    void animateInSpin(double seconds, int turns);
    void animateInVortex(double seconds, int spirals) { animateInVortex(false, true, seconds, spirals); }
    void animateInVortex(bool removeWhenDone, bool withGhosts, double seconds, int spirals);
    void animateRainbow(double seconds);
    void flyPastAndRemove();
    // Shows one more character at each step; the answer is when the whole text stands.
    double setAnimationString(const std::string& text, double stepDelay);

private:
    stage::Node* letter(int index);
    // The window in the label's own measure.
    stage::Size window() const;
    void inTurn(const stage::Step& action, double seconds, bool reverse, bool removeLast, const stage::Callback& done);
    void flyIn(stage::Point from, double seconds, const stage::Curve& landing, bool reverse = false);

    std::string m_font;
};

}
