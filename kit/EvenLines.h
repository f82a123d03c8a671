#pragma once

#include "framework/widgets/Placing.h"

// Wraps a label into as few lines as the width allows, and makes them alike in length, so that no word stands alone on
// the last one. The width is that before its scale.
quorvane::Placed<quorvane::QVLabelBMFont> evenLines(quorvane::QVLabelBMFont* words, float width);
