/*
 * A job that reads a system font without a licence entry fails the run, and the fault names the
 * font.
 */
#include "tests/pack/Content.h"

namespace pack {

TEST(LicencesTest, AFileOfOthersNeedsOne)
{
    Content content;
    std::string faults = content.pack([](Packer& packer) {
        packer.add("font", [](Job& job) { return job.read("/usr/share/fonts/some.ttf") != nullptr; });
    });
    EXPECT_NE(faults.find("some.ttf: tools/pack/Licences.cpp does not say"), std::string::npos) << faults;
    EXPECT_FALSE(content.succeeded);
}

}
