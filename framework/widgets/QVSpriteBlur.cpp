/*
 * Blurs pictures with a fragment program, either live as a node or once into a texture. init()
 * ties a picture to the shared program and its values; drawn() renders such a picture into a
 * RenderTexture, which can itself be blurred again for a stronger effect.
 */
#include "framework/widgets/QVSpriteBlur.h"

#include "stage/files/Files.h"

using namespace stage;

namespace quorvane {

static constexpr char Fragments[] = "Shaders/example_Blur.fsh";
// Of every pass after the first.
static constexpr float FurtherRadius = 8, FurtherSamples = 8;

static Program* program()
{
    static Ref<Program> program;
    // Made once and kept for all blurs; while the file cannot be read, the next call tries again.
    if (!program) {
        if (auto fragments = Files::shared().read(Fragments))
            program = Program::create(Program::PictureVertices, *fragments);
    }
    return program;
}

bool QVSpriteBlur::init(Frame* frame, float radius, float samples)
{
    if (!program() || !Picture::init(frame))
        return false;
    auto* shading = Shading::create(program());
    auto* texture = frame->texture();
    // The size of the whole texture in pixels, which for a frame on a sheet is the sheet's.
    shading->set("resolution", { float(texture->pixelWidth()), float(texture->pixelHeight()) });
    setShading(shading);
    setBlurRadius(radius);
    setBlurSampleNum(samples);
    return true;
}

QVSpriteBlur* QVSpriteBlur::create(std::string_view file, float radius, float samples)
{
    return make<QVSpriteBlur>(findFrame(file), radius, samples);
}

QVSpriteBlur* QVSpriteBlur::createWithSprite(Picture* picture, float radius, float samples)
{
    // Only the frame is taken over, not the picture's position, scale or opacity.
    return picture ? make<QVSpriteBlur>(picture->getFrame(), radius, samples) : nullptr;
}

void QVSpriteBlur::setBlurRadius(float radius) { getShading()->set("blurRadius", { radius }); }
void QVSpriteBlur::setBlurSampleNum(float samples) { getShading()->set("sampleNum", { samples }); }

static RenderTexture* drawn(Picture* picture)
{
    auto* texture = picture ? RenderTexture::create() : nullptr;
    if (!texture)
        return nullptr;
    // Anchor and position at zero put the picture's lower left corner on the texture's.
    picture->setAnchor({});
    picture->setPosition({});
    picture->visit(texture->begin(), {});
    texture->end();
    return texture;
}

RenderTexture* QVSpriteBlur::QVSpriteBlurerSprite(Picture* picture, float radius, float samples)
{
    return drawn(createWithSprite(picture, radius, samples));
}

RenderTexture* QVSpriteBlur::QVSpriteBlurer(std::string_view file, QVSpriteBlurType type, float radius, float samples)
{
    auto* texture = drawn(create(file, radius, samples));
    // Thrice makes one pass with the caller's radius and samples, then two with the fixed ones. A
    // pass that yields null ends the loop, and null is returned.
    int further = type == QVSpriteBlurType::Twice ? 1 : type == QVSpriteBlurType::Thrice ? 2 : 0;
    for (int i = 0; texture && i < further; ++i)
        texture = QVSpriteBlurerSprite(texture, FurtherRadius, FurtherSamples);
    return texture;
}

}
