#pragma once

#include "framework/widgets/QVScrollLayer.h"

#include <map>

// A long map of screen-high pictures, of which only a few are loaded at a time. They are stacked from the bottom up, or
// from the left for the horizontal style.
class QVLazyScrollLayer : public quorvane::QVScrollLayer {
public:
    // The picture to begin with; file names from the lowest.
    static QVLazyScrollLayer* create(
        int start, stage::Size view, stage::Size content, const std::vector<std::string>& names)
    {
        return stage::make<QVLazyScrollLayer>(start, view, content, names);
    }
    void init(int start, stage::Size view, stage::Size content, const std::vector<std::string>& names);

    void setStyle(quorvane::QVScrollLayerStyle style) override;

    // Of the lowest and the highest picture loaded; 0 and -1 while there is none.
    virtual int getLowIndex() const { return m_low; }
    virtual int getHighIndex() const { return m_high; }
    void setIndexRange(float low, float high) { m_low = int(low), m_high = int(high); }
    bool checkAtIndexRange(int index) const { return index < 0 || (index >= m_low && index <= m_high); }
    // The offsets that show the map's low and its high end, until pictures are loaded again.
    void setLHBound(float lowEnd, float highEnd) { m_range = { std::min(highEnd, lowEnd), lowEnd }; }
    // As far as the loaded pictures reach.
    void moveForSmallOffset(float way);
    // A glide stops, and goes on with the speed that it had.
    void startScrollDecelering();
    void stopScrollDecelering() { stopFling(); }

    // The next pictures above or below. Those that are far away then are let go, unless they are in view.
    void loadNextThree();
    void loadPreThree();
    // The map rests under an indicator until one of the two below has been called so many times; then it loads.
    void showLoading(stage::Node* indicator, int loads);
    void loadNextCallBack();
    void loadPreCallBack();
    bool getIsShowLoading() const { return m_showsLoading; }
    void restoreTouch();
    // Before another map takes its place: no finger moves this one ever again.
    void forceReloadMapLayer();

    void onTouchMoved(stage::Touch* touch) override;

private:
    // Along which the pictures lie.
    const Axis& strip() const { return m_axes[getStyle() == quorvane::QVScrollLayerStyle::Horizontal ? 0 : 1]; }
    Range range(const Axis& axis) const override;
    void showPictures(int low, int high);
    void arrange();
    void showLowEnd();
    bool isInView(int index) const;
    bool finishLoad();

    std::vector<std::string> m_names;
    std::map<int, stage::Ref<stage::Node>> m_pictures;
    int m_low = 0;
    int m_high = -1;
    Range m_range {};
    int m_pendingLoads = 0;
    bool m_showsLoading = false;
    bool m_locked = false;
};
