/*
 * Builds a numbered plate as a button; the id is both drawn on it and set as its tag, where a
 * press handler can read it.
 */
#include "editor/EditLevelPointsSprite.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

bool EditLevelPointsSprite::init(Callback pressed, int id)
{
    auto plate = picture("LevelPoints/levelPoint.png");
    if (!plate || !PictureItem::init(plate, nullptr, nullptr, std::move(pressed)))
        return false;
    m_id = id;
    setTag(id);
    digits(std::to_string(id), "LevelPoints/level").fit(getContentSize().width - 4).on(this).centred();
    return true;
}
