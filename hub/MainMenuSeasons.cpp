// The hub's side of the collection, the Ocean Pass and the Penguin.

#include "hub/MainMenuLayer.h"

#include "events/collection/CollectionBonusLayer.h"
#include "events/collection/CollectionLayer.h"
#include "events/oceanpass/OceanPassLayer.h"
#include "events/oceanpass/OceanPassUnlockLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "events/penguin/PenguinUnlockLayer.h"

using namespace stage;

// Gives the season popups their handlers. Dismissing an unlock layer opens the layer that it
// announces and does not call goOn itself; the chain moves on from the dismissal of that second
// layer, so a change to one of the two must keep the other in mind.
void MainMenuLayer::addSeasonRows()
{
    m_popups.on<CollectionLayer>({
        .pressed =
            [this](auto* collection, int) {
                collection->layerIsLock();
                lockAndPlayGame();
            },
        // However it was opened: a later step of the chain may be waiting for its place.
        .dismissed = [this](auto*) { m_chain.goOn(); },
    });
    m_popups.on<CollectionBonusLayer>({ .pressed = [this](auto*, int) { m_top->startNewCollectionAction(); } });

    m_popups.on<OceanPassUnlockLayer>(
        { .dismissed = [this](auto*) { m_chain.openSoon([this] { showOceanPassLayer(true); }); } });
    m_popups.on<OceanPassLayer>({ .dismissed = [this](auto* pass) {
        m_top->refreshOceanPassView();
        // A pass that did not display itself automatically still refreshes the top view, but
        // leaves the chain alone.
        if (pass->getIsAutoForceDisplay())
            m_chain.goOn();
    } });

    m_popups.on<PenguinUnlockLayer>(
        { .dismissed = [this](auto*) { m_chain.openSoon([this] { showPenguinLayer(true); }); } });
    m_popups.on<PenguinLayer>({
        .pressed = [this](auto*, int) { playGame(); },
        .dismissed =
            [this](auto* board) {
                m_top->refreshPenguinView();
                if (board->getIsAutoDisplay())
                    m_chain.goOn();
            },
    });
}

// The entry chain waits for each of these two.

void MainMenuLayer::mainTopLayerDelegate_showBonusLayer(CollectionBonusType type, int amount, Point from, int multiple)
{
    // The icon is hidden only when the layer did open; otherwise it stays in place.
    if (open<CollectionBonusLayer>(type, amount, from, multiple))
        m_top->hiddenCollectionBonusIconSprite();
    // Asked after the attempt to open, so that a popup that is up holds the chain, and an attempt
    // that opened nothing lets it go on.
    m_chain.goOnUnlessPopup();
}

void MainMenuLayer::mainTopLayerDelegate_showOceanPassLayer()
{
    showOceanPassLayer(true);
    m_chain.goOnUnlessPopup();
}
