#include "tools/pack/rigs/Rig.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace pack {

static constexpr float Pi = std::numbers::pi_v<float>;
static constexpr int Overlap = 4; // pixels that a strip reaches under its neighbour, so that no gap opens

static std::vector<float> numbers(const std::string& list)
{
    std::vector<float> values;
    for (const std::string& value : split(list, ","))
        values.push_back(std::strtof(value.c_str(), nullptr));
    return values;
}

// "add pivot=3,4" gives { add: 1, pivot: 3,4 }.
static Words wordsOf(const std::string& text)
{
    Words words;
    for (const std::string& part : split(text, " ")) {
        size_t equals = part.find('=');
        words[part.substr(0, equals)] = equals == std::string::npos ? "1" : part.substr(equals + 1);
    }
    return words;
}

static Point point(const Words& words, const std::string& word, Point missing)
{
    std::vector<float> values = numbers(wordIn(words, word));
    return values.size() == 2 ? Point { values[0], values[1] } : missing;
}

static Point middleOf(const Box& box)
{
    return { float(box.x) + float(box.width) / 2, float(box.y) + float(box.height) / 2 };
}

std::optional<Skeleton> Rig::build(const RigText& text)
{
    Words words = wordsOf(text.head);
    if (std::sscanf(text.head.c_str(), "%fx%f", &m_canvas.width, &m_canvas.height) != 2) {
        m_job.fail(text.where + ": no size after '" + text.name + "'");
        return std::nullopt;
    }
    m_origin = point(words, "origin", m_canvas.centre());
    int root = m_skeleton.addBone("root", -1, {});
    if (words.contains("mirror"))
        m_skeleton.mirror(root);
    m_parts["all"] = { { m_skeleton.addBone("all", root, {}) } };

    bool succeeded = true;
    for (const Line& line : text.lines)
        succeeded = (read(line) || m_job.fail(line.where + ": cannot rig '" + line.text + "'")) && succeeded;
    return succeeded ? std::optional(std::move(m_skeleton)) : std::nullopt;
}

bool Rig::read(const Line& line)
{
    if (size_t equals = line.text.find(" = "); equals != std::string::npos) {
        std::string before = line.text.substr(0, equals);
        std::string name = before.substr(0, before.find(' '));
        return addPart(line, name, wordsOf(before), line.text.substr(equals + 3));
    }
    std::vector<std::string> words = split(line.text, " ");
    if (auto part = m_parts.find(words[0]); part != m_parts.end())
        return !m_animation.empty() && words.size() > 1 && addMove(part->second, words);
    m_animation = words[0];
    m_seconds = words.size() == 2 ? std::strtof(words[1].c_str(), nullptr) : 0;
    // An animation lasts until its last key.
    key(0, Skeleton::Turn, 0, 0);
    key(0, Skeleton::Turn, m_seconds, 0);
    return m_seconds > 0;
}

bool Rig::addPart(const Line& line, const std::string& name, const Words& words, const std::string& recipe)
{
    auto picture = m_drawings.draw({ name, m_canvas, recipe, line.where }, Fine);
    auto carrier = m_parts.find(words.contains("on") ? words.at("on") : "all");
    if (!picture || carrier == m_parts.end())
        return false;
    int parent = carrier->second.bones[0];
    Part part;
    part.hidden = words.contains("hidden") || words.contains("copies");
    if (words.contains("strips") || words.contains("slices")) {
        bool across = words.contains("strips");
        addChain(part, name, parent, *picture, numbers(words.at(across ? "strips" : "slices")), across);
    } else {
        Box ink = inkOf(*picture, { 0, 0, picture->width, picture->height });
        Point middle = middleOf(ink);
        Point pivot = point(words, "pivot", middle);
        int copies = int(numberIn(words, "copies", 1)), shown = m_skeleton.addPicture(picture->cut(ink));
        for (int i = 0; i < copies; i++) {
            part.bones.push_back(m_skeleton.addBone(
                copies > 1 ? name + std::to_string(i) : name, parent, fromParent(parent, inSkeleton(pivot))));
            m_places[part.bones.back()] = inSkeleton(pivot);
            m_skeleton.addSlot({ part.bones.back(), shown, { middle.x - pivot.x, pivot.y - middle.y },
                words.contains("add"), part.hidden });
        }
    }
    m_parts[name] = part;
    return true;
}

// Cuts a picture into pieces that hang on each other. The first one leads; later ones lie below it.
void Rig::addChain(Part& part, const std::string& name, int parent, const Picture& picture,
    const std::vector<float>& cuts, bool across)
{
    std::vector<Box> pieces;
    for (size_t i = 0; i <= cuts.size(); i++) {
        int near = i ? int(cuts[i - 1]) : across ? 0 : picture.height;
        int far = i < cuts.size() ? int(cuts[i]) : across ? picture.width : 0;
        int under = i ? Overlap : 0;
        Box piece = across ? Box { near - under, 0, far - near + under, picture.height }
                           : Box { 0, far, picture.width, near - far + under };
        pieces.push_back(inkOf(picture, piece));
    }
    // A fish turns round the middle of its tail's root, a plant round the middle of its foot.
    Point axis = middleOf(across ? pieces.back() : pieces.front());
    for (size_t i = 0; i < pieces.size(); i++) {
        Point pivot = axis;
        if (i > 0)
            (across ? pivot.x : pivot.y) = cuts[i - 1];
        else
            (across ? pivot.x : pivot.y) = across ? cuts[0] / 2 : float(picture.height);
        parent = m_skeleton.addBone(name + std::to_string(i), parent, fromParent(parent, inSkeleton(pivot)));
        m_places[parent] = inSkeleton(pivot);
        part.bones.push_back(parent);
    }
    part.chain = true;
    for (size_t i = pieces.size(); i-- > 0;) {
        const Box& box = pieces[i];
        Point middle = inSkeleton(middleOf(box));
        Point bone = m_places[part.bones[i]];
        m_skeleton.addSlot(
            { part.bones[i], m_skeleton.addPicture(picture.cut(box)), middle - bone, false, part.hidden });
    }
}

Point Rig::fromParent(int parent, Point place) { return place - m_places[parent]; }

void Rig::key(int bone, Skeleton::Channel channel, float time, float x, float y, Pace pace)
{
    m_skeleton.addKey(m_animation, bone, channel, { time, { x, y }, pace });
}

bool Rig::addMove(Part& part, const std::vector<std::string>& words)
{
    const std::string& verb = words[1];
    float value = words.size() > 2 ? std::strtof(words[2].c_str(), nullptr) : 0;
    if (verb == "wave") {
        swing(part, value, 0.9f, 8, 0.35f);
        // The tail narrows as it swings away.
        for (int i = 0; i <= 8; i++)
            key(part.bones.back(), Skeleton::Scale, m_seconds * float(i) / 8, i % 2 ? 0.8f : 1, 1);
    } else if (verb == "sway") {
        float each = (words.size() > 3 ? std::strtof(words[3].c_str(), nullptr) : 3) / float(part.bones.size() - 1);
        swing(part, value, each, each, 0.25f);
    } else if (verb == "pulse") {
        for (auto [time, size] : { std::pair(0.f, 1.f), { m_seconds / 2, value }, { m_seconds, 1.f } })
            key(part.bones[0], Skeleton::Scale, time, size, size);
    } else if (verb == "pop") {
        if (value > 0)
            key(part.bones[0], Skeleton::Scale, 0, 0, 0, Pace::Even);
        for (auto [after, size] : { std::pair(0.f, 0.f), { .14f, 1.15f }, { .24f, .95f }, { .32f, 1.f } })
            key(part.bones[0], Skeleton::Scale, value + after, size, size);
    } else if (verb == "burst" || verb == "drift") {
        std::string rest;
        for (size_t i = 2; i < words.size(); i++)
            rest += words[i] + " ";
        verb == "burst" ? burst(part, wordsOf(rest)) : drift(part, wordsOf(rest));
    } else {
        return addKeys(part, words);
    }
    return true;
}

// "turn fast 0:0 .5:90"
bool Rig::addKeys(const Part& part, const std::vector<std::string>& words)
{
    static const std::map<std::string, Skeleton::Channel> verbs { { "turn", Skeleton::Turn },
        { "move", Skeleton::Move }, { "scale", Skeleton::Scale }, { "fade", Skeleton::Fade } };
    auto verb = verbs.find(words[1]);
    if (verb == verbs.end() || words.size() < 3)
        return false;
    auto channel = verb->second;
    Pace pace = words[2] == "even" ? Pace::Even : words[2] == "fast" ? Pace::Fast : Pace::Smooth;
    std::vector<int> bones = part.bones;
    if (part.chain && channel != Skeleton::Fade)
        bones.resize(1);
    if (&part == &m_parts["all"] && channel == Skeleton::Fade)
        for (const auto& [name, other] : m_parts)
            if (!other.hidden)
                bones.insert(bones.end(), other.bones.begin(), other.bones.end());
    for (size_t i = pace == Pace::Smooth ? 2 : 3; i < words.size(); i++) {
        size_t colon = words[i].find(':');
        std::vector<float> values
            = colon == std::string::npos ? std::vector<float>() : numbers(words[i].substr(colon + 1));
        if (values.empty())
            return false;
        float time = std::strtof(words[i].c_str(), nullptr), x = values[0], y = values.back();
        // Texts count as drawings do, down and clockwise.
        if (channel == Skeleton::Turn)
            x = -x;
        if (channel == Skeleton::Move)
            y = -y;
        for (int bone : bones)
            key(bone, channel, time, x, y, pace);
    }
    return true;
}

// Each bone of a chain swings a little later than the one before. The last may swing further.
void Rig::swing(const Part& part, float beat, float each, float last, float lag)
{
    float beats = std::max(1.0f, std::round(m_seconds / beat)); // whole ones, so that the animation can loop
    int steps = int(beats) * 8;
    for (size_t i = 1; i < part.bones.size(); i++) {
        float reach = i + 1 == part.bones.size() ? last : each;
        for (int step = 0; step <= steps; step++) {
            float turn = 2 * Pi * beats * float(step) / float(steps) - lag * float(i);
            key(part.bones[i], Skeleton::Turn, m_seconds * float(step) / float(steps), reach * std::sin(turn), 0,
                Pace::Even);
        }
    }
}

void Rig::burst(const Part& part, const Words& words)
{
    float from = numberIn(words, "from", 0), to = numberIn(words, "to", m_seconds),
          reach = numberIn(words, "reach", 90);
    float spin = numberIn(words, "spin", 0), drop = numberIn(words, "drop", 0), length = to - from;
    uint32_t chance = 2463534242;
    auto random = [&] { // 0 to 1, the same at every build
        chance ^= chance << 13, chance ^= chance >> 17, chance ^= chance << 5;
        return float(chance % 1000) / 1000;
    };
    for (size_t i = 0; i < part.bones.size(); i++) {
        int bone = part.bones[i];
        float way = 2 * Pi * (float(i) + 0.5f * random()) / float(part.bones.size());
        float far = reach * (0.7f + 0.3f * random()), size = 0.7f + 0.4f * random();
        key(bone, Skeleton::Move, from, 0, 0, Pace::Fast);
        key(bone, Skeleton::Move, to, far * std::cos(way), far * std::sin(way) - drop);
        key(bone, Skeleton::Turn, from, 0, 0, Pace::Fast);
        key(bone, Skeleton::Turn, to, spin * (i % 2 ? 1.f : -1.f));
        if (from > 0)
            key(bone, Skeleton::Scale, 0, 0, 0, Pace::Even);
        key(bone, Skeleton::Scale, from, 0, 0, Pace::Fast);
        key(bone, Skeleton::Scale, from + 0.3f * length, size, size);
        key(bone, Skeleton::Scale, to, 0.4f * size, 0.4f * size);
        key(bone, Skeleton::Fade, from + 0.6f * length, 1);
        key(bone, Skeleton::Fade, to, 0);
    }
}

// Each copy lives once in an animation: it appears, travels and vanishes. They take turns, so that it can loop.
void Rig::drift(const Part& part, const Words& words)
{
    static constexpr int Steps = 12;
    Point start = point(words, "at", {}), way = point(words, "by", { 0, -100 }), spread = point(words, "spread", {});
    float wobble = numberIn(words, "wobble", 6), spin = numberIn(words, "spin", 0), grow = numberIn(words, "grow", 1);
    int copies = int(part.bones.size());
    for (int i = 0; i < copies; i++) {
        // From -0.5 to 0.5, and never twice in the same place.
        auto scattered = [i](float stride) { return std::fmod(0.5f + stride * float(i), 1.f) - 0.5f; };
        Point from = start + Point { spread.x * scattered(0.618f), spread.y * scattered(0.755f) };
        float size = 1 - 0.45f * std::fmod(0.43f * float(i), 1.f), side = i % 2 ? 1 : -1;
        int bone = part.bones[size_t(i)];
        for (int step = 0; step <= Steps; step++) {
            float time = m_seconds * float(step) / Steps,
                  age = float((step + i * Steps / copies) % Steps) / (Steps - 1);
            Point place = from + way * age;
            float grown = size * (1 + (grow - 1) * age);
            key(bone, Skeleton::Move, time, place.x + side * wobble * std::sin(2 * Pi * age), -place.y, Pace::Even);
            key(bone, Skeleton::Fade, time, std::min({ 1.f, 8 * age, 4 * (1 - age) }), 0, Pace::Even);
            if (step == 0 || grow != 1)
                key(bone, Skeleton::Scale, time, grown, grown, Pace::Even);
            if (spin != 0)
                key(bone, Skeleton::Turn, time, side * spin * age, 0, Pace::Even);
        }
    }
}

}
