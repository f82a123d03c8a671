#pragma once

#include "media/GameSound.h"
#include "stage/base/Callback.h"

// For a button: its click, then what it does.
inline stage::Callback withClick(stage::Callback pressed)
{
    return [pressed = std::move(pressed)] {
        playSound(SoundEffect::Button);
        pressed();
    };
}
