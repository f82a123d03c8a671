/*
 * Builds nodes that wrap others: one with spare room around a picture, and one that lays nodes out
 * from left to right by their bounding boxes, skipping null ones.
 */
#include "framework/widgets/Placing.h"

using namespace stage;

namespace quorvane {

Placed<Node> roomy(std::string_view name, float factor)
{
    auto image = picture(name);
    if (!image)
        return nullptr;
    auto room = put(Node::create()).size(image->getContentSize() * factor).cascading();
    image.on(room).centred();
    return room;
}

Placed<Node> row(float gap, const std::vector<Node*>& nodes)
{
    auto* row = Node::create();
    row->setAnchor({ 0.5f, 0.5f });
    row->setCascadesOpacity(true);
    row->setCascadesColor(true);
    float height = 0;
    for (auto* node : nodes)
        height = std::max(height, node ? node->boundingBox().height : 0);
    // The first node then starts at 0, and widths 10 and 20 with a gap of 5 end at 35.
    float end = -gap;
    for (auto* node : nodes) {
        if (!node)
            continue;
        Rect box = node->boundingBox();
        row->addChild(node);
        // Places the corner of the box, not the position, so nodes may differ in anchor and scale.
        node->setPosition(node->getPosition() - box.origin() + Point { end + gap, (height - box.height) / 2 });
        end += gap + box.width;
    }
    row->setContentSize({ std::max(end, 0.0f), height });
    return row;
}

}
