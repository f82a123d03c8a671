/*
 * Builds the paths of card pictures from the theme the player has in use. Numbers, suits and court
 * figures carry the theme's ID, while back and face go by a name from a table, so a new theme
 * needs an entry there too.
 */
#include "cards/CardData.h"
#include "data/GameUser.h"
#include "stage/base/Text.h"

using stage::format;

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
    // A big Jack, Queen or King shows its figure whatever the suit; number - Jack is 0 for RoleJ.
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
    // A theme outside the table falls back to the first name, which keeps the index in range.
    return Names[theme >= UnderseaWorld && theme <= Pyramid ? theme - UnderseaWorld : 0];
}

std::string CardData::getCardBackFileName() { return "CardBack/" + themeName() + ".png"; }
std::string CardData::getCardFaceFileName() { return "CardBack/" + themeName() + "Face.png"; }
