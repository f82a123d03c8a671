#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"

// The list of languages. A choice changes every text on the screen at once, and the list stays open.
class LanguageLayer : public Popup {
public:
    static LanguageLayer* create() { return stage::make<LanguageLayer>(); }
    void init();

    // Closes with a click, as the back key does.
    void languageLayerDismiss() { close(); }
    void onBackKey() override { languageLayerDismiss(); }

private:
    quorvane::Resources m_resources { "AlertLayer/LanguageLayer.plist" };
};
