#pragma once

#include "framework/core/QVLanguageHelper.h"
#include "stage/base/Geometry.h"

#include <optional>
#include <string>

namespace quorvane {

// A value that is authored for each language that needs its own. English stands in for the others.
template <class T> class QVLanguageFit {
public:
    void set(const T& value, QVLanguageType language)
    {
        if (language == QVLanguageHelper::getCurrentLanguage())
            m_own = value;
        if (language == English)
            m_english = value;
    }
    const T& get() const { return m_own ? *m_own : m_english; }

private:
    std::optional<T> m_own;
    T m_english {};
};

using QVLanguageFitPoint = QVLanguageFit<stage::Point>;
using QVLanguageFitSize = QVLanguageFit<stage::Size>;
using QVLanguageFitRect = QVLanguageFit<stage::Rect>;
using QVLanguageFitNumber = QVLanguageFit<double>;
using QVLanguageFitString = QVLanguageFit<std::string>;

// The frame with a picture's words in the language in force: "PenguinUnlockLayer/title" gives
// "PenguinUnlockLayer/title_De.png", or the English one when there is none. Its sheet must be loaded.
std::string frameFitLanguage(std::string_view prefix);

}
