/*
 * Keeps the pressed and enabled state of items and shows it through child nodes, whose size also
 * sets the touch area. Overrides call MenuItem first where the picture depends on the flags it
 * sets. ToggleItem is the exception in activate(): it changes its state before the base calls
 * back.
 */
#include "stage/nodes/MenuItem.h"

namespace stage {

bool MenuItem::init(Callback callback)
{
    m_callback = std::move(callback);
    return Node::init();
}

void MenuItem::activate()
{
    if (!m_enabled)
        return;
    // The call may set another callback.
    Callback callback = m_callback;
    callback(this);
}

bool PictureItem::init(Node* normal, Node* selected, Node* disabled, Callback callback)
{
    if (!normal || !MenuItem::init(std::move(callback)))
        return false;
    setNormalImage(normal);
    setSelectedImage(selected);
    setDisabledImage(disabled);
    return true;
}

void PictureItem::replace(Ref<Node>& image, Node* with)
{
    if (image == with)
        return;
    if (image)
        image->removeFromParent();
    image = with;
    if (with) {
        // Its box lies on the item's, and it still grows and shrinks around its own pivot.
        with->setIgnoresAnchor(true);
        with->setPosition({});
        addChild(with);
    }
    showImage();
}

void PictureItem::setNormalImage(Node* image)
{
    // showImage() falls back on the normal image, so null leaves the old one in place.
    if (!image)
        return;
    replace(m_normal, image);
    // Runs for the same image too, so setting it again takes up a size that has changed since.
    setContentSize(image->getContentSize());
}

void PictureItem::setSelectedImage(Node* image) { replace(m_held, image); }
void PictureItem::setDisabledImage(Node* image) { replace(m_disabled, image); }

void PictureItem::showImage()
{
    // Disabled comes before pressed. A disabled item without a disabled image still shows the
    // pressed one while selected, and otherwise the normal one.
    Node* shown = !isEnabled() && m_disabled ? m_disabled : isSelected() && m_held ? m_held : m_normal;
    for (Node* image : { m_normal.get(), m_held.get(), m_disabled.get() }) {
        if (image)
            image->setVisible(image == shown);
    }
}

void PictureItem::selected()
{
    MenuItem::selected();
    showImage();
}

void PictureItem::unselected()
{
    MenuItem::unselected();
    showImage();
}

void PictureItem::setEnabled(bool on)
{
    MenuItem::setEnabled(on);
    showImage();
}

bool LabelItem::init(Label* label, Callback callback)
{
    if (!label || !MenuItem::init(std::move(callback)))
        return false;
    m_label = label;
    label->setIgnoresAnchor(true);
    label->setPosition({});
    addChild(label);
    setContentSize(label->getContentSize());
    return true;
}

void LabelItem::setString(std::string_view text)
{
    m_label->setString(text);
    // The touch area is a copy of the label's size and has to be renewed with each text.
    setContentSize(m_label->getContentSize());
}

bool ToggleItem::init(const std::vector<MenuItem*>& states, Callback callback)
{
    if (!MenuItem::init(std::move(callback)))
        return false;
    // Nulls are left out and take no index: of a, null and b, b gets index 1.
    for (auto* state : states) {
        if (state) {
            m_states.push_back(state);
            addChild(state);
        }
    }
    // Without states 0 is out of range, and the call changes nothing.
    setSelectedIndex(0);
    return true;
}

MenuItem* ToggleItem::getSelectedItem() const { return m_states.empty() ? nullptr : m_states[m_index].get(); }

void ToggleItem::setSelectedIndex(int index)
{
    if (index < 0 || index >= int(m_states.size()))
        return;
    m_index = index;
    MenuItem* shown = m_states[index];
    setContentSize(shown->getContentSize());
    // The size must be set before this, since the centre is taken from it. A state with its anchor
    // in the middle then covers the item exactly.
    shown->setPosition(storedSize().centre());
    for (auto& state : m_states)
        state->setVisible(state == shown);
}

void ToggleItem::selected()
{
    MenuItem::selected();
    if (auto* item = getSelectedItem())
        item->selected();
}

void ToggleItem::unselected()
{
    MenuItem::unselected();
    if (auto* item = getSelectedItem())
        item->unselected();
}

void ToggleItem::activate()
{
    // The callback already reads the new index. After the last of three states, (2 + 1) % 3 leads
    // back to 0. A disabled item keeps its state.
    if (isEnabled() && !m_states.empty())
        setSelectedIndex((m_index + 1) % int(m_states.size()));
    MenuItem::activate();
}

void ToggleItem::setEnabled(bool on)
{
    MenuItem::setEnabled(on);
    // Hidden states are told as well, so that a later switch does not bring up one that still
    // looks enabled.
    for (auto& state : m_states)
        state->setEnabled(on);
}

}
