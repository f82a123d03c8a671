#pragma once

#include "data/ConfigTable.h"
#include "data/GameLevels.h"
#include "data/aquarium/DecorationConfig.h"
#include "data/aquarium/FishBowlConfig.h"
#include "data/aquarium/FishConfig.h"
#include "data/cards/CardThemeConfig.h"
#include "data/events/CollectionConfig.h"
#include "data/events/EndlessTrCellConfig.h"
#include "data/events/OceanPassItemConfig.h"
#include "data/minigames/MiniLevelConfig.h"
#include "data/tutorial/GuideConfig.h"

#include <functional>

// What the game ships and never saves: the figures of the card table, the configuration's tables, and the levels. Every
// lookup answers null for what is not there, and every count 0 before the tables are read.
class GameConfig final : public GameLevels {
public:
    static GameConfig* sharedGameConfig();
    // As when the process ends: the next use starts from nothing. For tests and simulations.
    static void forget();

    // Reads the configuration and the tutorial's level; the loading scene does it once.
    void decryptGameCfg();
    // Calls at once when that has happened, else right after it: the tables are as complete then as they will be.
    void whenLoaded(std::function<void()> call);
    // The tables from the sections of the configuration.
    void readTables(const stage::Dictionary* sections);

    FishConfig* getFishConfigIndex(FishID id) const;
    FishBowlConfig* getFishbowlConfigIndex(FishbowlID id) const;
    DecorationConfig* getDecorationItemConfig(DecorationsID id) const;
    CardThemeConfig* getCardThemesConfig(CardThemesID id) const { return m_cardThemes[id]; }
    GuideConfig* getGuideConfig(GuideID id) const;
    CollectionConfig* getCollectionConfig(CollectionID id) const { return m_collections[id]; }
    OceanPassItemConfig* getOceanPassItemConfig(int id) const { return m_oceanPass[id]; }
    MiniLevelConfig* getMiniLevelConfig(int id) const { return m_miniLevels[id]; }
    EndlessTrCellConfig* getEndlessTrCellConfig(int id) const { return m_endlessTreasure[id]; }

    // Ids run without a gap from the first of their range, so a count leads to the last one.
    int getAllFishConfigCount() const { return m_fish.count(); }
    int getAllRareFishConfigCount() const { return m_rareFish.count(); }
    int getAllEventsFishConfigCount() const { return m_eventsFish.count(); }
    int getAllMapEventsFishCfgCount() const { return m_mapEventsFish.count(); }
    int getAllFishbowlConfigCount() const { return m_bowls.count(); }
    int getAllMapEventsFishbowlCfgCount() const { return m_mapEventsBowls.count(); }
    int getAllDecorationConfigCount() const { return m_decorations.count(); }
    int getAllMapEventsDecorationCfgCount() const { return m_mapEventsDecorations.count(); }
    int getAllCardThemesConfigCount() const { return m_cardThemes.count(); }
    int getAllOceanPassItemsCount() const { return m_oceanPass.count(); }
    int getALLMiniLevelNum() const { return m_miniLevels.count(); }
    int getAllEndlessCellCont() const { return m_endlessTreasure.count(); }

    // Whole tables by id: the regular fish and decorations, the mini-game's levels, the Endless Treasure's cells.
    stage::Dictionary* getFishConfigDic() const { return m_fish.all(); }
    stage::Dictionary* getDecorationItemConfigDic() const { return m_decorations.all(); }
    stage::Dictionary* getMiniFishConfigDic() const { return m_miniLevels.all(); }
    stage::Dictionary* getEndlessTrCellConfigDic() const { return m_endlessTreasure.all(); }

    // The level at which the shop holds every regular fish; 1 when the last one is missing.
    int getLastFishUnlockLevel() const;
    // The store's products by platform, as they are in the table.
    stage::Dictionary* getIAPProductsConfigDic();
    stage::Dictionary* getAdConfigDic() const { return m_ads; }

    // Where a fish swims, and one in the distance.
    float getFishRandomPosY() const;
    float getFishRandomFarPosY() const;

    // The developer's road: enciphers the lists under "GameConfig/" and the levels into archives in the writable
    // folder, and reads them on the way. Missing lists are left out. False when a file could not be written.
    bool encryptGameCfg();

    // Points, seconds, points per second.
    READ_PROPERTY(stage::Size, CardSize, cardSize);
    READ_PROPERTY(float, CardOffsetX, cardStepX) = 67.5f;
    READ_PROPERTY(float, CardOffsetY, cardStepY) = 30;
    READ_PROPERTY(float, DiscardOffsetX, discardStepX) = 27;
    READ_PROPERTY(float, MoveSpeed, moveSpeed) = 3200;
    READ_PROPERTY(float, MoveTime, moveTime) = 0.24f;
    READ_PROPERTY(float, UndoMoveTime, undoMoveTime) = 0.156f;
    // Between two cards that go to the suit piles by themselves.
    READ_PROPERTY(float, ForceToSuitDelaytime, collectDelay) = 0.18f;
    READ_PROPERTY(float, AnimationScale, skeletonScale) = 0.625f;
    READ_PROPERTY(float, FishMinPosY, fishLowest);
    READ_PROPERTY(float, FishMaxPosY, fishHighest);

private:
    struct Section;
    static const Section Sections[];

    GameConfig();
    template <auto Table, auto Id> static void readTable(GameConfig& config, stage::Dictionary* rows)
    {
        (config.*Table).read(rows, Id);
    }
    void readGuides(stage::Dictionary* rows);

    ConfigTable<FishConfig> m_fish;
    ConfigTable<FishConfig> m_rareFish;
    ConfigTable<FishConfig> m_eventsFish;
    ConfigTable<FishConfig> m_mapEventsFish;
    ConfigTable<FishBowlConfig> m_bowls;
    ConfigTable<FishBowlConfig> m_mapEventsBowls;
    ConfigTable<DecorationConfig> m_decorations;
    ConfigTable<DecorationConfig> m_mapEventsDecorations;
    ConfigTable<CardThemeConfig> m_cardThemes;
    ConfigTable<CollectionConfig> m_collections;
    ConfigTable<OceanPassItemConfig> m_oceanPass;
    ConfigTable<MiniLevelConfig> m_miniLevels;
    ConfigTable<EndlessTrCellConfig> m_endlessTreasure;
    // By "Guide1" and so on.
    stage::Ref<stage::Dictionary> m_guides;
    stage::Ref<stage::Dictionary> m_products;
    stage::Ref<stage::Dictionary> m_ads;

    bool m_loaded = false;
    std::vector<std::function<void()>> m_waiting;
};

inline GameConfig* gameConfig() { return GameConfig::sharedGameConfig(); }
