#pragma once

#include "shell/startup/GameApplication.h"
#include "stage/draw/Canvas.h"
#include "stage/draw/Context.h"
#include "stage/draw/Texture.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

// The smallest host: the native side of an app, which lives as long as the process. Each function is a call of the
// activity or of its surface, and all of them come on the thread that draws.
class Host {
public:
    // There is a GL context: the first, or one in place of another that was lost.
    void surfaceCreated() { stage::context::made(); }
    // False ends the activity.
    bool surfaceChanged(const stage::Device& device)
    {
        auto& loop = stage::Loop::shared();
        if (!m_launched || loop.hasEnded())
            return m_launched = stage::launch(device);
        stage::View::shared().setFrameSize(device.screen);
        return true;
    }
    // Draws, for the surface to show. False when the player has quit: that ends the activity, too.
    bool drawFrame()
    {
        stage::Loop::shared().nextFrame(m_canvas);
        return !stage::Loop::shared().hasEnded();
    }

    void resume() { stage::enterForeground(); }
    void pause() { stage::enterBackground(); }
    void lowMemory() { stage::Textures::shared().keepWithin(0); }

    // Pixels from the top left.
    void press(int finger, stage::Point pixel) { touches().press(finger, toPoints(pixel)); }
    void move(int finger, stage::Point pixel) { touches().move(finger, toPoints(pixel)); }
    void lift(int finger, stage::Point pixel) { touches().lift(finger, toPoints(pixel)); }
    // The phone takes the finger for a gesture of its own. A lift would press what lies below.
    void cancel(int finger) { touches().cancel(finger); }
    void backKey() { touches().backKey(); }

private:
    static stage::Touches& touches() { return stage::Loop::shared().touches(); }
    static stage::Point toPoints(stage::Point pixel) { return stage::View::shared().toPoints(pixel); }

    GameApplication m_game;
    stage::Canvas m_canvas;
    bool m_launched = false;
};
