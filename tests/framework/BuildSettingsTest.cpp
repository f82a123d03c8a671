#include "framework/bridge/BuildSettings.h"
#include "tests/support/Screen.h"

#include <gtest/gtest.h>

using namespace quorvane;

// The list is read once in a process.
TEST(BuildSettings, ComeFromAListOutsideTheSources)
{
    writeFile("BuildSettings.plist",
        "<plist><dict><key>kAppsFlyerDEVKEY</key><string>key</string>"
        "<key>kAdmobDefaultVideoID</key><string>unit</string></dict></plist>");
    EXPECT_EQ(kAppsFlyerDEVKEY.text(), "key");
    EXPECT_EQ(kAdmobDefaultVideoID.text(), "unit");
    EXPECT_EQ(kAdmobDefaultBannerID.text(), "banner");
    EXPECT_EQ(kChartboostAppSecret.text(), "");
}
