#pragma once

#include "framework/widgets/Placing.h"
#include "media/GameAnimationData.h"
#include "stage/skeleton/SkeletonNode.h"

#include <map>

// Makes rigs by their number. Each is read once and kept, so that another one in the middle of a fight costs nothing.
class GameAnimationHelper {
public:
    static GameAnimationHelper* sharedInstance();

    // The rig stands still until an animation is set. Null without the files.
    stage::SkeletonNode* createSpinAnimation(GameAnimationType type);
    // Null plays nothing. Removal comes after the delay, whatever plays then.
    static void playSpineAnimation(
        stage::SkeletonNode* node, const char* name, bool removeWhenDone, bool loop, double delay);

    void loadSpineAnimationFileInfo(GameAnimationType type);
    // Rigs on the screen keep what they show.
    void unloadSpineAnimationFileInfo(GameAnimationType type) { m_loaded.erase(type); }
    void unloadAllSpineAnimationFileInfo() { m_loaded.clear(); }

private:
    std::map<GameAnimationType, stage::Ref<GameAnimationData>> m_loaded;
};

// A rig as a word of a screen: rig(GameAnimationType::BonusLight).scale(2.2f).on(shell, -1).centred();
// Null plays nothing yet.
quorvane::Placed<stage::SkeletonNode> rig(GameAnimationType type, const char* animation = "idle", bool loop = true);
// A rig without a number, by the path of its files: rig("GameEffect/Finger/Finger")
quorvane::Placed<stage::SkeletonNode> rig(const std::string& files, const char* animation = "idle", bool loop = true);
