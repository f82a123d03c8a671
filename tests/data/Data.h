#pragma once

#include "data/GameConfig.h"
#include "stage/base/Object.h"

#include <gtest/gtest.h>
#include <initializer_list>
#include <string>
#include <utility>

// Tests about what the game remembers and what it was configured with. Each starts as a fresh install without any
// configuration, in an empty writable folder, which is also where resources are looked for first.
class Data : public testing::Test {
protected:
    Data();
    ~Data() override;

    // The process ends and starts again.
    void restart();

    // A section of the configuration: its rows, each a list of keys and numbers.
    using Row = std::initializer_list<std::pair<const char*, int>>;
    static stage::Dictionary* rows(std::initializer_list<Row> rows);
};
