/*
 * Plays animations on numbered tracks and draws the skeleton they move. setAnimation and
 * queueAnimation fill the tracks, tick moves their times on and reports what ended, and anything
 * that changes the picture clears m_posed. draw then calls pose, which lays the tracks over the
 * set-up pose in order and works out a transform for each bone. Opaque skeletons go straight to
 * the canvas, while half transparent ones are gathered in a texture first, unless a slot's blend
 * forbids it.
 */
#include "stage/skeleton/SkeletonNode.h"

#include "stage/files/Files.h"
#include "stage/loop/Loop.h"

#include <algorithm>
#include <cmath>

namespace stage {

// Keeps the count of rounds within the range of an int, which ends a little above 2.1e9.
static constexpr double MostRounds = 1e9;

// A curve may overshoot, and a file may say anything.
static uint8_t channel(float value) { return value > 0 ? uint8_t(std::min(value, 255.0f) + 0.5f) : 0; }

SkeletonNode* SkeletonNode::create(std::string_view file, std::string_view atlas, float scale)
{
    return create(SkeletonData::create(file, SkeletonAtlas::create(atlas), scale));
}

bool SkeletonNode::init(SkeletonData* data)
{
    if (!data || !Node::init())
        return false;
    m_data = data;
    m_pose = data->setUpPose();
    // Sized once here; pose writes to it by index.
    m_bones.resize(m_pose.bones.size());
    setTicking(true);
    return true;
}

SkeletonNode::Track& SkeletonNode::track(int number)
{
    // Numbers skipped on the way get empty tracks: asking for 3 first makes tracks 0 to 3. tick
    // and pose pass over those with nothing to play.
    if (number >= int(m_tracks.size()))
        m_tracks.resize(size_t(number) + 1);
    return m_tracks[size_t(std::max(number, 0))];
}

float SkeletonNode::setAnimation(std::string_view name, bool loop, int number)
{
    // An unknown name leaves the track playing as it was, and its queue too.
    const SkeletonAnimation* animation = m_data->find(name);
    if (!animation) {
        Files::shared().missing("animation " + std::string(name));
        return 0;
    }
    Track& track = this->track(number);
    track.queue.clear();
    start(track, { animation, loop });
    // Makes tick leave this track alone for the rest of the frame, or its first pose would be
    // skipped.
    track.startFrame = Loop::shared().frameNumber();
    return animation->length;
}

void SkeletonNode::queueAnimation(std::string_view name, bool loop, int number)
{
    // With nothing to wait for it starts at once. Otherwise advance takes it from the queue when
    // the present animation ends, or at the end of a round if that one loops.
    if (track(number).playing.empty())
        setAnimation(name, loop, number);
    else if (const SkeletonAnimation* animation = m_data->find(name))
        track(number).queue.push_back({ animation, loop });
}

void SkeletonNode::setCrossFade(std::string_view from, std::string_view to, float seconds)
{
    const SkeletonAnimation *first = m_data->find(from), *second = m_data->find(to);
    if (!first || !second)
        return;
    // One entry for each pair, so a later call replaces the earlier time.
    std::erase_if(m_crossFades, [=](const CrossFade& fade) { return fade.from == first && fade.to == second; });
    m_crossFades.push_back({ first, second, seconds });
}

void SkeletonNode::start(Track& track, Playing next)
{
    // The fade is chosen by the latest animation on the track and the new one. With a fade the old
    // ones stay below and go on playing; without one they are dropped at once.
    for (const CrossFade& fade : m_crossFades) {
        if (!track.playing.empty() && fade.from == track.playing.back().animation && fade.to == next.animation)
            next.fadeLength = fade.seconds;
    }
    if (next.fadeLength <= 0)
        track.playing.clear();
    track.playing.push_back(next);
    m_posed = false;
}

void SkeletonNode::tick(float seconds)
{
    // Names are gathered first and told after the loop, because a call that starts an animation
    // could alter m_tracks while it is being walked through.
    std::vector<std::string_view> ended;
    for (Track& track : m_tracks) {
        // What was started in this frame shows its first pose now.
        if (!track.playing.empty() && track.startFrame != Loop::shared().frameNumber())
            advance(track, seconds, ended);
    }
    for (std::string_view name : ended) {
        // The call may change the tracks, and set another one.
        if (auto tell = m_ended)
            tell(name);
    }
}

void SkeletonNode::advance(Track& track, double seconds, std::vector<std::string_view>& ended)
{
    // Animations that are fading out move on as well, not just the latest.
    for (Playing& playing : track.playing) {
        playing.time += seconds;
        playing.fadeTime += float(seconds);
    }
    m_posed = false;

    for (;;) {
        Playing& present = track.playing.back();
        double length = present.animation->length;
        bool loops = present.loop && length > 0;
        // Rounds finished so far: a loop of 2 seconds has 2 at 5 seconds, while an animation
        // played once has 0 or 1. Several rounds passed in one tick are reported as one end.
        int rounds = loops ? int(std::min(present.time / length, MostRounds)) : present.time >= length;
        bool ends = rounds > present.rounds;
        present.rounds = rounds;
        if (ends && m_ended)
            ended.push_back(present.animation->name);
        // An animation that was played once and rests gives way at any time.
        if (track.queue.empty() || !(ends || (rounds && !loops)))
            break;
        // Copied before the queue changes. From start onwards present must not be used, as its
        // place in the list may be gone.
        Playing next = track.queue.front();
        track.queue.erase(track.queue.begin());
        // Time left over passes to the next one: ending at 2 with the time at 2.3 starts it at
        // 0.3. After a long rest the clamp allows it no more than this tick.
        seconds = std::clamp(present.time - length * rounds, 0.0, seconds);
        next.time = seconds;
        next.fadeTime = float(seconds);
        start(track, next);
    }
    const Playing& leading = track.playing.back();
    // Once the latest has faded in fully, nothing below it shows any more.
    if (leading.fadeTime >= leading.fadeLength)
        track.playing.erase(track.playing.begin(), track.playing.end() - 1);
}

// A loop wraps, so 5 seconds of a length of 2 show second 1; without one the last moment stays.
// The test for length avoids fmod by zero, which gives no number.
static float moment(double time, double length, bool loop)
{
    return float(loop && length > 0 ? std::fmod(time, length) : std::min(time, length));
}

void SkeletonNode::pose()
{
    m_posed = true;
    m_pose = m_data->setUpPose();
    for (const Track& track : m_tracks) {
        // Kept between calls to reuse their memory. All nodes share them, so no two may pose at
        // the same time.
        static auto &below = *new SkeletonPose, &next = *new SkeletonPose;
        // What the lower tracks left. Each animation fading in is applied to this and not to the
        // mix, so values it has no keys for fade back to the lower tracks.
        if (track.playing.size() > 1)
            below = m_pose;
        for (const Playing& playing : track.playing) {
            float time = moment(playing.time, playing.animation->length, playing.loop);
            if (&playing == &track.playing.front()) {
                m_data->apply(*playing.animation, time, m_pose);
                continue;
            }
            next = below;
            m_data->apply(*playing.animation, time, next);
            // The divisor is above zero: start empties the list for anything without a fade, so
            // such an animation is always the first. At 0.1 of 0.4 seconds the share is 0.25.
            m_pose.approach(next, std::min(playing.fadeTime / playing.fadeLength, 1.0f));
        }
    }

    const auto& parents = m_data->parents();
    // One pass is enough because parents come before their children, so a parent's transform is
    // ready when it is needed.
    for (size_t i = 0; i < parents.size(); ++i) {
        auto [x, y, rotation, scaleX, scaleY] = m_pose.bones[i];
        Transform own { scaleX, 0, 0, scaleY, x, y };
        if (rotation != 0) {
            float sine = std::sin(radians(rotation)), cosine = std::cos(radians(rotation));
            // Turns the scaled axes: 90 degrees with scales 2 and 1 give about 0, 2, -1, 0, an x
            // axis of length 2 that points up.
            own = { cosine * scaleX, sine * scaleX, -sine * scaleY, cosine * scaleY, x, y };
        }
        m_bones[i] = parents[i] < 0 ? own : m_bones[parents[i]] * own;
    }
}

void SkeletonNode::draw(Canvas& canvas, const Paint& paint)
{
    if (paint.opacity == 0)
        return;
    if (!m_posed)
        pose();
    // Drawn one by one at half opacity, overlapping pictures would show through each other at the
    // joints.
    if (paint.opacity < 255 && !hasGlow())
        return drawAsOne(canvas, paint);
    // The texture is of use only during a fade, so it is let go here.
    m_whole = nullptr;
    drawPictures(canvas, paint);
}

// Light that adds to what lies behind it cannot be gathered beforehand.
bool SkeletonNode::hasGlow() const
{
    return std::any_of(m_pose.order.begin(), m_pose.order.end(), [this](uint16_t place) {
        return m_data->slots()[place].blend != Blend::Normal && m_pose.slots[place].picture != SkeletonPose::NoPicture;
    });
}

Rect SkeletonNode::area() const
{
    Rect all;
    for (uint16_t place : m_pose.order) {
        if (m_pose.slots[place].picture == SkeletonPose::NoPicture)
            continue;
        const auto& picture = m_data->pictures()[m_pose.slots[place].picture];
        const Transform& bone = m_bones[m_data->slots()[place].bone];
        Point a = picture.place[0], b = picture.place[1], c = picture.place[2];
        // Pictures are parallelograms, so the fourth corner follows from the other three, also
        // after the bone's transform.
        for (Point corner : { a, b, c, b + c - a }) {
            Rect point { bone(corner), {} };
            all = all == Rect {} ? point : all.joined(point);
        }
    }
    return all;
}

void SkeletonNode::drawAsOne(Canvas& canvas, Paint paint)
{
    // Room to move in, so that one texture serves a whole fade.
    static constexpr float Room = 1.25f;
    Rect shown = area();
    Size size = m_whole ? m_whole->getContentSize() : Size {};
    // Made anew only when the skeleton outgrows it. An area of 100 by 80 asks for 127.5 by 102.5,
    // which leaves room for wider poses.
    if (shown.width > size.width || shown.height > size.height)
        m_whole = RenderTexture::create(Size { shown.width + 2, shown.height + 2 } * Room);
    // An empty area asks for no texture, so it may end here too.
    if (!m_whole)
        return;
    // Where the texture's lower left lies in the node's space, with both centres together: an area
    // centred on 50, 40 and a texture centred on 64, 51 give -14, -11. Drawing into it shifts by
    // the opposite, and the transform below shifts back.
    Point corner = shown.centre() - m_whole->getContentSize().centre();
    // White and opaque, since colour and opacity are left to the paint that draws the finished
    // texture; used here as well they would count twice.
    drawPictures(m_whole->begin(), { { 1, 0, 0, 1, -corner.x, -corner.y }, nullptr, White, 255 });
    m_whole->end();
    paint.transform = paint.transform * Transform { 1, 0, 0, 1, corner.x, corner.y };
    canvas.frame(paint, *m_whole->getFrame());
}

void SkeletonNode::drawPictures(Canvas& canvas, const Paint& paint) const
{
    const float around[4]
        = { float(paint.color.r), float(paint.color.g), float(paint.color.b), float(paint.opacity) / 255 };
    for (uint16_t place : m_pose.order) {
        const auto& shown = m_pose.slots[place];
        if (shown.picture == SkeletonPose::NoPicture)
            continue;
        const auto& slot = m_data->slots()[place];
        const auto& picture = m_data->pictures()[shown.picture];
        // Tints and opacity are shares of 1, while the paint's colour runs to 255. Curves that
        // overshoot may bring the product below zero.
        float alpha = shown.tint[3] * picture.tint[3] * around[3];
        if (alpha <= 0)
            continue;
        uint8_t color[4];
        // Colours are multiplied by alpha beforehand: full white at an alpha of 0.5 gives 127.5,
        // rounded to 128, the same as the alpha channel.
        for (int i = 0; i < 3; ++i)
            color[i] = channel(shown.tint[i] * picture.tint[i] * around[i] * alpha);
        color[3] = channel(alpha * 255);

        Transform way = paint.transform * m_bones[slot.bone];
        Point corners[4] = { way(picture.place[0]), way(picture.place[1]), way(picture.place[2]) };
        corners[3] = corners[1] + corners[2] - corners[0];
        // Asked for only once the picture is sure to be drawn, as all four vertices have to be
        // filled.
        Vertex* vertex = canvas.quads(picture.page, 1, slot.blend);
        for (int i = 0; i < 4; ++i, ++vertex) {
            Point at = corners[i];
            *vertex = { at.x, at.y, 1, picture.texture[i].x, picture.texture[i].y,
                { color[0], color[1], color[2], color[3] } };
            // Comes after the vertex is written, or the assignment would undo what the lens
            // changes.
            if (paint.lens)
                paint.lens->put(at, *vertex);
        }
    }
}

}
