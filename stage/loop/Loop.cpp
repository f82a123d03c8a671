/*
 * Runs the stage frame by frame. nextFrame() waits as the pace demands, reads the clock and calls
 * frame(), which advances the stage, draws it and empties the pool. Between its parts advance()
 * looks at m_stopped, since each of them may set it. A scene that is asked for waits in m_next,
 * moves to m_scene while the old one goes to m_leaving, and fade() lets the old one go when the
 * time is up. m_queue is filled from other threads, so it is touched only under m_lock.
 */
#include "stage/loop/Loop.h"

#include "stage/base/Clock.h"
#include "stage/draw/Canvas.h"
#include "stage/draw/Context.h"
#include "stage/loop/ActionRunner.h"
#include "stage/loop/FrameRate.h"
#include "stage/loop/Scheduler.h"
#include "stage/loop/Ticker.h"
#include "stage/loop/View.h"

#include <thread>

namespace stage {

// Bytes. The largest screen still has room to open on top.
static constexpr size_t TextureBudget = 144 << 20;

Loop& Loop::shared()
{
    static auto* loop = new Loop;
    return *loop;
}

void Loop::replaceScene(Scene* scene, double fade)
{
    if (!scene)
        return;
    m_next = scene;
    // The first scene has nothing to fade from.
    m_nextFade = m_scene ? fade : 0;
}

void Loop::showFrameRate(bool on) { m_frameRate = on ? FrameRate::create() : nullptr; }

void Loop::later(std::function<void()> code)
{
    std::lock_guard guard(m_lock);
    m_queue.push_back(std::move(code));
}

void Loop::runQueue()
{
    // The queue is taken out in one swap, and its code runs without the lock: it may call later()
    // itself, which would otherwise wait for its own lock. What it adds runs in the next frame.
    std::vector<std::function<void()>> queue;
    {
        std::lock_guard guard(m_lock);
        queue.swap(m_queue);
    }
    for (size_t i = 0; i < queue.size(); ++i) {
        queue[i]();
        if (!m_stopped)
            continue;
        // The code has sent the app away: the rest waits, in order, for its return.
        std::lock_guard guard(m_lock);
        // In front, because the queue may hold newer code by now.
        m_queue.insert(
            m_queue.begin(), std::make_move_iterator(queue.begin() + i + 1), std::make_move_iterator(queue.end()));
        return;
    }
}

void Loop::start()
{
    m_stopped = false;
    m_touches.cancelAll();
    m_fresh = true;
}

void Loop::nextFrame(Canvas& canvas)
{
    std::this_thread::sleep_for(std::chrono::duration<double>(m_pace.wait(steadyTime())));
    double now = steadyTime();
    m_pace.begin(now, m_interval);
    double seconds = now - std::exchange(m_lastFrame, now);
    // What other threads report before the launch waits for it.
    if (isLaunched())
        frame(seconds, &canvas);
}

void Loop::frame(double seconds, Canvas* canvas)
{
    if (m_stopped || (m_ended && !m_fresh))
        return;
    // Cleared before anything advances, so that an end() from within this frame still holds for
    // the next.
    m_ended = false;
    seconds = m_fresh ? 0 : std::max(seconds, 0.0);
    m_fresh = false;
    m_inFrame = true;
    ++m_frame;
    // The stage's time takes the full length, the steps at most LongestFrame: a frame of 2.5 s
    // adds 2.5 to m_time and moves the actions by 0.1.
    m_time += m_length = seconds;
    seconds = std::min(seconds, LongestFrame);

    advance(seconds);
    if (canvas && !m_stopped) {
        context::deleteDiscarded();
        drawScenes(*canvas);
        if (m_frameRate)
            m_frameRate->visit(*canvas, {});
        canvas->send();
    }
    m_inFrame = false;
    emptyPool();
    if (canvas)
        Textures::shared().keepWithin(TextureBudget);
}

// Any call may send the app away: nothing that follows runs before its return.
void Loop::advance(double seconds)
{
    m_touches.deliver(m_scene, isFading() || m_next);
    if (!m_stopped)
        runQueue();
    if (!m_stopped)
        ActionRunner::shared().step(seconds);
    if (!m_stopped)
        Scheduler::shared().step(seconds);
    if (!m_stopped)
        Ticker::shared().step(seconds);
    if (!m_stopped)
        fade(seconds);
    if (!m_stopped)
        changeScene();
}

void Loop::changeScene()
{
    if (!m_next)
        return;
    m_touches.cancelAll();
    // A request during a fade ends that fade at once.
    fade(m_fadeLength);
    Ref<Scene> next = std::move(m_next);
    m_next = nullptr;
    m_leaving = std::move(m_scene);
    m_scene = next;
    m_fadeLength = m_nextFade;
    m_fadeTime = 0;
    m_scene->enter();
    // Without a length the old scene leaves in this same frame.
    if (m_fadeLength <= 0)
        fade(0);
}

void Loop::fade(double seconds)
{
    if (!m_scene || (!m_leaving && m_scene->m_finished))
        return;
    m_fadeTime += seconds;
    if (m_fadeTime < m_fadeLength)
        return;
    // The local reference holds the old scene through its last calls, during which isFading() is
    // already false.
    if (Ref<Scene> old = std::move(m_leaving)) {
        m_leaving = nullptr;
        old->leave();
        old->cleanUp();
        keepForFrame(old.get());
    }
    if (!m_scene->m_finished)
        m_scene->finishEntry();
}

void Loop::drawScenes(Canvas& canvas)
{
    // Half out, half in, over black.
    bool out = m_leaving && m_fadeTime < m_fadeLength / 2;
    if (Scene* scene = out ? m_leaving : m_scene)
        scene->visit(canvas, {});
    if (!m_leaving)
        return;
    // Falls from 1 to 0 at half time and rises again: 0.25 s into a fade of 1 s it is 0.5, which
    // gives black an alpha of 127. The length is above 0 here, as changeScene() completes any
    // other fade at once.
    double away = std::fabs(m_fadeTime / m_fadeLength * 2 - 1);
    Paint black { {}, nullptr, Black, uint8_t(255 * (1 - away)) };
    canvas.fill(black, { {}, windowSize() });
}

}
