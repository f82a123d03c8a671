/*
 * Gives a menu item an empty node as its face, and scales one chosen part down while it is
 * selected.
 */
#include "kit/ShrinkingItem.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool ShrinkingItem::init(Size size, Callback pressed)
{
    setCascadesOpacity(true);
    return PictureItem::init(put(Node::create()).size(size).cascadingOpacity(), nullptr, nullptr, std::move(pressed));
}

void ShrinkingItem::shrinks(Node* part, float factor)
{
    m_part = part;
    // Read only here: a part that is scaled afterwards still goes back to this value when let go.
    m_scale = part ? part->getScale() : 1;
    m_factor = factor;
}

void ShrinkingItem::selected()
{
    PictureItem::selected();
    if (m_part)
        m_part->setScale(m_scale * m_factor);
}

void ShrinkingItem::unselected()
{
    PictureItem::unselected();
    if (m_part)
        m_part->setScale(m_scale);
}
