#pragma once

#include "stage/input/Touches.h"
#include "stage/loop/Pace.h"
#include "stage/nodes/Scene.h"

#include <functional>
#include <mutex>

namespace stage {

class Canvas;

// The stage's one loop. Within a frame: touches and keys; the queue from other threads; actions; scheduled callbacks;
// skeletons, particles and ripples; a scene change that was asked for; drawing; the pool. Nothing overlaps.
class Loop {
public:
    static constexpr double LongestFrame = 0.1;

    static Loop& shared();

    // Without a transition for the first scene, else through a fade over black of this total length. The change starts
    // at the end of the frame; the last request wins.
    void replaceScene(Scene* scene, double fade = 0);
    Scene* scene() const { return m_scene; }
    // A launch asks for the first scene.
    bool isLaunched() const { return m_scene || m_next; }
    bool isFading() const { return m_leaving; }

    double getFrameInterval() const { return m_interval; }
    void setFrameInterval(double seconds) { m_interval = seconds; }
    // In the window's lower left corner; off by default.
    void showFrameRate(bool on);

    // For a host with a display, as often as that shows a picture: waits until the game's next frame is due, and draws
    // it.
    void nextFrame(Canvas& canvas);
    // One frame of any length, for whoever keeps the time: a test, or a run that takes pictures. Null draws nothing.
    void frame(double seconds, Canvas* canvas);
    unsigned long frameNumber() const { return m_frame; }
    // The seconds of all frames so far, also of long ones: what a finger's speed is measured by, so that a run can be
    // repeated.
    double time() const { return m_time; }
    // Of the last one.
    double frameLength() const { return m_length; }
    bool isInFrame() const { return m_inFrame; }

    // While stopped nothing advances; the first frame afterwards takes no time, and hears no touch from before it.
    void stop() { m_stopped = true; }
    void start();
    bool isStopped() const { return m_stopped; }
    // Ends the app after the callback that asks for it. A launch begins anew; without one the first frame after start()
    // goes on.
    void end() { m_ended = true; }
    void begin() { m_ended = false; }
    bool hasEnded() const { return m_ended; }

    Touches& touches() { return m_touches; }

    // Code from any thread, run at the start of the next frame in the order handed in.
    void later(std::function<void()> code);

private:
    void advance(double seconds);
    void runQueue();
    void changeScene();
    void fade(double seconds);
    void drawScenes(Canvas& canvas);

    Ref<Node> m_frameRate;
    Ref<Scene> m_scene;
    Ref<Scene> m_leaving;
    Ref<Scene> m_next;
    double m_nextFade = 0;
    double m_fadeLength = 0;
    double m_fadeTime = 0;
    double m_interval = 1.0 / 60;
    Pace m_pace;
    double m_lastFrame = 0;
    unsigned long m_frame = 0;
    double m_time = 0;
    double m_length = 0;
    bool m_stopped = false;
    bool m_fresh = true;
    bool m_inFrame = false;
    bool m_ended = false;
    Touches m_touches;
    std::mutex m_lock;
    std::vector<std::function<void()>> m_queue;
};

// Hands code to the stage thread from any thread.
inline void runOnStage(std::function<void()> code) { Loop::shared().later(std::move(code)); }

}
