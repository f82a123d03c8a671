#include "framework/core/QVJsonBase.h"

#include "stage/base/Text.h"

using namespace stage;

namespace quorvane {

void QVJsonBase::addError(int code, std::string message)
{
    auto* userInfo = Dictionary::create();
    userInfo->set(QVLocalizedDescriptionKey, Text::create(std::move(message)));
    if (!m_errorTrace)
        m_errorTrace = Array::create();
    m_errorTrace->add(pooled(new QVError(QVJsonErrorDomain, code, userInfo)));
}

bool QVJsonBase::enter()
{
    ++m_depth;
    if (m_maxDepth == 0 || m_depth <= m_maxDepth)
        return true;
    addError(Depth, "Nested too deep");
    return false;
}

}
