/*
 * Declares the popup and the interface through which it reports to the battle. The private
 * overrides are its answers to EarnMoreLayer. The delegate is a plain pointer and isn't owned, so
 * it must outlive the popup.
 */
#pragma once

#include "events/EarnMoreLayer.h"
#include "framework/widgets/Resources.h"

class SeaMonsterBombLayerDelegate {
public:
    virtual void seaMonsterBombLayerDelegate_PlayGameAction() = 0;
    // A video has paid them already.
    virtual void seaMonsterBombLayerDelegate_BonusBomb(int count) = 0;

protected:
    // Protected and not virtual, so the battle can't be deleted through this interface.
    ~SeaMonsterBombLayerDelegate() = default;
};

// For a player who would fire, and has no bombs.
class SeaMonsterBombLayer : public EarnMoreLayer {
public:
    static constexpr int Tag = 100;

    static SeaMonsterBombLayer* create(SeaMonsterBombLayerDelegate* battle)
    {
        return stage::make<SeaMonsterBombLayer>(battle);
    }
    void init(SeaMonsterBombLayerDelegate* battle);

private:
    bool hasVideosLeft() const override;
    void payVideo(int amount) override;
    void showPayment(int amount) override;
    void playLevel() override;

    quorvane::Resources m_resources { "AlertLayer/SeaMonster/SeaMonsterBombLayer.plist" };
    SeaMonsterBombLayerDelegate* m_battle = nullptr;
};
