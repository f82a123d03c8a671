package com.quorvane.Driftwell;

import com.quorvane.sandbox.Ads;
import com.quorvane.sandbox.Sandbox;
import com.quorvane.sandbox.Settings;
import com.quorvane.sandbox.Store;

/** What the game's library asks of the app, and what the app tells it. A phone has a class of the same name. */
public final class QVJniHelper {
    private QVJniHelper() {}

    // --- The app and the device

    public static String getAppName() {
        return Settings.text("name");
    }

    public static String getAppVersion() {
        return Settings.text("version");
    }

    public static int getChannel() {
        return Settings.number("channel");
    }

    public static int getCountryCode() {
        return Settings.number("country");
    }

    public static int getAndroidPNotchHeight() {
        return Settings.number("notch");
    }

    public static boolean checkSoundEffectAvailable() {
        return Settings.flag("soundEffects");
    }

    public static boolean isInitiativeInviteRateUs() {
        return Settings.flag("asksForRating");
    }

    public static boolean isPrivacyOptionsRequired() {
        return Settings.flag("privacyOptions");
    }

    public static void gameExit() {
        Sandbox.log("The game ends itself");
    }

    public static void cancelAllLocalNotifications() {}

    // --- What opens outside the game

    public static void showAlert(String title, String message, String button) {
        Sandbox.show(title, message);
    }

    public static void openRateUrl() {
        Sandbox.show("Rating", "The store's page of the game");
    }

    public static void openSupportMail(String address, String subject, String message, String button) {
        Sandbox.show("Mail to " + address, subject + "\n\n" + message);
    }

    public static void openGDPRTermsOfServicesUrl() {
        Sandbox.show("Link", "Terms of service");
    }

    public static void openGDPRPrivacyPolicyUrl() {
        Sandbox.show("Link", "Privacy policy");
    }

    public static void showPrivacyOptionsForm() {
        Sandbox.show("Form", "Privacy options");
    }

    // --- Ads

    public static void initializeAds() {}

    public static void initializeCustomAds() {}

    public static void setVideoAdsSoundEnable(boolean on) {}

    public static void prepareVideoAdmobAds(int platform, String unit) {
        Ads.loadVideo(unit, false);
    }

    public static void prepareVideoCustomAd(int platform, String unit) {
        Ads.loadVideo(unit, true);
    }

    public static boolean isVideoAdAvailable() {
        return Ads.hasVideo();
    }

    public static boolean showVideoAd() {
        return Ads.showVideo();
    }

    public static void prepareInterstitialAd(int platform, String unit) {
        Ads.loadInterstitial(unit, false);
    }

    public static void prepareInterstitialCustomAd(int platform, String unit) {
        Ads.loadInterstitial(unit, true);
    }

    public static boolean isInterstitialAdAvailable() {
        return Ads.hasInterstitial();
    }

    public static boolean showInterstitialAd() {
        return Ads.showInterstitial();
    }

    public static void showAdmobBannerAd(int platform, String unit, boolean mayReuseLast) {
        Ads.showBanner(unit, false);
    }

    public static void showBannerCustomAd(int platform, String unit, boolean mayReuseLast) {
        Ads.showBanner(unit, true);
    }

    public static void dismissBannerAd() {
        Ads.dismissBanner();
    }

    public static boolean isDisplayingBannerAd() {
        return Ads.showsBanner();
    }

    // --- The store

    public static void requestLocalizedPrice(String[] products, String[] others) {
        Store.tellPrices(products);
    }

    public static void purchaseProduct(String product, boolean unused) {
        Store.sell(product);
    }

    // --- What the game hears. It deals with all of it in its next frame, in this order.

    public static native void videoAdsDidCache(int platform);

    public static native void videoAdsDidShow(int platform);

    public static native void videoAdsCompleted(int platform);

    public static native void videoAdsDidDismiss(int platform);

    public static native void onVideoAdLoadFail(int custom);

    public static native void onInterstitialAdLoadFail(int custom);

    public static native void onInterstitialAdDidClose(int platform);

    public static native void setBannerAdHeightInternal(float y, float height);

    public static native void onBannerCustomAdLoadSuccess();

    public static native void onBannerAdLoadFail(int custom);

    public static native void postWillShowBannerAdNotification();

    public static native void postWillDismissBannerAdNotification();

    public static native void TaichiUserRevenue(double revenue);

    public static native void didUpdateAllLocalizedPrice(String[] products, String[] prices);

    public static native void updateAllLocalizedPriceFailed(String error);

    public static native void didPurchaseProduct(String product, String transaction);

    public static native void purchaseProductFailed(String product, String error, int code);

    // --- What the app asks the game, from inside a call of the game or of pump()

    public static native boolean isConsumableProduct(String product);
}
