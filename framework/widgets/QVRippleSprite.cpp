/*
 * Opens the water picture on a grid whose number of corners is checked beforehand, and copies its
 * heights out.
 */
#include "framework/widgets/QVRippleSprite.h"

#include "stage/loop/View.h"

static constexpr char File[] = "GameLayer/GameLayerBG/GameLayerBG1.pvr.ccz";
static constexpr float MostCorners = 65536;

bool QVRippleSprite::init(float step)
{
    auto [width, height] = stage::windowSize();
    // The step is tested first because the next term divides by it.
    return step > 0 && (width / step + 1) * (height / step + 1) <= MostCorners && RipplePicture::init(File, step);
}

QVRipple::QVRippleBuffer* QVRippleSprite::copySurface() const
{
    auto* surface = QVRipple::QVRippleBuffer::create();
    // The picture counts rows from the bottom, the buffer from the top. 2 rows of cells have 3
    // rows of corners, hence the inclusive ends.
    for (int row = rows(); row >= 0; --row) {
        auto& heights = surface->rows.emplace_back();
        for (int column = 0; column <= columns(); ++column)
            heights.push_back(heightAt(column, row));
    }
    return surface;
}
