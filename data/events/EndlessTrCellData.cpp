#include "data/events/EndlessTrCellData.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/core/Fields.h"

EndlessTrCellData* EndlessTrCellData::create(int id)
{
    auto* cell = stage::pooled(new EndlessTrCellData);
    cell->id = id;
    if (id == 1)
        cell->status = EndlessTrCellStatus::Unlocked;
    return cell;
}

void EndlessTrCellData::fields(quorvane::Fields& f)
{
    f("EndlessTrItemID", id, 0);
    f("CellStatus", status, EndlessTrCellStatus::Locked);
    f("EventsFishID", fish);
}

using Config = EndlessTrCellConfig;
Config* EndlessTrCellData::getEndlessTrCellConfig() const { return gameConfig()->getEndlessTrCellConfig(id); }
int EndlessTrCellData::getShellNum() const { return ask(getEndlessTrCellConfig(), &Config::getShellNum); }
int EndlessTrCellData::getGoldNum() const { return ask(getEndlessTrCellConfig(), &Config::getGoldNum); }
int EndlessTrCellData::getIAPProductIndex() const { return ask(getEndlessTrCellConfig(), &Config::getIapPkgID); }
bool EndlessTrCellData::getIsRemoveAd() const { return ask(getEndlessTrCellConfig(), &Config::getIsRemoveAd); }

EndlessTrCellType EndlessTrCellData::getCellType() const
{
    auto* config = getEndlessTrCellConfig();
    return config ? config->getEndlessTrCellType() : EndlessTrCellType::Free;
}

FishID EndlessTrCellData::getEventsFishID()
{
    if (!fish && getCellType() == EndlessTrCellType::EventsFish)
        fish = gameUser()->getApportionEventsFishID();
    return fish;
}
