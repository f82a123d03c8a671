/*
 * Packs a particle list and reads the product back: an effect's first line and the indented ones
 * below it become one property list, with numbers kept as text.
 */
#include "tools/pack/Particles.h"

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"
#include "stage/files/PropertyList.h"
#include "tests/pack/Content.h"

TEST(ParticlesTest, ListsSayTheirWordsAndFaultsTheirLine)
{
    Content content;
    content.write("particles/a.txt", "# note\nEffect/Dust textureFileName=dust.png\n    speed=-2.5\n");
    ASSERT_EQ(content.pack(pack::addParticles), "");
    auto* list = stage::parsePropertyList(content.read("768x1280/Effect/Dust.plist"));
    ASSERT_TRUE(list);
    EXPECT_EQ(list->get<stage::Text>("textureFileName")->str(), "dust.png");
    EXPECT_EQ(list->get<stage::Text>("speed")->str(), "-2.5");

    // A word without '=' is a fault, counted at its own indented line, not at the effect's.
    content.write("particles/a.txt", "Effect/Dust\n    speed\n");
    EXPECT_NE(content.pack(pack::addParticles).find("particles/a.txt:2"), std::string::npos);
    EXPECT_FALSE(content.succeeded);
}
