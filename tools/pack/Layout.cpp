#include "tools/pack/Layout.h"

#include <algorithm>
#include <climits>
#include <numeric>

namespace pack {

// Pictures stay within what every phone's graphics chip takes.
static constexpr int Widest = 2048;

namespace {

// The upper outline of what has been placed so far: steps from left to right, each with the height that it has reached.
struct Skyline {
    struct Step {
        int x, width, y;
    };
    std::vector<Step> steps;

    // Puts a box where its lower edge stays nearest to the top of the area.
    bool place(Box& box, int areaWidth)
    {
        size_t best = 0;
        int bestY = INT_MAX;
        for (size_t i = 0; i < steps.size() && steps[i].x + box.width <= areaWidth; i++) {
            int y = 0, covered = 0;
            for (size_t k = i; covered < box.width; k++) {
                y = std::max(y, steps[k].y);
                covered += steps[k].width;
            }
            if (y < bestY) {
                bestY = y;
                best = i;
            }
        }
        if (bestY == INT_MAX)
            return false;
        box.x = steps[best].x;
        box.y = bestY;

        int end = box.x + box.width;
        size_t after = best;
        while (after < steps.size() && steps[after].x + steps[after].width <= end)
            after++;
        if (after < steps.size() && steps[after].x < end) {
            steps[after].width -= end - steps[after].x;
            steps[after].x = end;
        }
        steps.erase(steps.begin() + long(best), steps.begin() + long(after));
        steps.insert(steps.begin() + long(best), { box.x, box.width, box.y + box.height });
        return true;
    }
};

}

Box layOut(std::vector<Box>& boxes, int gap, int highest)
{
    std::vector<size_t> order(boxes.size());
    std::iota(order.begin(), order.end(), 0);
    std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) {
        return boxes[a].height != boxes[b].height ? boxes[a].height > boxes[b].height : boxes[a].width > boxes[b].width;
    });

    Box best;
    long bestCost = LONG_MAX;
    std::vector<Box> placed = boxes;
    for (int width = 32; width <= Widest; width += 32) {
        Skyline skyline { { { gap, width - gap, gap } } };
        int height = gap;
        bool fits = true;
        for (size_t i : order) {
            Box box { 0, 0, boxes[i].width + gap, boxes[i].height + gap };
            fits = fits && skyline.place(box, width);
            placed[i].x = box.x;
            placed[i].y = box.y;
            height = std::max(height, box.y + box.height);
        }
        // A long strip wastes memory on chips that want sides of like size.
        long cost = long(width) * height + long(std::abs(width - height)) * 16;
        if (fits && height <= highest && cost < bestCost) {
            bestCost = cost;
            best = { 0, 0, width, height };
            for (size_t i : order) {
                boxes[i].x = placed[i].x;
                boxes[i].y = placed[i].y;
            }
        }
    }
    return best;
}

}
