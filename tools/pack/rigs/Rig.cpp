/*
 * Builds a skeleton with pictures and animations from the lines of a rig's text. A line with " = "
 * draws a part and cuts it into bones and slots; a line that begins with a known part moves it;
 * other lines start an animation. The current animation and its length are kept between lines and
 * used by the moves after them, so the order of lines matters: a part comes after those it hangs
 * on or lies under, and before its moves. Places are given on the canvas with y downwards, while
 * keys go into the skeleton with y upwards.
 */
#include "tools/pack/rigs/Rig.h"

#include "tools/pack/Svg.h"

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

// Anything but exactly two numbers counts as missing, so "pivot=3" silently gives the fallback.
static Point point(const Words& words, const std::string& word, Point missing)
{
    std::vector<float> values = numbers(wordIn(words, word));
    return values.size() == 2 ? Point { values[0], values[1] } : missing;
}

// On the canvas.
Point Rig::middleOf(const Box& box) const
{
    // Pictures are drawn m_detail times larger than the canvas. At a detail of 2, a box at 10,20
    // that is 30 wide and 40 high has its middle at 12.5,20.
    return { (float(box.x) + float(box.width) / 2) / m_detail, (float(box.y) + float(box.height) / 2) / m_detail };
}

// The finished skeleton is moved out, so a Rig serves for one build. The text is kept by pointer
// and must live until the build ends.
std::optional<Skeleton> Rig::build(const RigText& text)
{
    m_text = &text;
    Words words = wordsOf(text.head);
    if (std::sscanf(text.head.c_str(), "%fx%f", &m_canvas.width, &m_canvas.height) != 2) {
        m_job.fail(text.where + ": no size after '" + text.name + "'");
        return std::nullopt;
    }
    m_origin = point(words, "origin", m_canvas.centre());
    int root = m_skeleton.addBone("root", -1, {});
    if (words.contains("mirror"))
        m_skeleton.mirror(root);
    // Parts that name no carrier hang on this one, so moving it moves the whole figure.
    m_parts["all"] = { { m_skeleton.addBone("all", root, {}) } };

    bool succeeded = true;
    // The line is read before the old result is looked at, so the lines after a faulty one are
    // still read and report their own faults.
    for (const Line& line : text.lines)
        succeeded
            = (read(line) || m_job.fail(line.where + ": cannot rig '" + line.text + "' of " + text.name)) && succeeded;
    if (words.contains("centred"))
        m_skeleton.centre();
    return succeeded ? std::optional(std::move(m_skeleton)) : std::nullopt;
}

bool Rig::read(const Line& line)
{
    // The spaces matter: words such as "on=body" hold an equals sign too. "tail on=body = fish"
    // gives the name "tail", the words "on=body" and the recipe "fish".
    if (size_t equals = line.text.find(" = "); equals != std::string::npos) {
        std::string before = line.text.substr(0, equals);
        size_t end = std::min(before.find(' '), before.size());
        return addPart(line, before.substr(0, end), wordsOf(before.substr(end)), line.text.substr(equals + 3));
    }
    std::vector<std::string> words = split(line.text, " ");
    // "hat? turn 0:5" moves the hat if the rig has one and is skipped otherwise. Without the
    // question mark, an unknown name would be taken for a new animation.
    bool optional = words[0].ends_with('?');
    if (auto part = m_parts.find(words[0].substr(0, words[0].size() - optional)); part != m_parts.end())
        return !m_animation.empty() && words.size() > 1 && addMove(part->second, words);
    return optional || startAnimation(words);
}

bool Rig::startAnimation(const std::vector<std::string>& words)
{
    m_animation = words[0];
    m_seconds = words.size() == 2 ? std::strtof(words[1].c_str(), nullptr) : 0;
    // An animation may be taken up again, but only with the same length: after "swim 2", another
    // "swim 2" goes on with it and "swim 3" fails.
    auto [known, isNew] = m_lengths.emplace(m_animation, m_seconds);
    if (isNew) {
        // An animation lasts until its last key.
        key(0, Skeleton::Turn, 0, 0);
        key(0, Skeleton::Turn, m_seconds, 0);
    }
    return m_seconds > 0 && known->second == m_seconds;
}

// A part that says "at=" hangs there by the middle of its first drawing, which may still name another place or size.
static std::string pinned(const std::string& recipe, Words& words)
{
    if (!words.contains("at"))
        return recipe;
    Words own = wordsOf(split(recipe, " + ").at(0));
    // emplace leaves a pivot that the part names itself as it is.
    words.emplace("pivot", wordIn(own, "at", words.at("at")));
    std::string place = " at=" + words.at("at") + " size=" + wordIn(words, "size", "100");
    // The place goes right behind the drawing's name, before its own words. With at=30,40, "eye
    // blue + shine" becomes "eye at=30,40 size=100 blue + shine".
    return std::string(recipe).insert(std::min(recipe.find(' '), recipe.size()), place);
}

std::optional<Picture> Rig::draw(const Line& line, const std::string& name, const std::string& layers)
{
    Recipe recipe { name, m_canvas, layers, line.where, m_text->words };
    recipe.words["part"] = name;
    auto svg = m_drawings.svg(recipe);
    auto picture = svg ? render(*svg, m_canvas * m_detail, Fine) : std::nullopt;
    // A picture in which every pixel is 0 is an error, as the part would be invisible and have no
    // ink to cut out.
    if (picture && std::ranges::count(picture->pixels, 0u) == std::ssize(picture->pixels)) {
        m_job.fail(line.where + ": the drawing shows no '" + name + "'");
        return std::nullopt;
    }
    return picture;
}

bool Rig::addPart(const Line& line, const std::string& name, const Words& words, const std::string& recipe)
{
    // Hidden parts are left out when "all" fades. Copies count among them, because burst and drift
    // set the fading of each copy themselves.
    Part part { .bones = {}, .hidden = words.contains("hidden") || words.contains("copies"), .words = words };
    auto picture = draw(line, name, pinned(recipe, part.words));
    auto carrier = m_parts.find(wordIn(words, "on", "all"));
    // A part that lies under nothing looks up "all", which is there from the start, so only a
    // wrong name fails.
    if (!picture || carrier == m_parts.end() || !m_parts.contains(wordIn(words, "under", "all")))
        return false;
    part.chain = words.contains("strips") || words.contains("slices");
    if (part.chain)
        addChain(part, name, carrier->second.bones[0], *picture);
    else
        addPiece(part, name, carrier->second.bones[0], *picture);
    m_parts[name] = part;
    return true;
}

int Rig::addBone(const std::string& name, int parent, Point pivot)
{
    // Bones are placed relative to their parent. With the parent at 50,50 and the pivot at 70,40
    // in the skeleton, the bone gets 20,-10. The parent's place therefore has to be known first.
    int bone = m_skeleton.addBone(name, parent, inSkeleton(pivot) - m_places[parent]);
    m_places[bone] = inSkeleton(pivot);
    return bone;
}

// `box`: where the picture was cut from.
void Rig::addSlot(const Part& part, int bone, int picture, const Box& box)
{
    // The slot holds the picture's middle as seen from the bone, and its size in canvas units
    // again, without the detail.
    Skeleton::Slot slot { bone, picture, inSkeleton(middleOf(box)) - m_places[bone],
        stage::Size { float(box.width), float(box.height) } / m_detail, part.words.contains("add"), part.hidden };
    auto under = part.words.find("under");
    m_skeleton.addSlot(slot, under == part.words.end() ? std::vector<int>() : m_parts[under->second].bones);
}

void Rig::addPiece(Part& part, const std::string& name, int parent, const Picture& picture)
{
    Box ink = inkOf(picture, { 0, 0, picture.width, picture.height });
    Point pivot = point(part.words, "pivot", middleOf(ink));
    // All copies share one picture. Three copies of "bubble" get the bones bubble0 to bubble2; a
    // single one keeps the plain name.
    int copies = int(numberIn(part.words, "copies", 1)), shown = m_skeleton.addPicture(picture.cut(ink));
    for (int i = 0; i < copies; i++) {
        part.bones.push_back(addBone(copies > 1 ? name + std::to_string(i) : name, parent, pivot));
        addSlot(part, part.bones.back(), shown, ink);
    }
}

// Cuts a picture into pieces that hang on each other. The first one leads; later ones lie below it.
void Rig::addChain(Part& part, const std::string& name, int parent, const Picture& picture)
{
    bool across = part.words.contains("strips");
    // Strips are cut from left to right, slices from the bottom up, so strips must be listed in
    // rising order and slices in falling order. Two cuts make three pieces.
    std::vector<float> cuts = numbers(part.words.at(across ? "strips" : "slices"));
    std::vector<Box> pieces;
    for (size_t i = 0; i <= cuts.size(); i++) {
        // On a canvas 120 high at a detail of 2, "slices=80,40" cuts at 160 and 80 pixels. The
        // second slice runs from 80 to 164, the last 4 pixels being the overlap.
        int near = i ? int(cuts[i - 1] * m_detail) : across ? 0 : picture.height;
        int far = i < cuts.size() ? int(cuts[i] * m_detail) : across ? picture.width : 0;
        int under = i ? Overlap : 0;
        Box piece = across ? Box { near - under, 0, far - near + under, picture.height }
                           : Box { 0, far, picture.width, near - far + under };
        pieces.push_back(inkOf(picture, piece));
    }
    // A fish turns round the middle of its tail's root, a plant round the middle of its foot.
    Point axis = middleOf(across ? pieces.back() : pieces.front());
    Point first
        = point(part.words, "pivot", across ? Point { cuts[0] / 2, axis.y } : Point { axis.x, m_canvas.height });
    for (size_t i = 0; i < pieces.size(); i++) {
        Point pivot = first;
        // Later pieces turn at the cut where they join the one before, all on the same axis.
        if (i > 0)
            (across ? pivot.x : pivot.y) = cuts[i - 1];
        // The new bone becomes the parent of the next, so a turn carries on to the end of the
        // chain.
        parent = addBone(name + std::to_string(i), parent, pivot);
        part.bones.push_back(parent);
        // Each piece can also be moved or hung on by itself, as "tail.0". It has no words, so a
        // beat of "all" sets no second keys through it.
        m_parts[name + "." + std::to_string(i)] = { { parent }, false, true };
    }
    // The slots go in from last to first, so that each piece covers the overlap of the one after
    // it.
    for (size_t i = pieces.size(); i-- > 0;)
        addSlot(part, part.bones[i], m_skeleton.addPicture(picture.cut(pieces[i])), pieces[i]);
}

// "1.5", or "40%" of the animation.
float Rig::secondsOf(const std::string& time) const
{
    char* end;
    // Reading stops at the first sign that is not part of the number, so a whole key such as
    // "40%:90" can be passed. In an animation of 2.5 seconds, 40% is 1 second.
    float value = std::strtof(time.c_str(), &end);
    return *end == '%' ? m_seconds * value / 100 : value;
}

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
        // The reach, 3 if none is given, is shared by all bones but the first, which does not
        // swing. Four bones get 1 each, which adds up to 3 at the tip.
        float each = (words.size() > 3 ? std::strtof(words[3].c_str(), nullptr) : 3) / float(part.bones.size() - 1);
        swing(part, value, each, each, 0.25f);
    } else if (verb == "beat") {
        // A beat of "all" reaches every part, each by its own words. The comparison is by address,
        // so the part has to be the one in the map, not a copy.
        for (const auto& [name, each] : m_parts)
            if (&each == &part || &part == &m_parts["all"])
                beat(each, value);
        return value > 0;
    } else if (verb == "blink") {
        blink(part);
    } else if (verb == "pulse") {
        for (auto [time, size] : { std::pair(0.f, 1.f), { m_seconds / 2, value }, { m_seconds, 1.f } })
            key(part.bones[0], Skeleton::Scale, time, size, size);
    } else if (verb == "pop") {
        // The value is the moment of appearing. Until then the part is held at size 0; for 0.5 it
        // is largest at 0.64 and at rest by 0.82.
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
    // The later pieces hang on the first and follow it, so a key on each would add up. Fading does
    // not pass from bone to bone and needs them all.
    if (part.chain && channel != Skeleton::Fade)
        bones.resize(1);
    if (&part == &m_parts["all"] && channel == Skeleton::Fade)
        for (const auto& [name, other] : m_parts)
            if (!other.hidden)
                bones.insert(bones.end(), other.bones.begin(), other.bones.end());
    // Only "even" and "fast" are written out. Without them, the keys begin one word earlier.
    for (size_t i = pace == Pace::Smooth ? 2 : 3; i < words.size(); i++) {
        size_t colon = words[i].find(':');
        std::vector<float> values
            = colon == std::string::npos ? std::vector<float>() : numbers(words[i].substr(colon + 1));
        if (values.empty())
            return false;
        // A single number serves for both directions: "scale .5:1.2" grows width and height alike.
        float time = secondsOf(words[i]), x = values[0], y = values.back();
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
    // An animation of 4 seconds with a beat of 1.5 gets 3 beats, which makes 24 steps.
    float beats = std::max(1.0f, std::round(m_seconds / beat)); // whole ones, so that the animation can loop
    int steps = int(beats) * 8;
    // The first bone is left alone, as it carries the whole chain.
    for (size_t i = 1; i < part.bones.size(); i++) {
        float reach = i + 1 == part.bones.size() ? last : each;
        for (int step = 0; step <= steps; step++) {
            float turn = 2 * Pi * beats * float(step) / float(steps) - lag * float(i);
            key(part.bones[i], Skeleton::Turn, m_seconds * float(step) / float(steps), reach * std::sin(turn), 0,
                Pace::Even);
        }
    }
}

// A part keeps the beat in the way that its own words say.
void Rig::beat(const Part& part, float seconds)
{
    static constexpr int StepsOfABeat = 8;
    static constexpr float ChainLag = 0.09f; // of a beat, from one piece to the next
    const Words& words = part.words;
    auto has = [&](const char* word) { return words.contains(word); };
    // Whole ones, so that the animation can loop.
    float beats = std::max(1.0f, std::round(m_seconds / seconds / numberIn(words, "slow", 1)));
    int steps = int(beats) * StepsOfABeat;
    Point bob = point(words, "bob", {}), orbit = point(words, "orbit", {});
    for (size_t i = 0; i < part.bones.size(); i++) {
        int bone = part.bones[i];
        for (int step = 0; step <= steps; step++) {
            float share = float(step) / float(steps), time = m_seconds * share;
            // The part's lag is a share of a beat, not seconds, so it shifts the phase by the same
            // amount at any tempo.
            float phase = 2 * Pi * (beats * share - numberIn(words, "lag") - ChainLag * float(i));
            float wave = std::sin(phase), ahead = std::cos(phase);
            // Goes from 1 at the start of a beat to the word's value at its middle and back. A
            // missing word stays at 1 and leaves the product below unchanged.
            auto towards = [&](const char* word) { return std::lerp(1.f, numberIn(words, word, 1), (1 - ahead) / 2); };
            // The swing returns with each beat, while the spin adds up over the animation. It
            // loops without a jump if the total is a full circle, as with spin=90 over 4 beats.
            if (has("swing") || has("spin"))
                key(bone, Skeleton::Turn, time,
                    -numberIn(words, "swing") * wave - numberIn(words, "spin") * beats * share, 0, Pace::Even);
            if (has("glow"))
                key(bone, Skeleton::Fade, time, towards("glow"), 0, Pace::Even);
            // Scales and moves of the first piece carry the rest of the chain, so only turning and
            // glowing go to each piece.
            if (i > 0 && part.chain)
                continue;
            if (has("narrow") || has("flap") || has("swell"))
                key(bone, Skeleton::Scale, time, towards("narrow") * towards("swell"),
                    towards("flap") * towards("swell"), Pace::Even);
            // A bob runs to and fro on a line. An orbit takes the cosine across and the sine along
            // the height, which makes an ellipse.
            if (has("bob") || has("orbit"))
                key(bone, Skeleton::Move, time, bob.x * wave + orbit.x * ahead, -(bob.y + orbit.y) * wave, Pace::Even);
        }
    }
}

// Each rig has a moment of its own, so that neighbours do not blink together.
void Rig::blink(const Part& part)
{
    static constexpr float Shut = 0.08f, Open = 0.2f;
    unsigned letters = 0;
    for (unsigned char letter : m_text->name)
        letters = letters * 31 + letter;
    // The blink starts between 20 and 99 hundredths of the time that leaves room for it. In 3.2
    // seconds that is from 0.6 to 2.97, so the eye is open again before the end.
    float start = (m_seconds - Open) * float(20 + letters % 80) / 100;
    for (auto [time, height] : { std::pair(0.f, 1.f), { start, 1.f }, { start + Shut, 0.1f }, { start + Open, 1.f } })
        key(part.bones[0], Skeleton::Scale, time, 1, height);
}

void Rig::burst(const Part& part, const Words& words)
{
    float from = numberIn(words, "from", 0), to = numberIn(words, "to", m_seconds),
          reach = numberIn(words, "reach", 90);
    float spin = numberIn(words, "spin", 0), drop = numberIn(words, "drop", 0), length = to - from;
    // The shifts below would turn a 0 into 0 for ever, so the seed must be anything else.
    uint32_t chance = 2463534242;
    auto random = [&] { // 0 to 1, the same at every build
        chance ^= chance << 13, chance ^= chance >> 17, chance ^= chance << 5;
        return float(chance % 1000) / 1000;
    };
    for (size_t i = 0; i < part.bones.size(); i++) {
        int bone = part.bones[i];
        // Each copy has an equal slice of the circle and strays over at most half of it: ten
        // copies stand 36 degrees apart and shift by less than 18, so they keep their order. The
        // number of random calls per copy is part of the result; one more changes all that follow.
        float way = 2 * Pi * (float(i) + 0.5f * random()) / float(part.bones.size());
        float far = reach * (0.7f + 0.3f * random()), size = 0.7f + 0.4f * random();
        key(bone, Skeleton::Move, from, 0, 0, Pace::Fast);
        key(bone, Skeleton::Move, to, far * std::cos(way), far * std::sin(way) - drop);
        key(bone, Skeleton::Turn, from, 0, 0, Pace::Fast);
        key(bone, Skeleton::Turn, to, spin * (i % 2 ? 1.f : -1.f));
        // Holds the copy at size 0 until the burst starts. A burst from 0 needs no such key, as
        // the next one is already at 0.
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
            // The copies start at different ages: with 3 of them, 0, 4 and 8 steps on. The last
            // step has the age of the first, so the animation closes.
            float time = m_seconds * float(step) / Steps,
                  age = float((step + i * Steps / copies) % Steps) / (Steps - 1);
            Point place = from + way * age;
            float grown = size * (1 + (grow - 1) * age);
            key(bone, Skeleton::Move, time, place.x + side * wobble * std::sin(2 * Pi * age), -place.y, Pace::Even);
            // Fully shown from an eighth of its life to three quarters. It is 0 at both ends,
            // which hides the jump back to the start when the age wraps round.
            key(bone, Skeleton::Fade, time, std::min({ 1.f, 8 * age, 4 * (1 - age) }), 0, Pace::Even);
            // Without growth the size stays the same, and one key is enough.
            if (step == 0 || grow != 1)
                key(bone, Skeleton::Scale, time, grown, grown, Pace::Even);
            if (spin != 0)
                key(bone, Skeleton::Turn, time, side * spin * age, 0, Pace::Even);
        }
    }
}

}
