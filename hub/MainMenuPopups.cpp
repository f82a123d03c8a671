// What follows the reports of the hub's popups: one row for each class.

#include "hub/MainMenuLayer.h"

#include "hub/settings/SettingLayer.h"

using namespace stage;

void MainMenuLayer::addPopupRows()
{
    auto goOn = [this](auto*) { m_chain.goOn(); };

    m_popups.on<SettingLayer>({ .dismissed = goOn });
}
