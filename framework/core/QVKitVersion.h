#pragma once

namespace quorvane {

const char* QVKitVersion();

}
