/*
 * Runs steps in order, side by side or over and over, and stretches their time. They can be driven
 * in two ways: advance() takes the seconds gone by and passes on what is left over, while seek()
 * takes a moment counted from the start, as easings do. Parts are started when their turn comes
 * and stopped when they end. Once a running chain is interrupted, parts that take time are held
 * back while calls still happen.
 */
#include "stage/actions/Actions.h"

#include <algorithm>
#include <numeric>

namespace stage {

namespace {

Ref<Action> fresh(Action* action) { return Ref<Action>::adopt(action); }

// The base of what is made of other steps.
class Composed : public Action {
protected:
    // Pairs start() with stop(): begin() may be called every frame but starts the step once, end()
    // stops it only if it was started, and after that it can begin anew.
    struct Part {
        Step step;
        bool running = false;

        // False when the chain was stopped by one of its own steps, and this one takes time.
        bool begin(Node* node)
        {
            if (interrupted() && step->takesTime())
                return false;
            if (!running) {
                running = true;
                step->start(node);
            }
            return true;
        }
        void end()
        {
            if (!running)
                return;
            running = false;
            step->stop();
        }
    };

    static std::vector<Step> copies(const std::vector<Part>& parts)
    {
        std::vector<Step> steps;
        for (const Part& part : parts)
            steps.push_back(part.step.copy());
        return steps;
    }
    static std::vector<Part> parts(const std::vector<Step>& steps)
    {
        std::vector<Part> parts;
        for (const Step& step : steps)
            parts.push_back({ step });
        return parts;
    }
};

class Sequence : public Composed {
public:
    explicit Sequence(const std::vector<Step>& steps)
        : m_parts(parts(steps))
    { }

    double length() const override
    {
        return std::accumulate(m_parts.begin(), m_parts.end(), 0.0,
            [](double sum, const Part& part) { return sum + part.step->length(); });
    }
    bool takesTime() const override { return !m_parts.empty() && m_parts.front().step->takesTime(); }

    void start(Node* node) override
    {
        Action::start(node);
        // No part is started yet: a tween must read its start values after the parts before it
        // have ended.
        m_index = 0;
        m_passed = 0;
    }

    TimeLeft advance(double seconds) override
    {
        for (; m_index < m_parts.size(); ++m_index) {
            Part& part = m_parts[m_index];
            // Parts of 0.1 and 0.2 s given 0.15 s: the first leaves 0.05, and the loop starts the
            // second with those in the same call. A part that is held back counts as still
            // running, so the index stays.
            auto left = part.begin(node()) ? part.step->advance(seconds) : TimeLeft {};
            if (!left)
                return {};
            part.end();
            seconds = *left;
        }
        return seconds;
    }

    void seek(double moment) override
    {
        // m_passed is the length of the parts already ended. With parts of 0.1 and 0.3, moment
        // 0.25 puts the first at its end and the second at 0.15. The index does not go back: an
        // earlier moment reaches the current part as a smaller, even negative one.
        for (; m_index < m_parts.size(); ++m_index) {
            Part& part = m_parts[m_index];
            if (!part.begin(node()))
                return;
            double length = part.step->length();
            bool last = m_index + 1 == m_parts.size();
            // The last part also gets moments past its end, so that an easing can overshoot.
            if (last || moment - m_passed < length - Tolerance)
                return part.step->seek(moment - m_passed);
            part.step->seek(length);
            part.end();
            m_passed += length;
        }
    }

    void stop() override
    {
        if (m_index < m_parts.size())
            m_parts[m_index].end();
    }

    Ref<Action> copy() const override { return fresh(new Sequence(copies(m_parts))); }
    Ref<Action> backwards() const override
    {
        std::vector<Step> steps;
        for (auto part = m_parts.rbegin(); part != m_parts.rend(); ++part) {
            auto back = part->step->backwards();
            if (!back)
                return nullptr;
            steps.emplace_back(back);
        }
        return fresh(new Sequence(steps));
    }

private:
    std::vector<Part> m_parts;
    size_t m_index = 0;
    double m_passed = 0;
};

class Together : public Composed {
public:
    explicit Together(const std::vector<Step>& steps)
        : m_parts(parts(steps))
    { }

    double length() const override
    {
        double longest = 0;
        for (const Part& part : m_parts)
            longest = std::max(longest, part.step->length());
        return longest;
    }
    bool takesTime() const override
    {
        // A group with a call in it may still begin in an interrupted chain; its parts are then
        // let through or held back one by one.
        return !m_parts.empty()
            && std::all_of(m_parts.begin(), m_parts.end(), [](const Part& part) { return part.step->takesTime(); });
    }
    void start(Node* node) override
    {
        Action::start(node);
        m_done.assign(m_parts.size(), false);
    }
    TimeLeft advance(double seconds) override
    {
        bool busy = false;
        // What the last ones leave over.
        double least = Endless;
        for (size_t i = 0; i < m_parts.size(); ++i) {
            if (m_done[i])
                continue;
            auto left = m_parts[i].begin(node()) ? m_parts[i].step->advance(seconds) : TimeLeft {};
            if (left) {
                // Parts of 0.1 and 0.2 given 0.25 leave 0.15 and 0.05; the smaller is what the
                // whole group leaves.
                least = std::min(least, *left);
                finish(i);
            } else {
                busy = true;
            }
        }
        if (busy)
            return {};
        return m_parts.empty() ? seconds : least;
    }
    void seek(double moment) override
    {
        double longest = length();
        for (size_t i = 0; i < m_parts.size(); ++i) {
            if (m_done[i] || !m_parts[i].begin(node()))
                continue;
            double own = m_parts[i].step->length();
            // A shorter part is put at its end once and then skipped. Those of full length get the
            // moment as it is, even past the end.
            bool over = own < longest && moment >= own;
            m_parts[i].step->seek(over ? own : moment);
            if (over)
                finish(i);
        }
    }
    void stop() override
    {
        for (Part& part : m_parts)
            part.end();
    }
    Ref<Action> copy() const override { return fresh(new Together(copies(m_parts))); }
    Ref<Action> backwards() const override
    {
        std::vector<Step> steps;
        for (const Part& part : m_parts) {
            auto back = part.step->backwards();
            if (!back)
                return nullptr;
            // A shorter one waits first, so that all end where they began.
            double spare = length() - part.step->length();
            // With parts of 0.3 and 0.1, the shorter waits 0.2 on the way back.
            steps.push_back(spare > 0 ? sequence(wait(spare), Step(back)) : Step(back));
        }
        return fresh(new Together(steps));
    }

private:
    void finish(size_t i)
    {
        m_done[i] = true;
        m_parts[i].end();
    }

    std::vector<Part> m_parts;
    std::vector<bool> m_done;
};

class Repeat : public Composed {
public:
    static constexpr int Forever = -1;

    Repeat(int times, const Step& step)
        : m_part { step }
        , m_times(times)
    { }
    double length() const override { return m_times == Forever ? Endless : m_part.step->length() * m_times; }
    bool takesTime() const override { return m_part.step->takesTime(); }
    void start(Node* node) override
    {
        Action::start(node);
        m_round = 0;
    }
    TimeLeft advance(double seconds) override
    {
        // Three rounds of 0.1 given 0.25 run as two whole ones and 0.05 of the third. After end()
        // the same part starts again, so a tween reads new start values. With zero rounds the
        // seconds are handed on untouched.
        for (; m_times == Forever || m_round < m_times; ++m_round) {
            auto left = m_part.begin(node()) ? m_part.step->advance(seconds) : TimeLeft {};
            if (!left)
                return {};
            m_part.end();
            // What takes no time happens once a frame when it goes on for ever.
            if (m_times == Forever && (interrupted() || m_part.step->length() < Tolerance))
                return {};
            seconds = *left;
        }
        return seconds;
    }
    void seek(double moment) override
    {
        // Only what ends can be sought in.
        double length = m_part.step->length();
        // Three rounds of 0.2 at moment 0.5: two are brought to their end and the third gets 0.1.
        // With Forever, which is -1, the loop is not entered.
        for (; m_round < m_times && m_part.begin(node()); ++m_round) {
            double within = moment - length * m_round;
            bool last = m_round + 1 == m_times;
            if (last || within < length - Tolerance)
                return m_part.step->seek(within);
            m_part.step->seek(length);
            m_part.end();
        }
    }
    void stop() override { m_part.end(); }
    Ref<Action> copy() const override { return fresh(new Repeat(m_times, m_part.step.copy())); }
    Ref<Action> backwards() const override
    {
        auto back = m_part.step->backwards();
        return back ? fresh(new Repeat(m_times, Step(back))) : nullptr;
    }

private:
    Part m_part;
    int m_times;
    int m_round = 0;
};

}

static std::vector<Step> withoutEmpty(std::vector<Step> steps)
{
    // The classes above use their steps unchecked, so empty ones have to go first. A list with
    // none left still gives an action, which ends at once.
    std::erase_if(steps, [](const Step& step) { return !step; });
    return steps;
}

Step sequence(std::vector<Step> steps) { return fresh(new Sequence(withoutEmpty(std::move(steps)))); }
Step together(std::vector<Step> steps) { return fresh(new Together(withoutEmpty(std::move(steps)))); }
// Held at 0 or more, so that a negative count cannot pass for Forever.
Step repeat(int times, const Step& step) { return step ? Step(fresh(new Repeat(std::max(times, 0), step))) : Step(); }
Step forever(const Step& step) { return step ? Step(fresh(new Repeat(Repeat::Forever, step))) : Step(); }
// Empty when there is no way back; a sequence or group then leaves it out.
Step backwards(const Step& step) { return step ? Step(step->backwards()) : Step(); }

double Speed::length() const { return m_factor > 0 ? m_inner->length() / m_factor : Endless; }

void Speed::start(Node* node)
{
    Action::start(node);
    m_inner->start(node);
}

TimeLeft Speed::advance(double seconds)
{
    // An inner action of 1 s at factor 2, given 0.6 s, gets 1.2 and leaves 0.2 of its own time,
    // which is 0.1 outside. The test below keeps a factor of 0 from dividing.
    auto left = m_inner->advance(seconds * m_factor);
    if (!left)
        return {};
    return m_factor > 0 ? *left / m_factor : 0;
}

void Speed::seek(double moment) { m_inner->seek(moment * m_factor); }

}
