/*
 * Looks the fish's id up in a small built-in table and overwrites its strength and position on a
 * match.
 */
#include "data/minigames/MiniFishConfig.h"

MiniFishConfig* MiniFishConfig::initLineFishConfig()
{
    static constexpr struct {
        int id;
        int life;
        stage::Point position;
    } Samples[] = { { 1, 15, { 130, 0 } }, { 2, 10, { 359, 0 } }, { 3, 52, { 575, 80 } }, { 4, 4, { 575, -80 } },
        { 5, 900, { 850, 175 } }, { 6, 1200, { 850, -175 } }, { 22, 1500, { 1114, 0 } } };
    for (const auto& sample : Samples) {
        // Fish 4, for example, gets strength 4 at (575, -80); size and column keep their
        // configured values.
        if (sample.id == id) {
            life = sample.life;
            position = sample.position;
        }
    }
    return this;
}
