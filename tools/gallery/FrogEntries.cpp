#include "data/DataSource.h"
#include "data/GameUser.h"
#include "events/frog/FrogLayer.h"
#include "tools/gallery/Gallery.h"

namespace gallery {

// Without a SUBJECT it is the day's first opening.
static Entry ladder("FrogLayer", "the frog's ladder, waiting for cell SUBJECT", "month", [] {
    auto* frog = gameUser()->getFrogData();
    int cell = number(0);
    frog->setNextLevel(cell);
    frog->setNextVideoCoolTime();
    frog->setFrogStatus(cell ? FrogStatus::Opened : FrogStatus::NewDay);
    return opened(FrogLayer::create());
});

}
