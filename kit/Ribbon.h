#pragma once

#include "framework/widgets/Placing.h"

// The title of a popup without a panel, on a ribbon 640 authored pixels wide. Its place is the middle of the words.
quorvane::Placed<stage::Picture> ribbonTitle(std::string_view textId);
