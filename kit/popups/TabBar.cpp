/*
 * Builds the stretched bar picture along the top of a popup's panel and gives the window height
 * for what stands on it.
 */
#include "kit/popups/TabBar.h"

#include "kit/Words.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

Placed<Node> topBar(Popup* screen, int z)
{
    Size size { 768_px, 198_px };
    return stretched("MainMenu/topBG.png", authored(Rect { 15, 0, 40, 198 }))
        .size(size)
        .on(screen->panel(), z)
        .at(screen->inPanel(topBarPlace(size.height)))
        .get();
}

float topBarLine() { return windowSize().height - notched(56_px, 126_px); }
