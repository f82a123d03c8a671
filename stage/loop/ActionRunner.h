#pragma once

#include "stage/actions/Action.h"

#include <memory>
#include <vector>

namespace stage {

class Node;

struct RunningAction {
    Node* node;
    Ref<Action> action;
    // An action steps with 0 s in the frame in which it was started, if the actions are still to come.
    unsigned long since;
    bool begun = false;
    bool stopped = false;
};

// Steps all actions of the stage in the order in which they were started, whatever node they run on.
class ActionRunner {
public:
    static ActionRunner& shared();

    void start(Node* node, Action* action);
    void stop(RunningAction* running);
    void step(double seconds);
    // Whether the action being stepped was stopped by one of its own steps.
    bool interrupted() const { return m_stepping && m_stepping->stopped; }

private:
    void end(RunningAction& running);

    std::vector<std::unique_ptr<RunningAction>> m_running;
    RunningAction* m_stepping = nullptr;
    bool m_untidy = false;
};

}
