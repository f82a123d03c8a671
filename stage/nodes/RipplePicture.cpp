/*
 * Bends a picture by a simulated water surface, a grid of heights and speeds laid over it. touch
 * presses heights down and wakes the surface, tick runs it in fixed steps, and draw turns the
 * slopes between heights into shifted texture coordinates while the quads themselves stay in
 * place. Once the waves are too small to matter, step zeroes the grid and sets m_calm; from then
 * on tick does nothing and draw shows the plain picture until the next touch.
 */
#include "stage/nodes/RipplePicture.h"

#include <algorithm>
#include <cmath>

namespace stage {

static constexpr float StepTime = 1 / 60.0f;
// How strongly neighbours pull at each other, and what is left of a wave after a step.
static constexpr float Tension = 0.24f;
static constexpr float Remains = 0.965f;
// Points of shift for a slope of one, and the most there is.
static constexpr float Bending = 0.16f;
static constexpr float FurthestShift = 5;
// Below this nothing moves that could be seen.
static constexpr float Calm = 0.5f;

bool RipplePicture::init(std::string_view file, float cell)
{
    auto* texture = Textures::shared().load(file);
    if (!texture || cell <= 0 || !Picture::init(Ref<Frame>::adopt(new Frame(texture))))
        return false;
    // Cells are widened to fill the size exactly: 100 points at a cell of 8 give 12 columns of
    // 8.33 points, and so 13 grid points a row.
    m_columns = std::max(int(storedSize().width / cell), 1);
    m_rows = std::max(int(storedSize().height / cell), 1);
    m_heights.resize(size_t(m_columns + 1) * (m_rows + 1));
    m_speeds.resize(m_heights.size());
    setRippling(true);
    return true;
}

void RipplePicture::touch(Point place, float depth, float radius)
{
    float width = storedSize().width / m_columns, height = storedSize().height / m_rows;
    // The rim is left out, since it has to stay at 0. The cosine gives a smooth dent: full depth
    // at the centre, half of it at half the radius.
    for (int row = 1; row < m_rows; ++row) {
        for (int column = 1; column < m_columns; ++column) {
            float distance = place.distanceTo({ column * width, row * height });
            if (distance < radius)
                m_heights[at(column, row)] -= depth * (std::cos(radians(180 * distance / radius)) / 2 + 0.5f);
        }
    }
    m_calm = false;
}

void RipplePicture::tick(float seconds)
{
    if (m_calm)
        return;
    // Runs whole steps and keeps the remainder in m_time, so waves spread alike at any frame rate.
    for (m_time += seconds; m_time >= StepTime; m_time -= StepTime)
        step();
}

void RipplePicture::step()
{
    float highest = 0;
    // Speeds come first, from heights that all still belong to the last step; moving heights in
    // this pass would make waves depend on the order of the loop. A lone height of -10 at rest
    // gains 40 * 0.24 * 0.965 = 9.26 of speed.
    for (int row = 1; row < m_rows; ++row) {
        for (int column = 1; column < m_columns; ++column) {
            size_t here = at(column, row);
            float around = m_heights[here - 1] + m_heights[here + 1] + m_heights[here - m_columns - 1]
                + m_heights[here + m_columns + 1];
            m_speeds[here] = (m_speeds[here] + (around - 4 * m_heights[here]) * Tension) * Remains;
        }
    }
    // Speeds count as well, because a wave just passing through zero height is still moving.
    for (size_t i = 0; i < m_heights.size(); ++i) {
        m_heights[i] += m_speeds[i];
        highest = std::max({ highest, std::fabs(m_heights[i]), std::fabs(m_speeds[i]) });
    }
    if (highest >= Calm)
        return;
    std::fill(m_heights.begin(), m_heights.end(), 0);
    std::fill(m_speeds.begin(), m_speeds.end(), 0);
    m_time = 0;
    m_calm = true;
}

Point RipplePicture::shift(int column, int row) const
{
    // Rim points lack neighbours on one side, so the sums below would read outside their row or
    // the grid.
    if (column == 0 || row == 0 || column == m_columns || row == m_rows)
        return {};
    // Slopes over three rows and columns: single points would bend straight lines into steps.
    const float* here = &m_heights[at(column, row)];
    int up = m_columns + 1;
    float right = here[1 - up] + 2 * here[1] + here[1 + up], left = here[-1 - up] + 2 * here[-1] + here[-1 + up];
    float above = here[up - 1] + 2 * here[up] + here[up + 1], below = here[-up - 1] + 2 * here[-up] + here[-up + 1];
    // The weights 1, 2, 1 add up to four, hence the division. If the right side stands 10 higher
    // in all three rows, the slope is 40 and the shift 40 / 4 * 0.16 = 1.6 points.
    auto bend = [](float slope) { return std::clamp(slope / 4 * Bending, -FurthestShift, FurthestShift); };
    return { bend(right - left), bend(above - below) };
}

Point RipplePicture::textureAt(int column, int row) const
{
    Size size = storedSize();
    Point place = Point { size.width * column / m_columns, size.height * row / m_rows } + shift(column, row);
    // Keeps a shifted point from reading beyond the picture's edge. Flipping follows, so it
    // mirrors the shifted place.
    place = { std::clamp(place.x, 0.0f, size.width), std::clamp(place.y, 0.0f, size.height) };
    if (isFlippedX())
        place.x = size.width - place.x;
    if (isFlippedY())
        place.y = size.height - place.y;
    return getFrame()->textureAt(place);
}

void RipplePicture::draw(Canvas& canvas, const Paint& paint)
{
    if (m_calm)
        return Picture::draw(canvas, paint);
    float width = storedSize().width / m_columns, height = storedSize().height / m_rows;
    // Comparing with exact zero is enough: points that no wave has reached still hold exactly 0.
    auto flat
        = [this](int column, int row) { return shift(column, row) == Point {} && shift(column, row + 1) == Point {}; };
    for (int row = 0; row < m_rows; ++row) {
        for (int column = 0; column < m_columns;) {
            // Smooth water goes out in one piece.
            int end = column + 1;
            // The first cell is taken in any case; another joins while all corners along the run
            // are unshifted, as only then do the outer four describe everything between them.
            while (end < m_columns && flat(column, row) && flat(end, row) && flat(end + 1, row))
                ++end;
            canvas.quad(paint, getFrame()->texture(), { column * width, row * height, (end - column) * width, height },
                { textureAt(column, row), textureAt(end, row), textureAt(column, row + 1), textureAt(end, row + 1) },
                getBlend());
            column = end;
        }
    }
}

}
