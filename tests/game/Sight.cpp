/*
 * Turns the tree of nodes into what a finger could reach at one moment. The constructor walks from
 * the front backwards, noting buttons, lists and creatures on the way, and stops at the first node
 * that counts as a screen. hub and isFreeHub then judge by that screen and the noted buttons. The
 * results hold plain node pointers and fixed places, so a new Sight is needed after a frame has
 * run.
 */
#include "tests/game/Sight.h"

#include "framework/widgets/QVClippedLayer.h"
#include "hub/MainMenuLayer.h"
#include "kit/PressArea.h"
#include "shell/root/GameBGLayer.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

#include <cxxabi.h>
#include <ranges>
#include <typeindex>
#include <unordered_map>

using namespace quorvane;
using namespace stage;

static MainMenuLayer* hubOfTab(Node* screen)
{
    // A child of the hub counts as its tab when the hub itself names it as such; a popup on the
    // hub does not.
    auto* hub = as<MainMenuLayer>(screen->getParent());
    return hub && hub->tabScreen() == screen ? hub : nullptr;
}

static bool isScreen(Node* node)
{
    constexpr int PopupZ = 2000;
    if (as<QVAlertLayer>(node) || (as<Layer>(node) && node->getZ() >= PopupZ))
        return true;
    // Fish and decorations lie behind the hub, and are touched through it.
    Node* parent = node->getParent();
    return as<Layer>(node) && !as<MainMenuLayer>(node) && !as<Menu>(node)
        && (as<GameBGLayer>(parent) || as<Scene>(parent));
}

Sight::Sight()
{
    lookAt(Loop::shared().scene());
    // The walk passes through the hub to the GameBGLayer, so the hub's buttons and the fish behind
    // it land in one set of lists. Here the hub takes the place of the screen.
    if (!as<GameBGLayer>(screen))
        return;
    if (auto* hub = find<MainMenuLayer>())
        screen = hub;
}

// In the order in which touches are offered.
void Sight::lookAt(Node* node)
{
    if (!node->isVisible())
        return;
    // Later children lie in front, and children in front of their parent. Once a screen is found,
    // the rest stays unvisited.
    for (auto& child : node->children() | std::views::reverse) {
        if (!screen)
            lookAt(child);
    }
    if (screen)
        return;
    if (isScreen(node))
        screen = node;
    else
        note(node);
}

// The middle of what window and lists leave to be seen of it.
static std::optional<Point> placeInView(const Node* node)
{
    Rect seen = node->toWorld()(node->bounds());
    auto cut = [&](Rect view) {
        float left = std::max(seen.x, view.x), bottom = std::max(seen.y, view.y);
        // A node from 0 to 100 in a view from 60 to 200 keeps 60 to 100, with its middle at 80.
        // Without an overlap the width turns negative, which the Fingertip test below sorts out.
        seen = { left, bottom, std::min(seen.right(), view.right()) - left, std::min(seen.top(), view.top()) - bottom };
    };
    cut({ {}, windowSize() });
    for (Node* around = node->getParent(); around; around = around->getParent()) {
        if (auto* list = as<QVClippedLayer>(around); list && list->getClipToBounds())
            cut(list->getViewRect());
    }
    constexpr float Fingertip = 8;
    return seen.width >= Fingertip && seen.height >= Fingertip ? std::optional(seen.centre()) : std::nullopt;
}

void Sight::note(Node* node)
{
    auto add = [](std::vector<Thing>& things, Node* thing) {
        if (auto place = placeInView(thing))
            things.push_back({ thing, *place });
    };
    if (auto* item = as<MenuItem>(node)) {
        auto* menu = as<Menu>(item->getParent());
        if (menu && menu->isEnabled() && item->isEnabled())
            add(buttons, item);
    } else if (auto* area = as<PressArea>(node)) {
        // The parent is noted in place of the area, so searches by class find the sprite that
        // carries the area.
        if (area->isEnabled())
            add(buttons, area->getParent());
    } else if (as<QVClippedLayer>(node)) {
        add(lists, node);
    } else if (!as<Layer>(node) && !node->listeners().empty()) {
        add(creatures, node);
    }
}

MainMenuLayer* Sight::hub() const
{
    auto* hub = as<MainMenuLayer>(screen);
    return hub || !screen ? hub : hubOfTab(screen);
}

bool Sight::isFreeHub() const
{
    auto* menu = hub();
    if (!menu || menu->getDidLock() || !menu->isLayerTouchEnable() || menu->bottomBar()->isLocked())
        return false;
    auto liesInTopBar = [&](const Thing& button) {
        Node* node = button.node;
        while (node && node != menu->topBar())
            node = node->getParent();
        return node != nullptr;
    };
    // Without an open tab, a button of the top bar must be within view, which it is not while the
    // bar is still outside the window.
    return menu->tabScreen() || std::ranges::any_of(buttons, liesInTopBar);
}

void Sight::visit(Node* node, const std::function<void(Node*)>& visitor)
{
    if (!node || !node->isVisible())
        return;
    // Parents come before children and the back before the front, which is why find takes the last
    // match.
    visitor(node);
    for (auto& child : node->children())
        visit(child, visitor);
}

const std::string& Sight::className(const Node* node)
{
    // The names are kept for the whole run, and the references handed out stay good, as an
    // unordered_map does not move its entries when it grows.
    static std::unordered_map<std::type_index, std::string> names { { typeid(void), "nothing" } };
    std::type_index type = node ? typeid(*node) : typeid(void);
    std::string& name = names[type];
    if (name.empty()) {
        // The text comes from malloc, so it must go back through free once it is copied.
        char* text = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
        name = text;
        std::free(text);
    }
    return name;
}

void Sight::noteScreens(std::set<std::string>& classes)
{
    visit(Loop::shared().scene(), [&](Node* node) {
        // Names with a namespace are left out, so a plain stage::Layer is not listed.
        if (as<Layer>(node) && className(node).find("::") == std::string::npos)
            classes.insert(className(node));
    });
}
