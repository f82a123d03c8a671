#pragma once

#include "data/cards/CardThemeData.h"
#include "kit/ShrinkingItem.h"

// A theme in the list: locked, for sale, owned, or in use.
class ThemesCardFaceItem : public ShrinkingItem {
public:
    // Null without a record. It brings the record's status up to date.
    static ThemesCardFaceItem* create(CardThemeData* theme, stage::Callback pressed)
    {
        return stage::make<ThemesCardFaceItem>(theme, std::move(pressed));
    }
    bool init(CardThemeData* theme, stage::Callback pressed);

    CardThemeData* getCardThemeData() const { return m_theme; }
    CardThemesID getCardThemesID() const { return m_theme->getCardThemesID(); }
    // Takes the look that the records ask for.
    void checkRefreshView();
    // Each leaves the plain look of an owned theme in place of its own, until the next refresh.
    void hiddenSelectedSprite();
    void hiddenGoldPrice();
    void hiddenUnlockNode();

private:
    enum class Look { Owned, InUse, ForSale, Locked };

    void showLook(Look look);
    void leaveLook(Look look);
    void showAtFoot(stage::Node* node);
    void showSelectedSprite();
    void showGoldPrice();
    void showUnlockNode();

    stage::Ref<CardThemeData> m_theme;
    // The cards in their home.
    stage::Node* m_view = nullptr;
    stage::Node* m_lock = nullptr;
    // The ground, and what stands at its foot.
    stage::Node* m_look = nullptr;
    Look m_shown = Look::Owned;
};
