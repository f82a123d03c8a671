/*
 * Follows pictures from encoded bytes to the colours on the screen. Helpers build packed pictures
 * and sheet texts, the tests write them as files, and the shared Sheets and Textures load them by
 * name for a Picture to show. Points of the screen are then compared with the expected colours,
 * counting y upwards, while the pixels of a file count from the top. Names, loaded textures and
 * the picture key are shared state, so the order of loading, dropping and showing is part of what
 * is tested.
 */
#include "stage/base/Rc4.h"
#include "stage/files/Files.h"
#include "stage/loop/View.h"
#include "stage/nodes/Picture.h"
#include "tests/support/Screen.h"

#include <random>

using namespace stage;

static constexpr ColorAlpha Red { 255, 0, 0 }, Green { 0, 255, 0 }, Blue { 0, 0, 255 };

// Four quarters: red and green above, blue and white below.
static ColorAlpha quarters(int x, int y, int width, int height)
{
    if (y < height / 2)
        return x < width / 2 ? Red : Green;
    return x < width / 2 ? Blue : ColorAlpha {};
}

static std::string sheet(const std::string& texture, const std::string& frames)
{
    // The parts go in as they are, without escaping, so names must not contain markup characters.
    return "<?xml version=\"1.0\"?><plist version=\"1.0\"><dict><key>texture</key><string>" + texture
        + "</string><key>frames</key><dict>" + frames + "</dict></dict></plist>";
}

static std::string frame(const std::string& name, Rect pixels, bool turned, Size untrimmed, Point topLeft)
{
    // The place, "w" and "h" are measured on the sheet as the picture lies there, the other sizes
    // on the upright picture. A turned picture of 160 x 80 therefore has w 80 and h 160. Fractions
    // are cut off.
    std::string text = "<key>" + name + "</key><dict>";
    std::pair<const char*, float> numbers[] = { { "x", pixels.x }, { "y", pixels.y }, { "w", pixels.width },
        { "h", pixels.height }, { "width", untrimmed.width }, { "height", untrimmed.height }, { "left", topLeft.x },
        { "top", topLeft.y } };
    for (auto [key, number] : numbers)
        text += "<key>" + std::string(key) + "</key><integer>" + std::to_string(int(number)) + "</integer>";
    return text + "<key>turned</key>" + (turned ? "<true/>" : "<false/>") + "</dict>";
}

class Pictures : public Screen { };

TEST_F(Pictures, MeasureTheSameFromAFileAndFromASheet)
{
    writeFile("plain.png", packedPicture(160, 80, [](int x, int y) { return quarters(x, y, 160, 80); }));
    // The same picture turned clockwise: its left side lies on top.
    writeFile("set/turned.png", packedPicture(100, 200, [](int x, int y) {
        // Sheet pixel (79, 0) takes quarters(0, 0), the red upper left corner, which a clockwise
        // turn brings to the upper right. The rest of the 100 x 200 pixels stays transparent.
        return y < 160 && x < 80 ? quarters(y, 79 - x, 160, 80) : ColorAlpha { 0, 0, 0, 0 };
    }));
    // It was trimmed by 10 pixels on the left and 20 at the top.
    writeFile(
        "set/turned.plist", sheet("turned.png", frame("a/b.png", { 0, 0, 80, 160 }, true, { 170, 100 }, { 10, 20 })));
    ASSERT_TRUE(Sheets::shared().load("set/turned.plist"));

    auto* whole = Picture::create("plain.png");
    auto* trimmed = Picture::create("a/b.png");
    ASSERT_TRUE(whole && trimmed);
    EXPECT_EQ(whole->getContentSize(), (Size { 100, 50 }));
    // 1.6 pixels make a point: 170 / 1.6 = 106.25 and 100 / 1.6 = 62.5. The trimmed edges count as
    // part of the size.
    EXPECT_EQ(trimmed->getContentSize(), (Size { 106.25f, 62.5f }));
    // A sheet and a direct load of its image must share one texture.
    EXPECT_EQ(Textures::shared().load("set/turned.png"), trimmed->getFrame()->texture());
    EXPECT_FALSE(Picture::create("a/b") || Picture::create("nowhere.png"));

    auto* group = Node::create();
    for (Node* picture : { whole, trimmed }) {
        picture->setAnchor({ 0, 0 });
        group->addChild(picture);
    }
    trimmed->setPosition({ 200, 200 });
    show(group);
    // The 10 pixels trimmed on the left are 6.25 points, so the visible part starts at x = 206.25.
    // The 20 at the top are 12.5 points, which leaves it from y = 200 to 250.
    for (auto [corner, size] : { std::pair(Point { 0, 0 }, Size { 100, 50 }), { { 206.25f, 200 }, { 100, 50 } } }) {
        expect({ 255, 0, 0 }, corner.x + 10, corner.y + 40);
        expect({ 0, 255, 0 }, corner.x + 90, corner.y + 40);
        expect({ 0, 0, 255 }, corner.x + 10, corner.y + 10);
        expect({ 255, 255, 255 }, corner.x + 90, corner.y + 10);
    }
    // Both points lie in the trimmed edges, left of 206.25 and above 250, where nothing may be
    // drawn.
    expect(Black, 203, 210);
    expect(Black, 210, 255);

    // A touch through the bars hits it up to its edge: here they are 60 pixels wide, with 1.5 pixels to a point.
    resize({ 840, 900 }, { 480, 600 });
    // The picture is 100 points wide and so covers the pixels from 60 to 60 + 150 = 210; the tried
    // ones lie one pixel to either side of its edges.
    for (auto [pixel, hits] : { std::pair(61, true), { 59, false }, { 209, true }, { 211, false } })
        EXPECT_EQ(whole->holds(View::shared().toPoints({ float(pixel), 890 })), hits) << pixel;
    resize({ 480, 800 }, { 480, 800 });

    // The trimmed picture turns within its untrimmed size.
    trimmed->setFlip(true, true);
    show(group);
    // Flipped both ways, the edges change sides: the visible part now covers x from 200 to 300 and
    // y from 212.5 to 262.5, with white at the upper left and red at the lower right.
    expect({ 255, 255, 255 }, 210, 255);
    expect({ 255, 0, 0 }, 290, 220);
    expect(Black, 303, 220);
    expect(Black, 290, 205);
}

TEST_F(Pictures, SheetsComeBackWhenAskedAndTheLastOneCounts)
{
    writeFile("one.png", packedPicture(8, 8, Red));
    writeFile("two.png", packedPicture(8, 8, Green));
    writeFile("one.plist",
        sheet("one.png",
            frame("both", { 0, 0, 8, 8 }, false, { 8, 8 }, {}) + frame("first", { 0, 0, 4, 4 }, false, { 4, 4 }, {})));
    writeFile("two.plist", sheet("two.png", frame("both", { 0, 0, 8, 8 }, false, { 8, 8 }, {})));
    auto& sheets = Sheets::shared();
    auto& textures = Textures::shared();
    auto textureOf = [&](const char* name) { return sheets.frame(name)->texture(); };

    ASSERT_TRUE(sheets.load("one.plist") && sheets.load("two.plist"));
    // Both sheets have a frame of this name, and the one loaded later wins; "first" stays with its
    // own sheet.
    EXPECT_EQ(textureOf("both"), textures.load("two.png"));
    EXPECT_EQ(textureOf("first"), textures.load("one.png"));

    // An old popup drops what a new one has just loaded and goes on using.
    Picture* picture = Picture::fromFrame("both");
    Texture* used = picture->getFrame()->texture();
    sheets.drop("two.plist");
    textures.drop("two.png");
    show(picture);
    expect({ 0, 255, 0 }, 1, 1);
    // The picture still holds the texture, so asking by name must find that one and not read a
    // second copy.
    EXPECT_EQ(textureOf("both"), used);

    // A sheet that comes back by itself takes no names from the others; one that is loaded again does.
    sheets.drop("one.plist");
    // Asking for a frame of a dropped sheet brings the sheet back without a load().
    EXPECT_EQ(textureOf("first"), textures.load("one.png"));
    EXPECT_EQ(textureOf("both"), used);
    ASSERT_TRUE(sheets.load("one.plist"));
    EXPECT_EQ(textureOf("both"), textures.load("one.png"));
    sheets.drop("never.plist");
    EXPECT_FALSE(sheets.frame("never"));
}

TEST_F(Pictures, DamagedFilesGiveNothing)
{
    auto noise = [](int x, int y) { return ColorAlpha { uint8_t(x * 37 ^ y), uint8_t(y * 11), uint8_t(x * y), 255 }; };
    std::string packed = packedPicture(32, 32, noise);
    Pixels pixels = decodePicture(packed);
    ASSERT_EQ(pixels.width, 32);
    std::string folder = Files::shared().writableFolder();
    ASSERT_TRUE(writePng(folder + "noise.png", pixels) && writePicture(folder + "noise.jpg", pixels));
    std::string png = *Files::shared().read("noise.png"), jpeg = *Files::shared().read("noise.jpg");
    // PNG keeps the pixels exactly. JPEG does not, so only its height is compared.
    EXPECT_EQ(decodePicture(png).rgba, pixels.rgba);
    EXPECT_EQ(decodePicture(jpeg).height, 32);

    // Red beside half transparent green.
    static constexpr char webpBytes[]
        = "RIFF\x20\0\0\0WEBPVP8L\x13\0\0\0/\x01\0\0\x10\x0f\x30\xff\xfb\x1f\x0f\xfc\x0f\x07"
          "\x15\x88\xe8\x7f\0";
    // The bytes contain zeros, which would end the string early without a length. sizeof also
    // counts the closing zero of the literal.
    std::string webp(webpBytes, sizeof webpBytes);
    EXPECT_EQ(decodePicture(webp).rgba, (std::vector<uint8_t> { 255, 0, 0, 255, 0, 128, 0, 128 }));

    // The decoders report what they find on standard error.
    testing::internal::CaptureStderr();
    // A fixed seed makes a failure repeatable.
    std::mt19937 random(7);
    for (const std::string& whole : { packed, png, jpeg, webp }) {
        // Behind the last pixels only closing marks are missing.
        for (size_t length = 0; length + 16 < whole.size(); length += 1 + whole.size() / 97)
            EXPECT_FALSE(decodePicture(whole.substr(0, length))) << length << " of " << whole.size();
        for (int i = 0; i < 300; ++i) {
            std::string scrambled = whole;
            // The kind stays, everything behind it may change.
            for (int changes = 1 + i % 8; changes--;)
                scrambled[4 + random() % (i % 2 ? 28 : whole.size() - 4)] = char(random());
            // Odd rounds change bytes 4 to 31, where the sizes and other header values are likely
            // hit; even rounds reach to the end. The damage may still give a picture, but the
            // buffer must match its width and height, or readers would run past it.
            Pixels result = decodePicture(scrambled);
            EXPECT_EQ(result.rgba.size(), size_t(result.width) * result.height * 4);
        }
    }
    testing::internal::GetCapturedStderr();
    // Packed pixels come out as they were, or not at all.
    for (size_t place = 16; place < packed.size(); ++place) {
        std::string scrambled = packed;
        // Flips a single bit behind the 16 bytes of the header, one byte after the other.
        scrambled[place] ^= 16;
        Pixels result = decodePicture(scrambled);
        EXPECT_TRUE(!result || result.rgba == pixels.rgba) << place << " of " << packed.size();
    }
}

TEST_F(Pictures, FinePicturesAreSharperNotLarger)
{
    // Every fourth column is black.
    auto columns = [](int x, int) { return x % 4 ? ColorAlpha {} : ColorAlpha { 0, 0, 0, 255 }; };
    std::string fine = packedPicture(32, 32, columns);
    // The only change to the bytes: 32 stored columns now count as 16 pixels, and 16 / 1.6 gives
    // the size of 10 points.
    fine[12] = 2;
    writeFile("fine.png", fine);
    Texture* texture = Textures::shared().load("fine.png");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->pixelWidth(), 16);
    EXPECT_EQ(texture->size(), (Size { 10, 10 }));

    Picture* picture = Picture::create(texture);
    // 10 * 3.2 = 32 points around x = 16, so the 32 columns fall on the screen's pixels 0 to 31
    // one by one. Column 4 is black and column 5 white.
    picture->setScale(3.2f);
    picture->setPosition({ 16, 16 });
    show(picture);
    expect({ 0, 0, 0 }, 4, 8);
    expect({ 255, 255, 255 }, 5, 8);
    // Shown small, no column is left out.
    picture->setScale(0.64f);
    show(picture);
    // Three white columns in four give 255 * 3 / 4 = 191.
    expect({ 191, 191, 191 }, 15, 16);
    expect({ 191, 191, 191 }, 16, 16);
}

TEST_F(Pictures, EncipheredPicturesNeedTheKey)
{
    std::string picture = packedPicture(4, 4, Blue);
    // The mark lies in the first 16 bytes, which stay readable; just what follows them is
    // enciphered.
    picture[12] = 1;
    rc4("\x01\x02\x03\x04\x05\x06\x07\x08\x09\x0a\x0b\x0c\x0d\x0e\x0f\x10", &picture[16], picture.size() - 16);
    // Has to come before the key is set, as the key stays in force for later calls.
    EXPECT_FALSE(decodePicture(picture));
    // The same 16 bytes as above in four numbers, the first byte highest: 01 02 03 04 becomes
    // 0x01020304.
    setPictureKey(0x01020304, 0x05060708, 0x090a0b0c, 0x0d0e0f10);
    Pixels pixels = decodePicture(picture);
    ASSERT_EQ(pixels.width, 4);
    EXPECT_EQ(pixels.at(3, 3)[2], 255);
}

TEST_F(Pictures, DamagedSheetsLeaveFramesOut)
{
    writeFile("small.png", packedPicture(8, 8, Red));
    // The image is 8 pixels wide: 4 + 4 just fits, 5 + 4 = 9 reaches beyond it, and -1 starts
    // before it. "odd" is a text where a dictionary belongs. The sheet loads all the same, without
    // these three.
    std::string list = sheet("small.png",
        frame("fits", { 4, 4, 4, 4 }, false, { 4, 4 }, {}) + frame("outside", { 5, 4, 4, 4 }, false, { 4, 4 }, {})
            + frame("behind", { -1, 0, 4, 4 }, false, { 4, 4 }, {}) + "<key>odd</key><string>?</string>");
    writeFile("small.plist", list);
    ASSERT_TRUE(Sheets::shared().load("small.plist"));
    EXPECT_TRUE(Sheets::shared().frame("fits"));
    for (const char* name : { "outside", "behind", "odd" })
        EXPECT_FALSE(Sheets::shared().frame(name)) << name;

    for (unsigned i = 0; i < 60; ++i) {
        std::string name = "damaged" + std::to_string(i) + ".plist";
        writeFile(name, damaged(list, i));
        bool loaded = Sheets::shared().load(name);
        Frame* found = Sheets::shared().frame("fits");
        // A damaged sheet that loads may replace "fits" or lose it. One that fails must leave the
        // frame of the good sheet in place.
        ASSERT_TRUE(found || loaded);
        EXPECT_EQ(found ? found->texture()->pixelWidth() : 8, 8);
    }
    EXPECT_FALSE(Sheets::shared().load("missing.plist"));
}

TEST_F(Pictures, ThoseShownLongestAgoMakeRoomAndComeBackFromTheirFiles)
{
    // The first picture of all brings what every other needs.
    show(Node::create());
    auto& textures = Textures::shared();
    for (int frame = 0; frame < 2; ++frame)
        textures.keepWithin(0);
    // What remains after making room twice is the base that the later sums start from. A picture
    // of 16 x 16 takes 1024 bytes.
    size_t others = Texture::use().bytes, each = 16 * 16 * 4;
    std::vector<Picture*> pictures;
    for (const char* file : { "first.png", "second.png", "third.png" }) {
        writeFile(file, packedPicture(16, 16, Red));
        pictures.push_back(Picture::create(file));
        // Whoever is read again is green from now on.
        writeFile(file, packedPicture(16, 16, Green));
    }
    auto showAndKeepTwo = [&](int index, Color expected) {
        // Red means that the texture stayed in memory since it was created, green that it was
        // dropped and read from the file again.
        show(pictures[size_t(index)]);
        expect(expected, 2, 2);
        textures.keepWithin(others + 2 * each);
        EXPECT_EQ(Texture::use().bytes, others + 2 * each);
    };
    show(pictures[0]);
    show(pictures[1]);
    textures.keepWithin(others + 3 * each);
    showAndKeepTwo(0, { 255, 0, 0 });
    showAndKeepTwo(2, { 255, 0, 0 });
    showAndKeepTwo(0, { 255, 0, 0 });
    // The second picture comes back green. It makes three where two have room, and the third was
    // shown before the first, so the third goes and is green in its turn. The first, shown every
    // other time, stays red.
    showAndKeepTwo(1, { 0, 255, 0 });
    showAndKeepTwo(0, { 255, 0, 0 });
    showAndKeepTwo(2, { 0, 255, 0 });

    // What is on the screen stays, however little room there is.
    textures.keepWithin(0);
    show(pictures[0]);
    show(pictures[2]);
    textures.keepWithin(0);
    // Both pictures shown last still count, the one of the earlier show() too.
    EXPECT_EQ(Texture::use().bytes, others + 2 * each);
}

TEST_F(Pictures, SurviveALostContext)
{
    writeFile("green.png", packedPicture(16, 16, Green));
    auto* fromFile = Picture::create("green.png");
    auto* fromMemory = Picture::create(Textures::shared().add("mine", packedPicture(16, 16, Blue)));
    fromMemory->setPosition({ 100, 100 });
    auto* group = Node::create();
    group->addChild(fromFile);
    group->addChild(fromMemory);
    show(group);
    // A part is replaced while the texture is in use; the rest stays.
    Texture* mine = Textures::shared().find("mine");
    // Covers the left half of the 16 x 16 pixels. The picture is 10 points wide around x = 100, so
    // 97 lies in the red half and 103 in the blue one.
    mine->put(0, 0, decodePicture(packedPicture(8, 16, Red)));
    for (int context = 0; context < 2; ++context) {
        show(group);
        expect({ 0, 255, 0 }, 2, 2);
        expect({ 255, 0, 0 }, 97, 100);
        expect({ 0, 0, 255 }, 103, 100);
        // The second round draws after the loss. "mine" has no file to be read from, so its
        // pixels, the replaced part included, must have been kept.
        loseContext();
    }
}
