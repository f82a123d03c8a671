#include "cards/CardData.h"

#include "cards/CardConfig.h"
#include "data/GameUser.h"
#include "framework/core/Fields.h"
#include "framework/core/QVRandomHelper.h"
#include "stage/base/Text.h"

using namespace stage;

CardData* CardData::create(CardSuitTypes suit, CardNumTypes number)
{
    auto* card = pooled(new CardData);
    card->suit = suit;
    card->number = number;
    return card;
}

CardData* CardData::create(const CardConfig* layout)
{
    return layout ? create(layout->getCardSuitType(), layout->getCardNumTypes()) : nullptr;
}

void CardData::fields(quorvane::Fields& f)
{
    f("CardStackIndex", stack, NoStack);
    f("CardSuitType", suit, 0);
    f("CardNumTypes", number, 0);
    f("IsFaceUp", faceUp, false);
    f("CardCollectionStatus", collectionStatus, CardCollectionStatus::None);
}

CardData* CardData::cloneCardData() const
{
    auto* card = create(suit, number);
    card->faceUp = faceUp;
    card->stack = stack;
    return card;
}

void CardData::checkCanExistCollectionItem()
{
    if (!faceUp) {
        bool carries = quorvane::QVRandomHelper::randomBool();
        collectionStatus = carries ? CardCollectionStatus::Carried : CardCollectionStatus::None;
    }
}

static std::string inTheme(const char* name)
{
    return format("CardSuit/%s%d.png", name, gameUser()->getCardThemesID());
}

std::string CardData::getCardNumFileName(CardSuitTypes suit, CardNumTypes number)
{
    return format("CardSuit/%s%d/%d.png", isRed(suit) ? "NumRed" : "NumBlack", gameUser()->getCardThemesID(), number);
}

std::string CardData::getCardSuitFileName(CardSuitTypes suit, CardNumTypes number, bool big)
{
    static constexpr const char* Courts[] { "RoleJ", "RoleQ", "RoleK" };
    static constexpr const char* Suits[] { "Clubs", "Hearts", "Spades", "Diamonds" };
    static constexpr const char* SmallSuits[] { "ClubsSmall", "HeartsSmall", "SpadesSmall", "DiamondsSmall" };
    if (big && number >= Jack && number <= King)
        return inTheme(Courts[number - Jack]);
    if (suit < Clubs || suit > Diamonds)
        return {};
    return inTheme((big ? Suits : SmallSuits)[suit - Clubs]);
}

static std::string themeName()
{
    static constexpr const char* Names[] { "UnderseaWorld", "PirateTreasure", "CoralIsland", "Farm", "Temple",
        "Pyramid" };
    CardThemesID theme = gameUser()->getCardThemesID();
    return Names[theme >= UnderseaWorld && theme <= Pyramid ? theme - UnderseaWorld : 0];
}

std::string CardData::getCardBackFileName() { return "CardBack/" + themeName() + ".png"; }
std::string CardData::getCardFaceFileName() { return "CardBack/" + themeName() + "Face.png"; }
