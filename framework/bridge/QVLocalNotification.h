#pragma once

#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVDate.h"

namespace quorvane {

// A moment in the device's local time.
struct QVNotificationDate {
    int year, month, day, hour, minute, second;
};

// Reminders that the device shows while the game is away. Each comes once.
class QVLocalNotification {
public:
    static void cancelAllNotifications() { QVJniCancelAllLocalNotifications(); }
    static void scheduleNotification(double secondsFromNow, const char* text)
    {
        QVJniScheduleLocalNotification(text, secondsFromNow);
    }
    static void scheduleNotification(const QVNotificationDate& date, const char* text)
    {
        auto* moment = QVDate::createWithFields(date.year, date.month, date.day, date.hour, date.minute, date.second);
        scheduleNotification(moment->timeIntervalSinceDate(QVDate::now()), text);
    }
};

}
