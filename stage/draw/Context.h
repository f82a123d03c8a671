#pragma once

#include <functional>

namespace stage::context {

// The GL context, as its host reports it. Whatever lives on the graphics card remembers the number of the context it
// was made in, and builds itself anew when it meets another. 0 while there is none: then nothing is drawn.
unsigned number();

// By the host, once a context is current: at the start, and again after the last one was lost. Posts Rebuilt when it
// replaces one.
void made();
// By the host, before it destroys its context.
void lost();

// Deletes what was made in the context of a number, before the next picture is drawn: between frames a host's context
// may not be current, and what GL is told then is lost.
void discard(unsigned madeIn, std::function<void()> deletion);
// By the loop.
void deleteDiscarded();

// For widgets that keep GL objects of their own.
inline constexpr const char* Rebuilt = "event_renderer_recreated";

}
