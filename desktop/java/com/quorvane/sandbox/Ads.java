package com.quorvane.sandbox;

import com.quorvane.Driftwell.QVJniHelper;
import java.util.Arrays;
import java.util.List;

/** Rewarded videos, interstitials and the banner. One ad is one step: loaded, shown once, and loaded again. */
public final class Ads {
    private static final int PLATFORM = 5;

    private static boolean video;
    private static boolean interstitial;
    private static boolean banner;
    /** Counts the requests for a banner, so that one that was dismissed meanwhile does not appear. */
    private static int bannerRequest;

    private static final StringBuilder ASKED = new StringBuilder();

    private Ads() {}

    /** The units that were asked for since the last call, each with a space behind it. */
    public static String takeAskedUnits() {
        String units = ASKED.toString();
        ASKED.setLength(0);
        return units;
    }

    private static boolean loads(String unit) {
        ASKED.append(unit).append(' ');
        return Arrays.stream(Settings.text("failingUnits").split(",")).map(String::trim).noneMatch(
                failing -> failing.equals("*") || failing.equals(unit));
    }

    public static void loadVideo(String unit, boolean custom) {
        Sandbox.later(() -> {
            if (loads(unit)) {
                video = true;
                QVJniHelper.videoAdsDidCache(PLATFORM);
            } else {
                QVJniHelper.onVideoAdLoadFail(custom ? 1 : 0);
            }
        });
    }

    /** A test decides whether one is at hand. */
    public static void setVideo(boolean loaded) {
        video = loaded;
    }

    static void reset() {
        video = false;
        interstitial = false;
        banner = false;
    }

    public static boolean hasVideo() {
        return video;
    }

    public static boolean showVideo() {
        if (!video) {
            return false;
        }
        video = false;
        Sandbox.leaveGame();
        Sandbox.later(() -> {
            if (Settings.flag("videoBreaks")) {
                Sandbox.returnToGame();
                return;
            }
            QVJniHelper.videoAdsDidShow(PLATFORM);
            List<String> buttons = List.of("Watch it to the end", "Close it");
            Sandbox.ask("A video plays.", buttons, Settings.flag("watched"), watched -> {
                // The reward first: a popup gives none after the video has gone.
                if (watched) {
                    QVJniHelper.videoAdsCompleted(PLATFORM);
                }
                QVJniHelper.videoAdsDidDismiss(PLATFORM);
                end();
            });
        });
        return true;
    }

    public static void loadInterstitial(String unit, boolean custom) {
        Sandbox.later(() -> {
            interstitial = loads(unit);
            if (!interstitial) {
                QVJniHelper.onInterstitialAdLoadFail(custom ? 1 : 0);
            }
        });
    }

    public static boolean hasInterstitial() {
        return interstitial;
    }

    public static boolean showInterstitial() {
        if (!interstitial) {
            return false;
        }
        interstitial = false;
        Sandbox.leaveGame();
        Sandbox.ask("An ad.", List.of("Close it"), true, closed -> {
            QVJniHelper.onInterstitialAdDidClose(0);
            end();
        });
        return true;
    }

    private static void end() {
        earn();
        Sandbox.returnToGame();
    }

    private static void earn() {
        double revenue = Settings.real("revenue");
        if (revenue > 0) {
            QVJniHelper.TaichiUserRevenue(revenue);
        }
    }

    public static void showBanner(String unit, boolean custom) {
        int height = Settings.number("bannerHeight");
        if (height <= 0) {
            return;
        }
        int request = ++bannerRequest;
        Sandbox.later(() -> {
            if (request != bannerRequest) {
                return;
            }
            if (!loads(unit)) {
                QVJniHelper.onBannerAdLoadFail(custom ? 1 : 0);
                return;
            }
            // Screens ask for both as soon as they hear of the banner.
            banner = true;
            QVJniHelper.setBannerAdHeightInternal(0, height);
            QVJniHelper.onBannerCustomAdLoadSuccess();
            QVJniHelper.postWillShowBannerAdNotification();
            earn();
        });
    }

    public static void dismissBanner() {
        ++bannerRequest;
        if (banner) {
            banner = false;
            Sandbox.soon(QVJniHelper::postWillDismissBannerAdNotification);
        }
    }

    public static boolean showsBanner() {
        return banner;
    }
}
