#pragma once

#include "tools/deals/Table.h"

namespace deals {

// How often, from 0 to 1, a casual player wins a deal: one who sees no hidden card, takes nothing back, mostly does
// what is near at hand and now and then something else.
double ease(const Deal&, Rule);

}
