/*
 * Picks, out of values authored per resolution, the one for the design in use. Setters compare the
 * given resolution with the one the shared helper reports and ignore values for others; pixel
 * values are first divided by the content scale of their resolution. Callers therefore set the
 * variants and read one result. The helper must know its design before the setters run, because a
 * value that was ignored is not kept for later.
 */
#pragma once

#include "framework/core/QVNumber.h"
#include "framework/core/QVResolutionHelper.h"

#include <string>
#include <type_traits>

namespace quorvane {

// A layout value that is authored once for each resolution, in the pixels of its artwork. It keeps the one for the
// design in use, in points; zero until that one has been set.
template <class T> class QVResValue : public stage::Object {
public:
    // Takes points, as no scale is applied here. If several calls match the design, the last one
    // wins.
    void set(const T& value, QVFitResolutionType fit)
    {
        if (fit == QVResolutionHelper::sharedResolutionHelper()->getFitResolutionType())
            m_value = value;
    }
    void set(const T& value, QVResolutionType type)
    {
        auto fit = QVResolution::getFitResolutionType(type);
        // Asks whether the type can be divided by a float. A std::string cannot, and is kept as it
        // is.
        if constexpr (requires { value / 1.0f; })
            set(value / QVResolution::getFitContentScale(type), fit);
        else
            set(value, fit);
    }
    const T& get() const { return m_value; }

private:
    T m_value {};
};

class QVResPoint : public QVResValue<stage::Point> {
public:
    static QVResPoint* create() { return stage::pooled(new QVResPoint); }
    // With auto both enums are accepted: a QVFitResolutionType goes with points, a
    // QVResolutionType with pixels.
    void setPoint(stage::Point point, auto type) { set(point, type); }
    stage::Point getPoint() const { return get(); }
};

class QVResSize : public QVResValue<stage::Size> {
public:
    static QVResSize* create() { return stage::pooled(new QVResSize); }
    void setSize(stage::Size size, auto type) { set(size, type); }
    stage::Size getSize() const { return get(); }
};

class QVResRect : public QVResValue<stage::Rect> {
public:
    static QVResRect* create() { return stage::pooled(new QVResRect); }
    void setRect(const stage::Rect& rect, auto type) { set(rect, type); }
    stage::Rect getRect() const { return get(); }
};

class QVResString : public QVResValue<std::string> {
public:
    static QVResString* create() { return stage::pooled(new QVResString); }
    void setString(const std::string& text, auto type) { set(text, type); }
    const std::string& getString() const { return get(); }
};

// Ints come out as floats, bools as they are.
class QVResNumber : public stage::Object {
public:
    static QVResNumber* create() { return stage::pooled(new QVResNumber); }
    template <class T> void setNumber(T value, QVFitResolutionType fit)
    {
        if (fit == QVResolutionHelper::sharedResolutionHelper()->getFitResolutionType())
            m_number.setValue(value);
    }
    template <class T> void setNumber(T value, QVResolutionType type)
    {
        auto fit = QVResolution::getFitResolutionType(type);
        // Dividing would turn a bool into a fraction. An int of 45 at a scale of 2 is kept as
        // 22.5, and intValue() then gives 22.
        if constexpr (std::is_same_v<T, bool>)
            setNumber(value, fit);
        else
            setNumber(value / QVResolution::getFitContentScale(type), fit);
    }
    int intValue() const { return m_number.intValue(); }
    float floatValue() const { return m_number.floatValue(); }
    double doubleValue() const { return m_number.doubleValue(); }
    bool boolValue() const { return m_number.boolValue(); }

private:
    QVNumber m_number;
};

// Such a value in one line, as screens are written: for 768 x 1536 and for 768 x 1280, or one for both.
//
//     authored(185, 180)    authored(Point { 59.5f, 285 })
template <class T> T authoredFor(const T& tall, const T& wide)
{
    // Lives on the stack for this call alone, so each call goes by the design at that moment.
    QVResValue<T> value;
    value.set(tall, QVResolutionType::Res768x1536);
    value.set(wide, QVResolutionType::Res768x1280);
    return value.get();
}
// Declared for float, so the ints in authored(185, 180) are converted first; authoredFor would
// deduce int and cut off the fraction that the division leaves.
inline float authored(float tall, float wide) { return authoredFor(tall, wide); }
inline float authored(float both) { return authoredFor(both, both); }
inline stage::Point authored(stage::Point tall, stage::Point wide) { return authoredFor(tall, wide); }
inline stage::Point authored(stage::Point both) { return authoredFor(both, both); }
inline stage::Size authored(stage::Size tall, stage::Size wide) { return authoredFor(tall, wide); }
inline stage::Size authored(stage::Size both) { return authoredFor(both, both); }
inline stage::Rect authored(const stage::Rect& both) { return authoredFor(both, both); }
// In the middle of a line: at(width / 2, height - 44_px)
inline float operator""_px(unsigned long long pixels) { return authored(float(pixels)); }
// Needed beside the other because a literal with a point, such as 1.5_px, is passed only as a long
// double.
inline float operator""_px(long double pixels) { return authored(float(pixels)); }

}
