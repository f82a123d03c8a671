#pragma once

namespace stage::context {

// The GL context, as its host reports it. Whatever lives on the graphics card remembers the number of the context it
// was made in, and builds itself anew when it meets another. 0 while there is none: then nothing is drawn.
unsigned number();

// By the host, once a context is current: at the start, and again after the last one was lost. Posts Rebuilt when it
// replaces one.
void made();
// By the host, before it destroys its context.
void lost();

// For widgets that keep GL objects of their own.
inline constexpr const char* Rebuilt = "event_renderer_recreated";

}
