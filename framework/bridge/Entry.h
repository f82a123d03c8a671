#pragma once

#include "stage/java/JavaEntry.h"

// A native method of the class through which the Java side speaks to the game:
//
//     ENTRY(jint, getCurrentLanguage) { return ...; }
#define ENTRY(Result, method, ...)                                                                                     \
    JAVA_ENTRY(com_quorvane_Driftwell_QVJniHelper, Result, method __VA_OPT__(, ) __VA_ARGS__)
