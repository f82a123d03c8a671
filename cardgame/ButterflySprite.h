#pragma once

#include "cards/CardData.h"
#include "stage/nodes/Picture.h"

// Two card faces, joined at their inner edges, that beat like wings. Whoever makes it moves it.
class ButterflySprite : public stage::Node {
public:
    static ButterflySprite* create(const CardData* left, const CardData* right)
    {
        return stage::make<ButterflySprite>(left, right);
    }
    bool init(const CardData* left, const CardData* right);

    void startFlyAction();

private:
    stage::Ref<stage::Picture> m_left;
    stage::Ref<stage::Picture> m_right;
};
