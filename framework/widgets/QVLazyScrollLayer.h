#pragma once

#include "framework/widgets/QVScrollLayer.h"

#include <map>

// A long map of screen-high pictures, stacked from the bottom up, of which only a few are loaded at a time.
class QVLazyScrollLayer : public quorvane::QVScrollLayer {
public:
    // The picture to begin with; file names from the lowest.
    static QVLazyScrollLayer* create(
        int start, stage::Size view, stage::Size content, const std::vector<std::string>& names)
    {
        return stage::make<QVLazyScrollLayer>(start, view, content, names);
    }
    using QVScrollLayer::init;
    virtual bool init(int start, stage::Size view, stage::Size content, const std::vector<std::string>& names);

    // Of the lowest and the highest picture loaded; 0 and -1 while there is none.
    virtual int getLowIndex() const { return m_low; }
    virtual int getHighIndex() const { return m_high; }
    bool checkAtIndexRange(int index) const { return index < 0 || (index >= m_low && index <= m_high); }
    // As far as the loaded pictures reach.
    void moveForSmallOffset(float way);

    // The next pictures above or below. Those that are far away then are let go.
    void loadNextThree();
    void loadPreThree();

private:
    Range range(const Axis& axis) const override;
    void showPictures(int low, int high);
    bool isInView(int index) const;

    std::vector<std::string> m_names;
    std::map<int, stage::Ref<stage::Node>> m_pictures;
    int m_low = 0;
    int m_high = -1;
};
