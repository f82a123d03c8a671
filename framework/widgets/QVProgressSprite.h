#pragma once

#include "stage/nodes/StretchPicture.h"

// From which edge a bar grows.
enum class QVProgressType { FromLeft, FromRight, FromTop, FromBottom };

// A progress bar, as large as its full picture.
class QVProgressSprite : public stage::Node {
public:
    // The rectangle between the caps is the part that grows, in points from the picture's top left. Without `keepCaps`
    // an empty bar is gone. Null when the frame is missing.
    static QVProgressSprite* create(std::string_view frame, stage::Rect middle, bool keepCaps, QVProgressType type)
    {
        return stage::make<QVProgressSprite>(frame, middle, keepCaps, type);
    }
    bool init(std::string_view frame, stage::Rect middle, bool keepCaps, QVProgressType type);

    // 0 to 1; what is not a number counts as 0.
    void setProgressPercentage(float fraction);
    float getProgressPercentage() const { return m_fraction; }
    // Sizes the bar until the next fraction.
    void setProgressPreferredSize(stage::Size size);
    // Lets a horizontal bar grow from the other edge.
    void setProgressFlipX(bool flipped);

private:
    bool isUpright() const { return m_type == QVProgressType::FromTop || m_type == QVProgressType::FromBottom; }
    void place(stage::Point edge);

    stage::Ref<stage::StretchPicture> m_bar;
    stage::Rect m_middle;
    float m_fraction = 0;
    QVProgressType m_type = QVProgressType::FromLeft;
    bool m_keepsCaps = false;
};
