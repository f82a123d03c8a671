#pragma once

#include "kit/popups/Popup.h"
#include "stage/skeleton/SkeletonNode.h"

// A casket jumps in and shows the shells that a win at the first try has paid. It takes no touch and ends by itself.
class ShellBonusLayer : public Popup {
public:
    static constexpr int Tag = 1009;
    enum Code { Shown = 1 };

    static ShellBonusLayer* create(int shells) { return stage::make<ShellBonusLayer>(shells); }
    void init(int shells);

    bool canClose() const override { return false; }

private:
    void showStarted() override;
    void showShellBonusSprite();
    void showActionDone();

    int m_shells = 0;
    stage::Node* m_title = nullptr;
    stage::Node* m_description = nullptr;
    stage::SkeletonNode* m_box = nullptr;
    stage::Node* m_shell = nullptr;
};
