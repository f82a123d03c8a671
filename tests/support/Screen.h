#pragma once

#include "stage/draw/Canvas.h"
#include "stage/nodes/Node.h"

#include <gtest/gtest.h>
#include <source_location>

// Tests about what is seen: a surface off the screen with a real GL context, and its pixels. One pixel is one point of
// a 480 x 800 window unless the test says otherwise.
class Screen : public testing::Test {
protected:
    Screen();
    ~Screen() override;

    void resize(stage::Size pixels, stage::Size points);
    // Draws a node as it would be drawn in a scene.
    void show(stage::Node* node);
    // The colour of the last picture shown at a point of the window, within two steps of each channel.
    void expect(stage::Color expected, float x, float y, std::source_location = std::source_location::current()) const;
    // The GL context is gone, and another one takes its place.
    void loseContext();

    stage::Canvas canvas;
    stage::Pixels seen;
};

// Into the writable folder, which a Screen searches.
void writeFile(const std::string& name, std::string_view bytes);

// The text cut off, or with some of its bytes changed: every number gives another damage, each time the same.
std::string damaged(std::string text, unsigned number);

// A picture file in the stage's packed form. Colours are premultiplied.
std::string packedPicture(int width, int height, const std::function<stage::ColorAlpha(int x, int y)>& color);
std::string packedPicture(int width, int height, stage::ColorAlpha color);

// A sound file: a second of a quiet tone.
std::string tone();
