/*
 * Calls back nodes under names of their choice, once or repeatedly, at most once a frame.
 */
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

class Node;

struct Schedule {
    Node* node;
    std::string name;
    std::function<void(float)> callback;
    double interval;
    // Seconds since the last call, with what that one left over.
    double elapsed;
    bool once;
    // The frame number when it was added; step() passes it over in that frame.
    unsigned long since;
    bool dropped = false;
};

// Calls what nodes have scheduled, across all nodes in the order of scheduling.
class Scheduler {
public:
    static Scheduler& shared();

    void add(Node* node, std::string_view name, double interval, bool once, std::function<void(float)> callback);
    void drop(Schedule* schedule);
    Schedule* find(const Node* node, std::string_view name) const;
    void step(double seconds);

private:
    std::vector<std::unique_ptr<Schedule>> m_schedules;
    bool m_untidy = false;
};

}
