#pragma once

#include "cards/LevelConfig.h"
#include "data/LevelSet.h"
#include "framework/core/QVKeyedArchiver.h"
#include "tools/deals/Deal.h"

#include <algorithm>
#include <span>
#include <vector>

using Levels = std::vector<stage::Ref<LevelConfig>>;

// The levels of some archives as the game reads them: the first one, and each so many further on.
inline Levels shippedLevels(std::span<const LevelSet> sets, int every = 1)
{
    Levels levels;
    int count = 0;
    for (const LevelSet& set : sets) {
        auto* archive = quorvane::QVKeyedArchiver::unarchiveFromFile(set.archive.key, set.archive.file);
        auto* section = archive ? archive->get<stage::Dictionary>(set.section) : nullptr;
        for (int id = set.first; section && id <= set.last; ++id) {
            auto* row = section->get<stage::Dictionary>(std::to_string(id));
            if (row && count++ % every == 0)
                levels.emplace_back(LevelConfig::create(row));
        }
    }
    return levels;
}

// A level as the solver reads it.
inline deals::Deal forSolver(const LevelConfig* level)
{
    deals::Deal deal { level->getLevelID(), {} };
    for (CardStackIndex stack : { 0, 1, 2, 3, 4, 5, 6, DeckStack }) {
        for (int i = 0; auto* card = level->getCardStackConfig(stack)->getCardConfigIndex(i); ++i)
            deal.piles[std::min(stack, 7)].push_back(deals::Card(card->getCardIndexCfg() - 1));
    }
    return deal;
}
