#pragma once

#include "stage/base/Callback.h"
#include "stage/nodes/Label.h"

#include <vector>

namespace stage {

// Something to press. Its menu tells it `selected` when a finger comes onto it, `unselected` when the finger leaves or
// lifts, and after a lift `activate`. Its own size is its touch area.
class MenuItem : public Node {
public:
    static MenuItem* create(Callback callback) { return make<MenuItem>(std::move(callback)); }
    MenuItem() { setAnchor({ 0.5f, 0.5f }); }
    bool init(Callback callback);

    virtual void selected() { m_selected = true; }
    virtual void unselected() { m_selected = false; }
    // Calls back with the item; nothing while it is disabled.
    virtual void activate();

    bool isSelected() const { return m_selected; }
    bool isEnabled() const { return m_enabled; }
    virtual void setEnabled(bool on) { m_enabled = on; }

private:
    Callback m_callback;
    bool m_enabled = true;
    bool m_selected = false;
};

// A button of up to three images, any node each. It has the size of its normal image. Without a selected image the
// normal one stays; disabled with a disabled image shows only that one.
class PictureItem : public MenuItem {
public:
    static PictureItem* create(Node* normal, Node* selected, Node* disabled, Callback callback)
    {
        return make<PictureItem>(normal, selected, disabled, std::move(callback));
    }
    static PictureItem* create(Node* normal, Callback callback)
    {
        return create(normal, nullptr, nullptr, std::move(callback));
    }
    bool init(Node* normal, Node* selected, Node* disabled, Callback callback);

    Node* getNormalImage() const { return m_normal; }
    Node* getSelectedImage() const { return m_held; }
    void setNormalImage(Node* image);
    void setSelectedImage(Node* image);
    void setDisabledImage(Node* image);

    void selected() override;
    void unselected() override;
    void setEnabled(bool on) override;

private:
    void replace(Ref<Node>& image, Node* with);
    void showImage();

    Ref<Node> m_normal;
    Ref<Node> m_held;
    Ref<Node> m_disabled;
};

// A text to press, as large as the text.
class LabelItem : public MenuItem {
public:
    static LabelItem* create(Label* label, Callback callback) { return make<LabelItem>(label, std::move(callback)); }
    bool init(Label* label, Callback callback);

    void setString(std::string_view text);

private:
    Ref<Label> m_label;
};

// Shows one of several items. A press moves on to the next one, then calls back.
class ToggleItem : public MenuItem {
public:
    static ToggleItem* create(const std::vector<MenuItem*>& states, Callback callback)
    {
        return make<ToggleItem>(states, std::move(callback));
    }
    bool init(const std::vector<MenuItem*>& states, Callback callback);

    int getSelectedIndex() const { return m_index; }
    void setSelectedIndex(int index);
    // Null while there are no states.
    MenuItem* getSelectedItem() const;

    void selected() override;
    void unselected() override;
    void activate() override;
    void setEnabled(bool on) override;

private:
    std::vector<Ref<MenuItem>> m_states;
    int m_index = 0;
};

}
