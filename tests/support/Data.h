#pragma once

#include "data/ArchiveKeys.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"

#include <gtest/gtest.h>
#include <initializer_list>
#include <string>
#include <utility>

// Tests about what the game remembers and what it was configured with. Each starts as a fresh install without any
// configuration, at noon of 1 March 2024, in an empty writable folder, where resources are looked for first.
class Data : public testing::Test {
protected:
    Data();
    ~Data() override;

    // The process ends and starts again.
    void restart();
    // The clock, in seconds since 1970.
    void goTo(double moment);
    void pass(double seconds) { goTo(now + seconds); }
    // The network answers with its time, so much ahead of the device's.
    void receiveServerTime(double ahead = 0);

    // A section of the configuration: its rows, each a list of keys and numbers.
    using Row = std::initializer_list<std::pair<const char*, int>>;
    static stage::Dictionary* rows(std::initializer_list<Row> rows);
    // The same row with ids from one to another.
    static stage::Dictionary* rows(const char* idKey, int from, int to, Row row);
    // The game reads a configuration of these sections alone.
    void configure(std::initializer_list<std::pair<const char*, stage::Dictionary*>> sections);

    // An archive where the game reads it.
    static void ship(stage::Dictionary* archive, const EncipheredArchive& as);

    double now = 0;
};
