#pragma once

#include "stage/nodes/Picture.h"

#include <vector>

namespace stage {

// A picture seen through water: where it is touched, waves run outwards and bend it for a while.
class RipplePicture : public Picture {
public:
    // The surface is a grid of about this cell size. Null when the image is missing.
    static RipplePicture* create(std::string_view file, float cell = 8) { return make<RipplePicture>(file, cell); }
    bool init(std::string_view file, float cell);

    // Presses the surface down around a point of the own space: by the full depth there, by nothing at the radius.
    void touch(Point place, float depth, float radius);
    // While off, the surface stands still as it is.
    void setRippling(bool on) { setTicking(on); }

    void draw(Canvas& canvas, const Paint& paint) override;

protected:
    void tick(float seconds) override;
    // Cells of the grid, and the surface at one of their corners, counted from the lower left.
    int columns() const { return m_columns; }
    int rows() const { return m_rows; }
    float heightAt(int column, int row) const { return m_heights[at(column, row)]; }

private:
    void step();
    size_t at(int column, int row) const { return size_t(row) * (m_columns + 1) + column; }
    // How far the slope shifts the picture at a grid point.
    Point shift(int column, int row) const;
    Point textureAt(int column, int row) const;

    int m_columns = 0;
    int m_rows = 0;
    // Of every grid point; the outermost ones never move.
    std::vector<float> m_heights;
    std::vector<float> m_speeds;
    float m_time = 0;
    bool m_calm = true;
};

}
