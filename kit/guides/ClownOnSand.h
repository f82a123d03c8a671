#pragma once

#include "framework/widgets/Placing.h"

// A bank of sand with corals, 640 authored pixels wide. Its place is the middle of the sand.
quorvane::Placed<stage::Picture> sandbank();

// The clown waves in his light, above such a bank. The place is the same, and he reaches 330 pixels above it.
quorvane::Placed<stage::Node> clownOnSand();
