#pragma once

#include "stage/base/Geometry.h"

#include <atomic>
#include <string_view>

namespace stage {

// The window as the game sees it: the design size shown whole, black bars around it. The frame is the host's surface in
// pixels; it is final before any layout value is read, and later changes only move the bars.
class View {
public:
    static View& shared();

    Size getFrameSize() const { return m_frame; }
    void setFrameSize(Size pixels) { m_frame = pixels; }
    Size getDesignSize() const { return m_design; }
    void setDesignSize(Size points) { m_design = points; }
    // Pixels of a picture per point.
    float getContentScale() const { return m_contentScale; }
    void setContentScale(float scale) { m_contentScale = scale > 0 ? scale : 1; }

    // The design area in pixels of the frame, from its lower left.
    Rect viewport() const;
    float pixelsPerPoint() const;
    // Of the screen, in its own pixels.
    float getDotsPerInch() const { return m_dotsPerInch; }
    void setDotsPerInch(float dots) { m_dotsPerInch = dots; }
    // Host pixels count from the top left.
    Point toPoints(Point pixelFromTopLeft) const;

    // From the code of the device's language, "de" or "de-AT"; 0 for English and everything else. On any thread.
    int deviceLanguage() const { return m_language; }
    void setDeviceLanguage(std::string_view code);

private:
    Size m_frame { 768, 1280 };
    Size m_design { 480, 800 };
    float m_contentScale = 1.6f;
    float m_dotsPerInch = 160;
    std::atomic<int> m_language = 0;
};

inline Size windowSize() { return View::shared().getDesignSize(); }
inline Point windowCentre() { return windowSize().centre(); }

}
