#pragma once

#include "framework/core/Property.h"
#include "framework/core/QVLanguageType.h"
#include "kit/ShrinkingItem.h"

// The button of a language, in that language's own words.
class LanguageNodeItem : public ShrinkingItem {
public:
    // The code is the one that its pictures are named with.
    static LanguageNodeItem* create(quorvane::QVLanguageType language, const char* code, stage::Callback pressed)
    {
        return stage::make<LanguageNodeItem>(language, code, std::move(pressed));
    }
    bool init(quorvane::QVLanguageType language, const char* code, stage::Callback pressed);

    // Green and ticked while its language is in force.
    void refresh();

    READ_PROPERTY(quorvane::QVLanguageType, LanguageType, m_language) = quorvane::English;

private:
    stage::Node* m_normal = nullptr;
    stage::Node* m_chosen = nullptr;
};
