#pragma once

#include "stage/nodes/RenderTexture.h"

namespace quorvane {

enum class QVSpriteBlurType { Once, Twice, Thrice };

// A picture drawn out of focus: over a radius in pixels, by so many samples to each side.
class QVSpriteBlur : public stage::Picture {
public:
    // Null when the picture or the program is missing.
    static QVSpriteBlur* create(std::string_view file, float radius, float samples);
    static QVSpriteBlur* createWithSprite(stage::Picture* picture, float radius, float samples);
    bool init(stage::Frame* frame, float radius, float samples);

    void setBlurRadius(float radius);
    void setBlurSampleNum(float samples);

    // A blurred copy on a texture of window size, from its lower left. Null when there is nothing to blur.
    static stage::RenderTexture* QVSpriteBlurer(
        std::string_view file, QVSpriteBlurType type, float radius, float samples);
    static stage::RenderTexture* QVSpriteBlurerSprite(stage::Picture* picture, float radius, float samples);
};

}
