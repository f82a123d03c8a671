#pragma once

#include <vector>

namespace stage {

class Node;

// Skeletons, particles and ripples, which move after all callbacks.
class Ticker {
public:
    static Ticker& shared();
    void add(Node* node) { m_nodes.push_back(node); }
    void remove(Node* node);
    void step(double seconds);

private:
    std::vector<Node*> m_nodes;
};

}
