/*
 * Finds unreadable texts by comparing each look at the scene with the one before. The look walks
 * the tree and gathers the visible texts into a page, along with the rectangles of the pictures in
 * drawing order. Texts that have rested long enough are judged alone and then in pairs, and each
 * new finding is kept once. The page then becomes the past for the next look, so a first look can
 * find nothing.
 */
#include "tools/gallery/Proofreader.h"

#include "framework/widgets/Placing.h"
#include "framework/widgets/QVClippedLayer.h"
#include "kit/popups/QVAlertLayer.h"
#include "stage/base/Text.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

#include <algorithm>
#include <cmath>

using namespace quorvane;
using namespace stage;

namespace gallery {

// In authored pixels.
static constexpr float ReadingSize = 22;
static constexpr double StandsStill = 0.75;
// A button that breathes moves what is on it by less.
static constexpr float Sway = 12;
static constexpr float Slack = 2;
// About half of full opacity. A fainter text is left off the page, so its rest begins anew when it
// comes back.
static constexpr uint8_t Faint = 128;

// What the node says and the size of its letters in points, if it is a text. The packer draws a digit an em high, and
// the words of a picture 1.3 ems.
static std::pair<std::string, float> wordsOf(const Node* node)
{
    float height = node->storedSize().height;
    if (auto* label = dynamic_cast<const Label*>(node))
        return { label->getString(), label->getFontSize() };
    if (auto* digits = dynamic_cast<const QVLabelSpriteFrame*>(node))
        return { digits->getString(), height - 1_px };
    // A word picture 27 pixels high gives (27 - 1) / 1.3 = 20.
    if (auto* wording = dynamic_cast<const QVLanguageFitSprite*>(node))
        return { wording->getPrefix(), (height - 1_px) / 1.3f };
    // Empty words mean that this is no text, and the caller goes on to the children.
    return {};
}

// The surroundings are passed by value, so what a node sets in them holds for its subtree and not
// for its siblings.
void Proofreader::read(const Node* node, Around around, Page& page)
{
    if (!node->isVisible())
        return;
    if (dynamic_cast<const QVAlertLayer*>(node))
        around.popup = node;
    if (dynamic_cast<const MenuItem*>(node))
        around.button = node;
    if (auto* list = dynamic_cast<const QVClippedLayer*>(node)) {
        around.view = list->getViewRect();
        around.inList = true;
    }
    auto [words, em] = wordsOf(node);
    if (words.empty()) {
        // Children with a negative z are drawn behind their parent, so they are read before it.
        // This needs the children sorted by z. A wrong order here would spoil the depths that tell
        // which picture hides a text.
        auto front = std::ranges::find_if(node->children(), [](auto& child) { return child->getZ() >= 0; });
        std::for_each(node->children().begin(), front, [&](auto& child) { read(child, around, page); });
        if (dynamic_cast<const Picture*>(node) || dynamic_cast<const StretchPicture*>(node))
            m_pictures.push_back(node->toWorld()(node->bounds()));
        std::for_each(front, node->children().end(), [&](auto& child) { read(child, around, page); });
        return;
    }
    Transform place = node->toWorld();
    Rect box = place(node->bounds());
    std::ranges::replace(words, '\n', ' ');
    // A text whose centre is out of view counts as scrolled away. The length of (c, d) is the
    // upright scale, also for a turned text: letters of 30 pixels at scale 0.5 count as 15.
    if (node->shownOpacity() >= Faint && box.width > Slack && around.view.contains(box.centre()))
        page[node] = { words, box, em * std::hypot(place.c, place.d) / 1_px, around.popup, around.button, around.inList,
            m_pictures.size() };
}

void Proofreader::look()
{
    auto& loop = Loop::shared();
    Page page;
    m_pictures.clear();
    if (loop.scene())
        read(loop.scene(), { .view = { {}, windowSize() } }, page);

    std::vector<const Writing*> still;
    for (auto& [node, writing] : page) {
        writing.since = loop.time();
        auto before = m_page.find(node);
        if (before == m_page.end())
            continue;
        // Measured from where the text came to rest, not from the last look, so that a slow drift
        // adds up. A text that moves 5 a look still rests at 5 and 10, but at 15 its rest starts
        // again.
        Point moved = writing.box.centre() - before->second.first.centre();
        if (std::hypot(moved.x, moved.y) < Sway) {
            writing.since = before->second.since;
            writing.first = before->second.first;
            // A text that swells and shrinks is judged by its largest size since it came to rest.
            writing.em = std::max(writing.em, before->second.em);
        }
        if (loop.time() - writing.since >= StandsStill)
            still.push_back(&writing);
    }
    for (size_t i = 0; i < still.size(); ++i) {
        judge(*still[i]);
        for (size_t k = 0; k < i; ++k)
            judge(*still[k], *still[i]);
    }
    m_page = std::move(page);
}

void Proofreader::judge(const Writing& writing)
{
    const Rect& box = writing.box;
    // 21.6 rounds to 22 and passes, 21.4 is named.
    if (std::round(writing.em) < ReadingSize)
        name(format("only %.0f pixels", writing.em), writing.words);
    auto [width, height] = windowSize();
    // In a list a text may be cut off above and below, but not at the sides.
    bool overEnds = !writing.inList && (box.y < -2 * Slack || box.top() > height + 2 * Slack);
    if (box.x < -Slack || box.right() > width + Slack || overEnds)
        name("over the window's edge", writing.words);
    Rect button = writing.button ? writing.button->toWorld()(writing.button->bounds()) : Rect {};
    if (button.contains(box.centre()) && box.width > button.width + Slack)
        name("wider than its button", writing.words);
}

void Proofreader::judge(const Writing& one, const Writing& other)
{
    // The room above and below the letters may be shared.
    auto ink = [](const Writing& writing) {
        // Letters of 30 pixels lose 6 at the top and 6 at the bottom.
        float room = writing.em * 1_px / 5;
        return Rect(writing.box.x, writing.box.y + room, writing.box.width, writing.box.height - 2 * room);
    };
    Rect common = ink(one).cut(ink(other));
    // Texts of different popups may overlap, and so may equal words. Otherwise the overlap has to
    // be more than 4 wide and more than 2 high to count.
    if (one.popup != other.popup || one.words == other.words || common.width <= 2 * Slack || common.height <= Slack)
        return;
    // A bar or a panel between the two hides the one behind.
    auto [behind, before] = std::minmax(one.depth, other.depth);
    auto hides = [&](const Rect& picture) { return picture.contains(common.centre()); };
    // With depths 3 and 7, the pictures 3 to 6 lie between the two. The words are put in order, so
    // that a pair gives the same line whichever is read first.
    if (std::none_of(m_pictures.begin() + long(behind), m_pictures.begin() + long(before), hides))
        name("over one another", std::min(one.words, other.words) + " | " + std::max(one.words, other.words));
}

void Proofreader::name(const std::string& fault, const std::string& words)
{
    // The set is not emptied when the findings are taken, so a fault that persists is not told
    // again.
    if (auto [finding, isNew] = m_named.insert(fault + ": " + words); isNew)
        m_findings.push_back(*finding);
}

}
