/*
 * Opens a screen's popups with its delegate attached, and sends each report to the first row whose
 * class test fits.
 */
#include "kit/popups/Popups.h"

#include <algorithm>

using namespace stage;

Node* Popups::find(Test fits) const
{
    auto& children = m_host->children();
    // Searched from the back, where the topmost child is.
    auto found = std::find_if(children.rbegin(), children.rend(), fits);
    return found == children.rend() ? nullptr : found->get();
}

void Popups::present(QVAlertLayer* popup)
{
    if (!popup)
        return;
    // Set first, because a popup shown without animation can report inside showInNode().
    popup->setDelegate(m_delegate);
    popup->showInNode(m_host);
}

void Popups::route(Report report, QVAlertLayer* layer, int code)
{
    auto row = std::ranges::find_if(m_rows, [=](const AnyRow& row) { return row.fits(layer); });
    if (row != m_rows.end())
        row->follow(report, layer, code);
}

bool Popups::back(Layer* layer)
{
    if (layer)
        layer->onBackKey();
    return layer;
}
