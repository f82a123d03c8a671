#pragma once

#include "framework/core/QVNumber.h"
#include "stage/base/Array.h"
#include "stage/base/Notifications.h"

namespace quorvane {

// With the array of QVPointWallUnit, and with the points as a QVNumber.
inline constexpr char kNotificationDidReceivePointUnitsFromWall[] = "kNotificationDidReceivePointUnitsFromWall";
inline constexpr char kNotificationDidReceivePointsFromWall[] = "kNotificationDidReceivePointsFromWall";

// Tells whoever listens what an offer wall has paid. No wall is connected.
class QVPointWallHandler {
public:
    static void didRecievePoint(stage::Array* units) { stage::post(kNotificationDidReceivePointUnitsFromWall, units); }
    static void didRecievePoints(int points)
    {
        if (points > 0)
            stage::post(kNotificationDidReceivePointsFromWall, QVNumber::create(points));
    }
};

}
