#pragma once

#include "data/Ids.h"
#include "stage/base/Geometry.h"

class QVAlertLayer;
enum class SaleTipsType;

// What a popup tells the screen that opened it. Codes and further numbers are the popup's own.
class QVAlertLayerDelegate {
public:
    virtual void alertLayerDelegateDidShow(QVAlertLayer*) { }
    // The popup is still in its parent then, and leaves right after. Also when it only makes room: getIsPushBack().
    virtual void alertLayerDelegateDidDismiss(QVAlertLayer*) { }
    virtual void alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code) = 0;

    virtual void alertLayerDelegatePlayGameForLevelConfig(QVAlertLayer*, int, int, int) { }
    virtual void alertLayerDelegateBuyFish(QVAlertLayer*, FishID, int) { }
    virtual void alertLayerDelegateBuyDecorations(QVAlertLayer*, DecorationsID, int) { }
    virtual void alertLayerDelegateBuyMapEventsFishFull(QVAlertLayer*, int /*kind*/, FishID) { }
    virtual void alertLayerDelegateBuyMapEventsDecoFull(QVAlertLayer*, int /*kind*/, DecorationsID) { }
    // Where a reward flies to, in window points.
    virtual stage::Point alertLayerDelegateGetTargetPos(QVAlertLayer*, int /*itemType*/, float) { return {}; }
    virtual void alertLayerDelegateStored(QVAlertLayer*, SaleTipsType, int, int, int, int) { }

protected:
    ~QVAlertLayerDelegate() = default;
};
