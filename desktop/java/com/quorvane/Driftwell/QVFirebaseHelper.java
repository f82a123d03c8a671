package com.quorvane.Driftwell;

import com.quorvane.sandbox.Sandbox;
import com.quorvane.sandbox.Settings;

/** Analytics, which go into the sandbox's log, and the remote configuration. */
public final class QVFirebaseHelper {
    private QVFirebaseHelper() {}

    public static int getIntFirebaseRemoteConfig(String key) {
        return Settings.number("remote." + key);
    }

    public static float getFloatFirebaseRemoteConfig(String key) {
        return (float) Settings.real("remote." + key);
    }

    public static String getStringFirebaseRemoteConfig(String key) {
        return Settings.text("remote." + key);
    }

    public static void events(String event) {
        Sandbox.log("event " + event);
    }

    public static void firebasePostEvents(String event) {
        Sandbox.log("event " + event);
    }

    public static void multipleEvents(String event, String parameter) {
        Sandbox.log("event " + event + " " + parameter);
    }

    public static void levelStart(String level) {
        Sandbox.log("start " + level);
    }

    public static void levelEnd(String level, int score) {
        Sandbox.log("end " + level + " " + score);
    }

    public static void firebasePostScore(int level, int score) {
        Sandbox.log("score " + level + " " + score);
    }

    public static void postUserTotalRevenue(String event, float revenue) {
        Sandbox.log("revenue " + event + " " + revenue);
    }
}
