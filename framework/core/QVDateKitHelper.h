#pragma once

#include "framework/core/QVDate.h"

#include <string>
#include <string_view>

namespace quorvane {

// Servers that answer a GET with {"servertimestamp": milliseconds since 1970}, asked in turn. An empty one is skipped;
// without the first nothing is asked. The host may set its own before the launch.
extern std::string kQVDateServerTimeUrl1, kQVDateServerTimeUrl2, kQVDateServerTimeUrl3;

inline constexpr char kNotificationQVDateKitDidLoadServerTime[] = "kNotificationQVDateKitDidLoadServerTime";
inline constexpr char kNotificationQVDateKitLoadServerTimeFailed[] = "kNotificationQVDateKitLoadServerTimeFailed";

// The time from the network, for what the device's clock must not decide.
class QVDateKitHelper : public stage::Object {
public:
    static QVDateKitHelper* sharedDateKitHelper();

    // Ends in one notification: loaded, with the date, or failed. Ignored while a request is on its way.
    void requestServerTime(float timeout = 20);
    bool isLoadingServerTime() const { return m_loading; }
    // The date in a server's answer, or null.
    static QVDate* parseDate(std::string_view answer);

private:
    void ask(int server);

    bool m_loading = false;
    float m_timeout = 0;
};

}
