// Blurs a picture: samples on a grid up to blurRadius pixels away, the nearer ones counting more.
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D picture;
// Of the texture, in pixels.
uniform vec2 resolution;
uniform float blurRadius;
// Samples to each side, at most 8.
uniform float sampleNum;
varying vec4 tint;
varying vec2 where;

void main()
{
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int x = -8; x <= 8; x++) {
        for (int y = -8; y <= 8; y++) {
            vec2 way = vec2(float(x), float(y));
            vec2 near = sampleNum + 1.0 - abs(way);
            if (near.x <= 0.0 || near.y <= 0.0)
                continue;
            float weight = near.x * near.y;
            sum += weight * texture2D(picture, where + way / max(sampleNum, 1.0) * blurRadius / resolution);
            weights += weight;
        }
    }
    gl_FragColor = tint * sum / max(weights, 1.0);
}
