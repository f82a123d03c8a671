/*
 * Gives callers the kit's name and version as a literal, which nobody has to free.
 */
#pragma once

namespace quorvane {

inline const char* QVKitVersion() { return "QVKit 3.17.1"; }

}
