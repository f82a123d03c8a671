#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

class CollectionItemConfig;

// What the collection is about: the present step, the big prize of the last one, and the time left.
class CollectionLayer : public Popup {
public:
    // The popup stays open when it reports this.
    enum Code { Play = 1 };

    static CollectionLayer* create() { return stage::make<CollectionLayer>(); }
    void init();

private:
    void showBigPrize(const CollectionItemConfig* lastStep);

    quorvane::Resources m_resources { "AlertLayer/CollectionLayer.plist" };
};
