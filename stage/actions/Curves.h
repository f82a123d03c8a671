#pragma once

namespace stage {

// Bends the progress of an action. All are exact at 0 and 1.
struct Curve {
    float (*bend)(float progress, float rate);
    float rate = 1;
    float operator()(float progress) const { return bend(progress, rate); }
};

extern const Curve sineIn, sineOut, sineInOut;
extern const Curve exponentialIn, exponentialOut, exponentialInOut;
// Overshoots by about a tenth.
extern const Curve backIn, backOut, backInOut;
// Falls, and bounces three times.
extern const Curve bounceOut;
// Swings around its end, the longer the period the slower.
Curve elasticOut(float period);
// p to the power of the rate; quartic is rate 4.
Curve powerIn(float rate);
Curve powerOut(float rate);
Curve powerInOut(float rate);

}
