#pragma once

#include "stage/nodes/Node.h"

#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace gallery {

// Names the texts that a player could not read: below reading size, over the edge of the window, wider than their
// button, or over one another. Texts grow in and fly about, so only those count that have stood still for a while.
class Proofreader {
public:
    // At the running scene, every frame or every few.
    void look();
    // A line for each, once.
    std::vector<std::string> takeFindings() { return std::exchange(m_findings, {}); }

private:
    struct Writing {
        std::string words;
        // In the window.
        stage::Rect box;
        // In authored pixels.
        float em;
        const stage::Node* popup;
        const stage::Node* button;
        bool inList;
        // How many pictures are drawn before it.
        size_t depth;
        // Where it came to rest, and when.
        stage::Rect first = box;
        double since = 0;
    };
    struct Around {
        const stage::Node* popup = nullptr;
        const stage::Node* button = nullptr;
        stage::Rect view;
        bool inList = false;
    };
    using Page = std::map<const stage::Node*, Writing>;

    void read(const stage::Node* node, Around around, Page& page);
    void judge(const Writing& writing);
    void judge(const Writing& one, const Writing& other);
    void name(const std::string& fault, const std::string& words);

    Page m_page;
    // In the order of drawing.
    std::vector<stage::Rect> m_pictures;
    std::set<std::string> m_named;
    std::vector<std::string> m_findings;
};

}
