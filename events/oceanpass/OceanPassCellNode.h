#pragma once

#include "data/events/OceanPassItemData.h"
#include "events/oceanpass/OceanPassCard.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"

class OceanPassCellNodeDelegate {
public:
    // Where the rewards fly.
    virtual stage::Node* getOceanPassCellNodeDelegate_SuperParent() = 0;
    virtual void oceanPassCellNodeDelegate_LayerIsLock() = 0;
    virtual void oceanPassCellNodeDelegate_LayerIsUnLock() = 0;

protected:
    ~OceanPassCellNodeDelegate() = default;
};

// A row of the Ocean Pass: the gold card, the step's piece of the track with its number, and the free card. The last
// row has a gold card only.
class OceanPassCellNode : public stage::Node {
public:
    static OceanPassCellNode* create(OceanPassItemData* item) { return stage::make<OceanPassCellNode>(item); }
    bool init(OceanPassItemData* item);

    int getOceanPassItemID() const { return m_item->getOceanPassItemID(); }
    bool getDidCompletedTarget() const { return m_item->getDidCompletedTarget(); }
    bool getIsLastBonusCard() const { return m_item->isLastBonusCard(); }
    void setTouchEnable(bool on);

    // The light of the present step. Both answer their seconds; a step that is done gets none, and answers 0.
    float showCardLineAnimation(bool animated);
    float hiddenCardLineAnimation();
    // The step has been completed: its track fills, then its buttons come.
    void startUpdateCollectionNum();
    // Brings the gold card to the state of its item.
    void showVideoSprite(bool animated);

    void left() override;

    PROPERTY(OceanPassCellNodeDelegate*, Delegate, m_delegate) = nullptr;
    // From the top of the list.
    PROPERTY(float, CardPosY, m_cardPosY) = 0;

private:
    bool addStep();
    void showLevelSprite();
    void showClaimSprite(bool animated);
    void offerVideo();
    void videoCached();
    void showClaimBonusAction();
    void showVideoClaimBonusAction();
    void celebrate(OceanPassCard* card, Prize paid, stage::Callback then = nullptr);
    void lockPopup(bool locked);

    stage::Ref<OceanPassItemData> m_item;
    OceanPassCard* m_goldCard = nullptr;
    // Null in the last row, as are the track and the badge.
    OceanPassCard* m_freeCard = nullptr;
    QVProgressSprite* m_track = nullptr;
    stage::Node* m_badge = nullptr;
    stage::SkeletonNode* m_line = nullptr;
    stage::SkeletonNode* m_glow = nullptr;
    VideoOffer* m_video = nullptr;
    RunningNumber m_fill;
    // Paid, and still on its way to the counters.
    Prize m_flying;
    bool m_touchEnable = true;
};
