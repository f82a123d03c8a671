/*
 * Lets an entry press things on a screen as a player would, at once or after some seconds. Timed
 * deeds run as actions on the screen, and their target is searched for when the time has come, so
 * it may appear after the tap was planned.
 */
#include "tools/gallery/Poking.h"

#include "framework/widgets/Placing.h"
#include "stage/actions/Actions.h"
#include "stage/loop/Loop.h"

#include <iostream>

using namespace quorvane;
using namespace stage;

namespace gallery {

void tap(Node* target)
{
    Point middle = target->worldPoint(target->getContentSize().centre());
    Loop::shared().touches().press(0, middle);
    // The same touch is lifted where it was pressed, so it counts as a tap and not as a drag.
    Loop::shared().touches().lift(0, middle);
}

Node* showing(Node* screen, std::string_view picture)
{
    Frame* frame = Sheets::shared().frame(picture);
    auto pictures = all<Picture>(screen);
    auto shows = [=](Picture* one) { return one->isShown() && one->getFrame() == frame; };
    // Searches from the back, so the last of several matches wins; null if none is shown.
    auto found = std::ranges::find_if(pictures.rbegin(), pictures.rend(), shows);
    return found == pictures.rend() ? nullptr : *found;
}

Node* after(double seconds, Node* screen, Callback deed)
{
    return put(screen).run(sequence(wait(seconds), call(std::move(deed))));
}

Node* tapped(double seconds, Node* screen, std::function<Node*()> target)
{
    return after(seconds, screen, [target = std::move(target)] {
        // A missing target is reported and the rest goes on.
        if (Node* node = target())
            tap(node);
        else
            std::cerr << "missing: something to tap\n";
    });
}

Node* tapped(double seconds, Node* screen, std::string textId)
{
    return tapped(seconds, screen, [=]() -> Node* {
        auto labels = all<Label>(screen);
        // Compares with the text in the language in use at that moment.
        auto shows = [&](Label* label) { return label->isShown() && label->getString() == gameText(textId); };
        auto found = std::ranges::find_if(labels.rbegin(), labels.rend(), shows);
        return found == labels.rend() ? nullptr : *found;
    });
}

}
