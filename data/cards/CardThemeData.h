#pragma once

#include "data/cards/CardThemeConfig.h"
#include "framework/core/Record.h"

#include <string>

// The theme in use is one of those owned; the profile names it.
enum class CardThemeStatus { Locked, ForSale, Owned };

// One card theme as the player owns it.
class CardThemeData final : public quorvane::Record {
public:
    static CardThemeData* create(CardThemesID theme = UnderseaWorld) { return stage::pooled(new CardThemeData(theme)); }

    // From the configuration; null, 0 and 0 when it does not list the theme.
    CardThemeConfig* getCardThemeConfig() const;
    int getUnlockPrice() const { return ask(getCardThemeConfig(), &CardThemeConfig::getPrice); }
    FishbowlID getDesignFishbowlID() const { return ask(getCardThemeConfig(), &CardThemeConfig::getFishbowlID); }

    // Thumbnail and preview in the theme shop.
    std::string getFileName() const;
    std::string getDetailFileName() const;

    PROPERTY(CardThemesID, CardThemesID, theme);
    PROPERTY(CardThemeStatus, CardThemeStatus, status) = CardThemeStatus::Locked;

private:
    explicit CardThemeData(CardThemesID theme)
        : theme(theme)
    { }
    void fields(quorvane::Fields& f) override;
};
