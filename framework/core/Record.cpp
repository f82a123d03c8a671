/*
 * Runs writing and reading through the same fields() list, so that their keys agree; a null coder
 * does nothing.
 */
#include "framework/core/Record.h"

#include "framework/core/Fields.h"

namespace quorvane {

void Record::encodeWithCoder(QVCoder* coder)
{
    if (!coder)
        return;
    Fields f(coder, Fields::Writing);
    fields(f);
}

void Record::initWithCoder(QVCoder* coder)
{
    if (!coder)
        return;
    Fields f(coder, Fields::Reading);
    fields(f);
}

}
