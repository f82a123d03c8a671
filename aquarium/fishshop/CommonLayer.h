#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/NoticePopup.h"

enum class CommonLayerType { NotEnoughGold = 1, NoRoomForFish, NoRoomForDecoration };

// The notice that a purchase cannot go on.
class CommonLayer : public NoticePopup {
public:
    static constexpr int Tag = 1005;
    // To win the gold that is missing.
    enum Code { Play };

    static CommonLayer* create(CommonLayerType type) { return stage::make<CommonLayer>(type); }
    void init(CommonLayerType type);

    READ_PROPERTY(CommonLayerType, LayerType, m_type) = CommonLayerType::NotEnoughGold;

private:
    void show(stage::Node* trouble, const char* clownsMood);
    void addButton(std::string_view textId, stage::Callback pressed);

    quorvane::Resources m_resources { "AlertLayer/CommonLayer.plist" };
};
