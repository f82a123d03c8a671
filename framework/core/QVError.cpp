#include "framework/core/QVError.h"

#include "stage/base/Text.h"

namespace quorvane {

const char* QVError::detail(const char* key) const
{
    auto* text = m_userInfo ? m_userInfo->get<stage::Text>(key) : nullptr;
    return text ? text->c_str() : nullptr;
}

}
