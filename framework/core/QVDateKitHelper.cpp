#include "framework/core/QVDateKitHelper.h"

#include "framework/core/QVJSON.h"
#include "framework/core/QVNumber.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/files/Http.h"

using namespace stage;

namespace quorvane {

std::string kQVDateServerTimeUrl1 = "https://time1.driftwell.example";
std::string kQVDateServerTimeUrl2 = "https://time2.driftwell.example:9990";
std::string kQVDateServerTimeUrl3 = "https://time3.driftwell.example";

QVDateKitHelper* QVDateKitHelper::sharedDateKitHelper()
{
    static auto* helper = new QVDateKitHelper;
    return helper;
}

void QVDateKitHelper::requestServerTime(float timeout)
{
    if (m_loading || kQVDateServerTimeUrl1.empty())
        return;
    m_loading = true;
    m_timeout = timeout;
    Http::shared().setTimeouts(int(timeout), int(timeout));
    ask(0);
}

void QVDateKitHelper::ask(int server)
{
    const std::string* servers[] = { &kQVDateServerTimeUrl1, &kQVDateServerTimeUrl2, &kQVDateServerTimeUrl3 };
    while (server < 3 && servers[server]->empty())
        ++server;
    if (server == 3) {
        m_loading = false;
        post(kNotificationQVDateKitLoadServerTimeFailed);
        return;
    }
    // To connect and to read.
    double latest = wallTime() + 2 * m_timeout;
    Http::shared().get(*servers[server], [=, this](const HttpAnswer& answer) {
        QVDate* date = answer.succeeded ? parseDate(answer.body) : nullptr;
        if (!date)
            return ask(server + 1);
        // The answer has waited for a game that was away.
        if (wallTime() > latest)
            return ask(server);
        m_loading = false;
        post(kNotificationQVDateKitDidLoadServerTime, date);
    });
}

QVDate* QVDateKitHelper::parseDate(std::string_view answer)
{
    auto* values = as<Dictionary>(QVJSON::create()->objectWithString(answer));
    auto* stamp = values ? values->get<QVNumber>("servertimestamp") : nullptr;
    double seconds = stamp ? stamp->doubleValue() / 1000 : 0;
    std::tm fields;
    return seconds > 0 && toCalendar(seconds, fields) ? QVDate::createWithSecondsSince1970(seconds) : nullptr;
}

}
