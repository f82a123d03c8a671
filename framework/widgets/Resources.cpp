/*
 * Loads each named sheet into the shared Sheets, in order.
 */
#include "framework/widgets/Resources.h"

#include "stage/draw/Sheets.h"

namespace quorvane {

Resources::Resources(std::initializer_list<const char*> sheets)
{
    for (const char* sheet : sheets)
        stage::Sheets::shared().load(sheet);
}

}
