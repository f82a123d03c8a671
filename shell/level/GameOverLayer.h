#pragma once

#include "cards/GameData.h"
#include "framework/widgets/Resources.h"
#include "kit/VideoButton.h"
#include "kit/popups/Popup.h"

class VideoOffer;

// A won level: how it went, and its gold, which a video doubles; the first time that is free. The gold has been paid
// before. The popup never leaves: it goes with the level screen.
class GameOverLayer : public Popup {
public:
    enum Code { Done };

    static GameOverLayer* create(GameData* deal) { return stage::make<GameOverLayer>(deal); }
    bool init(GameData* deal);

    bool canClose() const override { return false; }

private:
    void addTopStrip(const GameData* deal);
    void addGoldRows();
    void addTotal();
    void addVideoItem();

    void showStarted() override;
    void playGameSuccessAnimation();
    void showAllSprites();

    void videoItemAction();
    void checkRefreshView();
    void startGoldBonusAction(bool doubles);

    quorvane::Resources m_resources { "AlertLayer/GameOverLayer.plist" };
    int m_gold = 0;
    bool m_doubleIsFree = false;
    bool m_settled = false;
    VideoOffer* m_video = nullptr;
    // In the order in which they appear.
    std::vector<stage::Node*> m_rows;
    stage::Node* m_total = nullptr;
    stage::Node* m_levelGold = nullptr;
    quorvane::QVLabelSpriteFrame* m_digits = nullptr;
    VideoButton m_double;
    stage::Node* m_finger = nullptr;
    stage::Node* m_okItem = nullptr;
};
