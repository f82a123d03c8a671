#pragma once

#include "framework/widgets/Placing.h"

// Makes a cell of a node and its picture: as large as that, placed by its middle, and fading as one.
inline void takeGround(stage::Node* cell, stage::Node* ground)
{
    quorvane::put(cell).size(ground->getContentSize()).anchor(0.5f, 0.5f).cascadingOpacity();
    quorvane::put(ground).on(cell).centred();
}
