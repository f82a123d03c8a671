#pragma once

namespace quorvane {

// Analytics and remote configuration of the app's Java side. Without a Java side events go nowhere, and nothing is
// configured.
class QVFirebaseHelper {
public:
    static void firebaseEvents(const char*) { }
    static void firebaseSelectContentEvents(const char*, const char*) { }
    static void firebaseTaiChiTotalRevenue(const char*, float) { }

    static int firebaseGetIntRemoteConfigForKey(const char*) { return 0; }
    static float firebaseGetFloatRemoteConfigForKey(const char*) { return 0; }
};

}
