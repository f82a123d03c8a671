#pragma once

#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVLocalizedString.h"
#include "framework/core/QVResValues.h"
#include "framework/widgets/QVLabelSpriteFrame.h"
#include "framework/widgets/QVLanguageFitLabelBMFont.h"
#include "framework/widgets/QVLanguageFitSprite.h"
#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "stage/nodes/Picture.h"
#include "stage/nodes/StretchPicture.h"

// The words that screens are written in: what it is, on which node, and where.
//
//     auto [width, height] = getVisibleSize();
//     picture("PauseLayer/clown.png").on(panel(), 2).at(width / 2, height - 48_px);
//     caption("Pause_Title").scale(0.8f).fit(416_px).on(panel()).at(width / 2, height - 66_px);
//     m_gold = digits("250", "CommonResources/topGoldNum/", -2).on(panel()).at(96_px, 32_px).anchor(0, 0.5f);
//
//     auto green = button("PauseLayer/greenBtn.png", [this] { playAgain(); }).on(menu()).at(width / 2, 112_px);
//     row(5, { picture("PauseLayer/again.png"), caption("Pause_Again", LabelStyle::WhiteOnGreen).fit(208_px) })
//         .on(green).within(0.5f, 0.53f);
//
// A missing picture leaves its line without effect, and a member set from it null.
namespace quorvane {

using LabelStyle = QVLabelStyleType;

template <class T> class Placed {
public:
    Placed(T* node)
        : m_node(node)
    { }
    T* get() const { return m_node; }
    T* operator->() const { return m_node; }
    operator T*() const { return m_node; }
    template <class U>
    requires std::convertible_to<T*, U*>
    operator stage::Ref<U>() const { return m_node; }

    Placed on(stage::Node* parent, int z = 0) const
    {
        if (parent)
            parent->addChild(m_node, z);
        return *this;
    }
    // In the parent's space.
    Placed at(stage::Point place) const
    {
        return with([=](T& node) { node.setPosition(place); });
    }
    Placed at(float x, float y) const { return at(stage::Point { x, y }); }
    // At these fractions of the size of the node that it is on.
    Placed within(float x, float y) const
    {
        return with([=](T& node) {
            stage::Size room = node.getParent() ? node.getParent()->getContentSize() : stage::Size {};
            node.setPosition({ room.width * x, room.height * y });
        });
    }
    Placed centred() const { return within(0.5f, 0.5f); }
    // After place and anchor: in Arabic at the other side of the node that it is on.
    Placed mirrored() const
    {
        if (!QVLanguageHelper::getIsArabic())
            return *this;
        return with([](T& node) {
            float room = node.getParent() ? node.getParent()->getContentSize().width : 0;
            node.setPosition({ room - node.getPosition().x, node.getPosition().y });
            node.setAnchor({ 1 - node.getAnchor().x, node.getAnchor().y });
        });
    }
    Placed anchor(float x, float y) const
    {
        return with([=](T& node) {
            // Layers go by their lower left corner otherwise.
            node.setIgnoresAnchor(false);
            node.setAnchor({ x, y });
        });
    }

    // Degrees, clockwise.
    Placed rotated(float degrees) const
    {
        return with([=](T& node) { node.setRotation(degrees); });
    }
    // A picture that looks the way the language reads. Whatever outlives a change of language says it again then.
    Placed flippedInArabic() const
    {
        return with([](T& node) { node.setFlip(QVLanguageHelper::getIsArabic(), false); });
    }
    // On top of the scale that it has.
    Placed scale(float factor) const
    {
        static_assert(!std::derived_from<T, QVMenuItemNormalSprite>, "Scale its picture: a button let go is 1 again.");
        return with([=](T& node) {
            if constexpr (requires { node.setOriginScale(factor); })
                node.setOriginScale(node.getOriginScale() * factor);
            else
                node.setScale(node.getScaleX() * factor, node.getScaleY() * factor);
        });
    }
    // After its scale: shrinks what would be wider than this on the screen. Each is fitted once.
    Placed fit(float width) const
    {
        return with([&](T& node) {
            float unscaled = width / node.getScaleX(), own = node.getContentSize().width;
            if constexpr (requires { node.setFitMaxWidth(unscaled); })
                node.setFitMaxWidth(unscaled);
            else if (own > unscaled)
                scale(unscaled / own);
        });
    }
    // Wraps a label, its lines centred.
    Placed lines(float width, float spacing = 0) const
    {
        return with([=](T& label) {
            label.setLineWidth(width);
            label.setLineSpacing(spacing);
        });
    }
    Placed size(stage::Size size) const
    {
        return with([=](T& node) { node.setContentSize(size); });
    }
    Placed color(stage::Color color) const
    {
        return with([=](T& node) { node.setColor(color); });
    }
    Placed opacity(uint8_t opacity) const
    {
        return with([=](T& node) { node.setOpacity(opacity); });
    }
    // Hands its opacity, or also its colour, on to what is on it.
    Placed cascadingOpacity() const
    {
        return with([](T& node) { node.setCascadesOpacity(true); });
    }
    Placed cascading() const
    {
        return cascadingOpacity().with([](T& node) { node.setCascadesColor(true); });
    }
    Placed tag(int tag) const
    {
        return with([=](T& node) { node.setTag(tag); });
    }
    // Runs an action on it: picture("sun.png").on(this).run(forever(rotateBy(8, 360)));
    Placed run(const stage::Step& action) const
    {
        return with([&](T& node) { node.run(action); });
    }
    Placed visible(bool on) const
    {
        return with([=](T& node) { node.setVisible(on); });
    }
    Placed hidden() const { return visible(false); }

private:
    template <class F> Placed with(F&& change) const
    {
        if (m_node)
            change(*m_node);
        return *this;
    }
    T* m_node;
};

// The direction of reading: 1 is to the right, and in Arabic it is -1.
inline float onward() { return QVLanguageHelper::getIsArabic() ? -1 : 1; }

// Anything that has no word of its own.
template <class T> Placed<T> put(T* node) { return node; }
template <class T> Placed<T> put(Placed<T> node) { return node; }

inline Placed<stage::Picture> picture(std::string_view name) { return stage::Picture::create(name); }

// A picture that takes any size(): the rectangle in its middle, given from its top left, stretches.
inline Placed<stage::StretchPicture> stretched(std::string_view name, stage::Rect middle)
{
    return stage::StretchPicture::create(name, middle);
}

// A text of the game by its id, in the language in force.
inline Placed<QVLabelBMFont> caption(std::string_view textId, LabelStyle style = LabelStyle::White)
{
    return QVLabelBMFont::createWithBMFontFitLanguage(style, gameText(textId), stage::Align::Centre);
}
// The same for captions that are still there when the player picks another language.
inline Placed<QVLanguageFitLabelBMFont> liveCaption(std::string_view textId, LabelStyle style = LabelStyle::White)
{
    return QVLanguageFitLabelBMFont::createWithBMFontFitLanguage(style, textId);
}
// A picture with words on it, named without its language. It changes with the language as well.
inline Placed<QVLanguageFitSprite> wording(std::string_view name)
{
    return QVLanguageFitSprite::createWithPrefixFrameName(name);
}
// A text as it stands.
inline Placed<QVLabelBMFont> label(std::string_view text, LabelStyle style = LabelStyle::White)
{
    return QVLabelBMFont::createWithBMFontFitLanguage(style, text, stage::Align::Centre);
}
// A number in drawn digits; a gap below 0 lets them overlap. `./gallery sheet Num/0` shows the sets there are.
inline Placed<QVLabelSpriteFrame> digits(std::string_view text, std::string_view set, float gap = 0)
{
    auto* label = QVLabelSpriteFrame::create(text, set);
    label->setCharacterOffset({ gap, 0 });
    return label;
}

// To be placed on a menu. One with an index breathes.
inline Placed<QVMenuItemNormalSprite> button(
    stage::Node* image, stage::Callback pressed, float index = QVMenuItemNormalSprite::Still)
{
    return QVMenuItemNormalSprite::create(image, std::move(pressed), index);
}
inline Placed<QVMenuItemNormalSprite> button(
    std::string_view image, stage::Callback pressed, float index = QVMenuItemNormalSprite::Still)
{
    return button(stage::Picture::create(image), std::move(pressed), index);
}

// A picture that is easy to hit: in the middle of a node so many times its size.
Placed<stage::Node> roomy(std::string_view name, float factor = 1.4f);

// Nodes side by side on one middle line, as one node of their width and the height of the highest.
Placed<stage::Node> row(float gap, const std::vector<stage::Node*>& nodes);

}
