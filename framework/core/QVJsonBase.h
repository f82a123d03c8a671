#pragma once

#include "framework/core/QVError.h"
#include "stage/base/Array.h"

#include <string>

namespace quorvane {

inline constexpr char QVJsonErrorDomain[] = "QVJsonErrorDomain";

// What the JSON reader and writer share: the errors of the last call, innermost first, and the limit of nesting.
class QVJsonBase : public stage::Object {
public:
    enum Error {
        Unsupported = 1,
        Number,
        Syntax,
        Fragment,
        ControlCharacter,
        Unicode,
        Depth,
        Escape,
        TrailingComma,
        Garbage,
        EndOfInput,
        NoInput
    };

    // 0 means no limit.
    void setMaxDepth(unsigned depth) { m_maxDepth = depth; }
    unsigned maxDepth() const { return m_maxDepth; }

    // Null when there was none.
    stage::Array* errorTrace() const { return m_errorTrace; }
    void addError(int code, std::string message);
    void clearErrorTrace() { m_errorTrace = nullptr; }

protected:
    // One container further in. Records an error and answers false below the limit.
    bool enter();
    void leave() { --m_depth; }

    stage::Ref<stage::Array> m_errorTrace;
    unsigned m_depth = 0;

private:
    unsigned m_maxDepth = 512;
};

}
