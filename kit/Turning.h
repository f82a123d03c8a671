#pragma once

#include "framework/widgets/Placing.h"

// It looks the other way, and so does what stands on it. Say it after its scale.
inline quorvane::Placed<stage::Node> turnedRound(stage::Node* thing)
{
    if (thing)
        thing->setScaleX(-thing->getScaleX());
    return thing;
}

// For a drawing that follows the direction of reading.
inline quorvane::Placed<stage::Node> turnedInArabic(stage::Node* thing)
{
    return quorvane::QVLanguageHelper::getIsArabic() ? turnedRound(thing) : quorvane::put(thing);
}
