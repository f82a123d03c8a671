#pragma once

#include "stage/nodes/Picture.h"

// A picture with words on it, from its sheet in the language in force. It changes with the language.
class QVLanguageFitSprite : public stage::Picture {
public:
    static QVLanguageFitSprite* createWithPrefixFrameName(std::string_view prefix)
    {
        return stage::make<QVLanguageFitSprite>(prefix);
    }
    bool init(std::string_view prefix);

    const std::string& getPrefix() const { return m_prefix; }

private:
    std::string m_prefix;
};
