#pragma once

#include "stage/nodes/Menu.h"
#include "stage/skeleton/SkeletonNode.h"

#include <functional>

enum class GameVideoType;

// A chest that comes to lie on the deck after some draws. The next one opens it, and it becomes the button of a
// rewarded video.
class VideoChest : public stage::Menu {
public:
    using Pressed = std::function<void(GameVideoType)>;

    // Every other won level brings one, if there is a video to play.
    static bool isDue();
    static VideoChest* create(bool collects, Pressed pressed)
    {
        return stage::make<VideoChest>(collects, std::move(pressed));
    }
    void init(bool collects, Pressed pressed);

    void setDeckPlace(stage::Point place);
    // Where the button is to rest. One that rests somewhere else glides there.
    void setButtonPlace(stage::Point place);
    // After each draw, with what is left in the deck.
    void countDraw(int cardsLeft);

private:
    GameVideoType chooseVideo() const;
    void open();
    void showButton();

    // The deal's cards carry items, which another video multiplies.
    bool m_collects = false;
    Pressed m_pressed;
    stage::Point m_deck;
    stage::Point m_rest;
    // Once it has come to rest.
    stage::Node* m_button = nullptr;
    int m_drawsLeft = 0;
    stage::Ref<stage::SkeletonNode> m_chest;
};
