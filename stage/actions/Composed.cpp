#include "stage/actions/Actions.h"

#include <algorithm>
#include <numeric>

namespace stage {

namespace {

Ref<Action> fresh(Action* action) { return Ref<Action>::adopt(action); }

class Sequence : public Action {
public:
    explicit Sequence(std::vector<Step> steps)
        : m_steps(std::move(steps))
    { }

    double length() const override
    {
        return std::accumulate(
            m_steps.begin(), m_steps.end(), 0.0, [](double sum, const Step& step) { return sum + step->length(); });
    }
    bool takesTime() const override { return !m_steps.empty() && m_steps.front()->takesTime(); }

    void start(Node* node) override
    {
        Action::start(node);
        m_index = 0;
        m_passed = 0;
        m_begun = false;
    }

    std::optional<double> advance(double seconds) override
    {
        while (m_index < m_steps.size()) {
            Action* step = begin();
            if (!step)
                return {};
            auto left = step->advance(seconds);
            if (!left)
                return {};
            seconds = *left;
            endStep();
        }
        return seconds;
    }

    void seek(double moment) override
    {
        while (m_index < m_steps.size()) {
            Action* step = begin();
            if (!step)
                return;
            double length = step->length();
            bool last = m_index + 1 == m_steps.size();
            if (last || moment - m_passed < length - Tolerance) {
                step->seek(moment - m_passed);
                return;
            }
            step->seek(length);
            m_passed += length;
            endStep();
        }
    }

    void stop() override
    {
        if (m_begun)
            endStep();
    }

    Ref<Action> backwards() const override
    {
        std::vector<Step> steps;
        for (auto step = m_steps.rbegin(); step != m_steps.rend(); ++step) {
            auto back = (*step)->backwards();
            if (!back)
                return nullptr;
            steps.emplace_back(back);
        }
        return fresh(new Sequence(steps));
    }

private:
    // Null when the chain was stopped and a step that takes time is next.
    Action* begin()
    {
        Action* step = m_steps[m_index].get();
        if (m_begun)
            return step;
        if (interrupted() && step->takesTime())
            return nullptr;
        m_begun = true;
        step->start(node());
        return step;
    }
    void endStep()
    {
        m_begun = false;
        m_steps[m_index++]->stop();
    }

    std::vector<Step> m_steps;
    size_t m_index = 0;
    double m_passed = 0;
    bool m_begun = false;
};

class Together : public Action {
public:
    explicit Together(std::vector<Step> steps)
        : m_steps(std::move(steps))
        , m_running(m_steps.size())
    { }

    double length() const override
    {
        double longest = 0;
        for (const Step& step : m_steps)
            longest = std::max(longest, step->length());
        return longest;
    }
    bool takesTime() const override
    {
        return std::any_of(m_steps.begin(), m_steps.end(), [](const Step& step) { return step->takesTime(); });
    }
    void start(Node* node) override
    {
        Action::start(node);
        m_left = Endless;
        m_running.assign(m_steps.size(), true);
        for (Step& step : m_steps)
            step->start(node);
    }
    std::optional<double> advance(double seconds) override
    {
        for (size_t i = 0; i < m_steps.size(); ++i) {
            if (!m_running[i])
                continue;
            if (interrupted() && m_steps[i]->takesTime())
                continue;
            if (auto left = m_steps[i]->advance(seconds)) {
                m_left = std::min(m_left, *left);
                endStep(i);
            } else {
                m_left = Endless;
            }
        }
        bool busy = std::find(m_running.begin(), m_running.end(), true) != m_running.end();
        if (busy) {
            // Only what the last ones leave over counts.
            m_left = Endless;
            return {};
        }
        return m_left == Endless ? seconds : m_left;
    }
    void seek(double moment) override
    {
        for (Step& step : m_steps)
            step->seek(moment > step->length() && step->length() < length() ? step->length() : moment);
    }
    void stop() override
    {
        for (size_t i = 0; i < m_steps.size(); ++i) {
            if (m_running[i])
                endStep(i);
        }
    }
    Ref<Action> backwards() const override
    {
        std::vector<Step> steps;
        for (const Step& step : m_steps) {
            auto back = step->backwards();
            if (!back)
                return nullptr;
            // A shorter one waits first, so that all end where they began.
            double spare = length() - step->length();
            steps.push_back(spare > 0 ? sequence(wait(spare), Step(back)) : Step(back));
        }
        return fresh(new Together(steps));
    }

private:
    void endStep(size_t i)
    {
        m_running[i] = false;
        m_steps[i]->stop();
    }

    std::vector<Step> m_steps;
    std::vector<bool> m_running;
    double m_left = Endless;
};

class Repeat : public Action {
public:
    static constexpr int Forever = -1;

    Repeat(int times, const Step& step)
        : m_step(step)
        , m_times(times)
    { }
    double length() const override { return m_times == Forever ? Endless : m_step->length() * m_times; }
    bool takesTime() const override { return m_step->takesTime(); }
    void start(Node* node) override
    {
        Action::start(node);
        m_done = 0;
        m_begun = false;
    }
    std::optional<double> advance(double seconds) override
    {
        while (m_times == Forever || m_done < m_times) {
            if (interrupted() && m_step->takesTime())
                return {};
            begin();
            auto left = m_step->advance(seconds);
            if (!left)
                return {};
            end();
            // What takes no time happens once a frame when it goes on for ever.
            if (m_times == Forever && (*left >= seconds || interrupted()))
                return {};
            seconds = *left;
        }
        return seconds;
    }
    void seek(double moment) override
    {
        double length = m_step->length();
        while (m_times == Forever || m_done < m_times) {
            begin();
            double within = moment - length * m_done;
            bool last = m_done + 1 == m_times;
            if (last || within < length - Tolerance || length <= 0) {
                m_step->seek(within);
                if (length > 0 || last)
                    return;
            } else {
                m_step->seek(length);
            }
            end();
            if (m_times == Forever && length <= 0)
                return;
        }
    }
    void stop() override
    {
        if (m_begun)
            m_step->stop();
        m_begun = false;
    }
    Ref<Action> backwards() const override
    {
        auto back = m_step->backwards();
        return back ? fresh(new Repeat(m_times, Step(back))) : nullptr;
    }

private:
    void begin()
    {
        if (!m_begun)
            m_step->start(node());
        m_begun = true;
    }
    void end()
    {
        ++m_done;
        stop();
    }

    Step m_step;
    int m_times;
    int m_done = 0;
    bool m_begun = false;
};

}

static std::vector<Step> sound(std::vector<Step> steps)
{
    std::erase_if(steps, [](const Step& step) { return !step; });
    return steps;
}

Step sequence(std::vector<Step> steps) { return fresh(new Sequence(sound(std::move(steps)))); }
Step together(std::vector<Step> steps) { return fresh(new Together(sound(std::move(steps)))); }
Step repeat(int times, const Step& step) { return step ? Step(fresh(new Repeat(std::max(times, 0), step))) : Step(); }
Step forever(const Step& step) { return step ? Step(fresh(new Repeat(Repeat::Forever, step))) : Step(); }
Step backwards(const Step& step) { return step ? Step(step->backwards()) : Step(); }

double Speed::length() const { return m_factor > 0 ? m_inner->length() / m_factor : Endless; }

void Speed::start(Node* node)
{
    Action::start(node);
    m_inner->start(node);
}

std::optional<double> Speed::advance(double seconds)
{
    auto left = m_inner->advance(seconds * m_factor);
    if (!left)
        return {};
    return m_factor > 0 ? *left / m_factor : 0;
}

void Speed::seek(double moment) { m_inner->seek(moment * m_factor); }

}
