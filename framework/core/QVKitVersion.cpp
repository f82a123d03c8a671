/*
 * Gives the kit's name and version as a constant text.
 */
#include "framework/core/QVKitVersion.h"

namespace quorvane {

const char* QVKitVersion() { return "QVKit 3.17.1"; }

}
