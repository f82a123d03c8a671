/*
 * Checks that settings take their texts from a property list found at run time.
 */
#include "framework/bridge/BuildSettings.h"
#include "tests/support/Screen.h"

#include <gtest/gtest.h>

using namespace quorvane;

// Once found, the list stays for the process.
TEST(BuildSettings, ComeFromAListOutsideTheSources)
{
    // Not finding a list must not be remembered, or the file written next would be ignored.
    EXPECT_EQ(kAppsFlyerDEVKEY.text(), "");
    writeFile("BuildSettings.plist",
        "<plist><dict><key>kAppsFlyerDEVKEY</key><string>key</string>"
        "<key>kAdmobDefaultVideoID</key><string>unit</string></dict></plist>");
    EXPECT_EQ(kAppsFlyerDEVKEY.text(), "key");
    EXPECT_EQ(kAdmobDefaultVideoID.text(), "unit");
    // Absent from the list, so its built-in default holds.
    EXPECT_EQ(kAdmobDefaultBannerID.text(), "banner");
    EXPECT_EQ(kChartboostAppSecret.text(), "");
}
