#pragma once

#include "stage/nodes/MenuItem.h"
#include "stage/nodes/Picture.h"

enum class BottomItemType { Hints = 1, Undo, NewGame = 5 };

// A button of the row below the cards: an icon over its caption.
class BottomItemSprite : public stage::PictureItem {
public:
    // Null for any other type.
    static BottomItemSprite* create(BottomItemType type, stage::Callback pressed)
    {
        return stage::make<BottomItemSprite>(type, std::move(pressed));
    }
    bool init(BottomItemType type, stage::Callback pressed);

    void showRedPointSprite();
    void hiddenRedPointSprite();

private:
    stage::Ref<stage::Picture> m_redPoint;
};
