#pragma once

#include "cards/GameData.h"
#include "framework/widgets/Resources.h"
#include "kit/VideoButton.h"
#include "kit/popups/Popup.h"
#include "stage/skeleton/SkeletonNode.h"

class VideoOffer;

// A deal is stuck. The magic stick gets it going again: free at first, later for a video or for gold. Before the player
// stops instead, the clown cries once.
class NoMoreMovesLayer : public Popup {
public:
    // With the magic stick, which is paid by then, it leaves by itself; with the others it stays.
    enum Code { MagicStick = 1, GiveUp, Replay, NeedsGold };
    static constexpr int Price = 1000;

    static NoMoreMovesLayer* create(GameData* deal) { return stage::make<NoMoreMovesLayer>(deal); }
    bool init(GameData* deal);

    bool canClose() const override { return Popup::canClose() && !m_granted && !m_sobbing; }

private:
    void addScene();
    void addFreeOffer(float upper, float lower);
    void addPaidOffers(float upper, float lower);
    // Null when the stick does not help: then it only looks like a button.
    QVMenuItemNormalSprite* addOffer(
        const char* image, stage::Node* content, float y, float index, stage::Callback take);

    void payGold();
    void checkRefreshView();
    void grant();
    void stop(Code how);

    quorvane::Resources m_resources { "AlertLayer/NoMovesLayer.plist", "MainMenu/MainCollection.plist" };
    stage::Ref<GameData> m_deal;
    VideoOffer* m_video = nullptr;
    VideoButton m_forVideo;
    stage::SkeletonNode* m_clown = nullptr;
    // Some deals are beyond the stick too. Nothing is taken for it then.
    bool m_stickHelps = false;
    bool m_granted = false;
    bool m_cried = false;
    bool m_sobbing = false;
};
