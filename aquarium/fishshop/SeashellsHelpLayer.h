/*
 * Supplies the contents of a help screen through init() and its entrance through the bringIn()
 * override.
 */
#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/HelpLayer.h"

// Win levels, earn shells, buy unique fish.
class SeashellsHelpLayer : public HelpLayer {
public:
    static SeashellsHelpLayer* create() { return stage::make<SeashellsHelpLayer>(); }
    void init();

private:
    void bringIn(const Things& things) override;

    quorvane::Resources m_resources { "AlertLayer/SeashellHelpLayer.plist" };
};
