#pragma once

#include "framework/core/QVLanguageHelper.h"
#include "stage/base/Geometry.h"
#include "stage/base/Object.h"

#include <optional>
#include <string>

namespace quorvane {

// A value that is authored for each language that needs its own. English stands in for the others. Without a value the
// last one is taken back.
template <class T> class QVLanguageFit : public stage::Object {
public:
    void set(const std::optional<T>& value, QVLanguageType language)
    {
        if (language == QVLanguageHelper::getCurrentLanguage())
            m_own = value;
        if (language == English)
            m_english = value;
    }
    T get() const { return m_own ? *m_own : m_english.value_or(T {}); }

private:
    std::optional<T> m_own;
    std::optional<T> m_english;
};

class QVLanguageFitPoint : public QVLanguageFit<stage::Point> {
public:
    static QVLanguageFitPoint* create() { return stage::pooled(new QVLanguageFitPoint); }
    void setPoint(stage::Point point, QVLanguageType language) { set(point, language); }
    stage::Point getPoint() const { return get(); }
};

class QVLanguageFitSize : public QVLanguageFit<stage::Size> {
public:
    static QVLanguageFitSize* create() { return stage::pooled(new QVLanguageFitSize); }
    void setSize(stage::Size size, QVLanguageType language) { set(size, language); }
    stage::Size getSize() const { return get(); }
};

class QVLanguageFitRect : public QVLanguageFit<stage::Rect> {
public:
    static QVLanguageFitRect* create() { return stage::pooled(new QVLanguageFitRect); }
    void setRect(const stage::Rect& rect, QVLanguageType language) { set(rect, language); }
    stage::Rect getRect() const { return get(); }
};

class QVLanguageFitNumber : public QVLanguageFit<double> {
public:
    static QVLanguageFitNumber* create() { return stage::pooled(new QVLanguageFitNumber); }
    void setNumber(double number, QVLanguageType language) { set(number, language); }
    int intValue() const { return int(get()); }
    float floatValue() const { return float(get()); }
    double doubleValue() const { return get(); }
    bool boolValue() const { return get() != 0; }
};

class QVLanguageFitString : public QVLanguageFit<std::string> {
public:
    static QVLanguageFitString* create() { return stage::pooled(new QVLanguageFitString); }
    // The frame with a picture's words: "PenguinUnlockLayer/title" gives "PenguinUnlockLayer/title_De.png", or the
    // English one when there is none. Its sheet must be loaded.
    static QVLanguageFitString* create(std::string_view prefix);
    void setString(const std::optional<std::string>& text, QVLanguageType language) { set(text, language); }
    std::string getString() const { return get(); }
};

}
