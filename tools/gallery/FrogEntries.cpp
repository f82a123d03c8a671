/*
 * Writes the shared frog data first, then creates the popup that shows it.
 */
#include "data/events/FrogData.h"
#include "events/frog/FrogLayer.h"
#include "tools/gallery/Gallery.h"

namespace gallery {

static Entry ladder(
    "FrogLayer", "the frog's ladder, waiting for cell SUBJECT; 0: the day's first opening", "month", [] {
        auto* frog = frogData();
        int cell = number(3);
        frog->setNextLevel(cell);
        frog->setNextVideoCoolTime();
        // Cell 0 makes it a new day; without a subject the cell is 3.
        frog->setFrogStatus(cell ? FrogStatus::Opened : FrogStatus::NewDay);
        return opened(FrogLayer::create());
    });

}
