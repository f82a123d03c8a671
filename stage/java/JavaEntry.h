#pragma once

#include "stage/java/JavaMachine.h"
#include "stage/loop/Loop.h"

#include <type_traits>

namespace stage {

// How a native method's signature spells a type.
template <class T> constexpr const char* javaLetter()
{
    if constexpr (std::is_void_v<T>)
        return "V";
    else if constexpr (std::is_same_v<T, jboolean>)
        return "Z";
    else if constexpr (std::is_same_v<T, jint>)
        return "I";
    else if constexpr (std::is_same_v<T, jfloat>)
        return "F";
    else if constexpr (std::is_same_v<T, jdouble>)
        return "D";
    else if constexpr (std::is_same_v<T, jstring>)
        return "Ljava/lang/String;";
    else {
        static_assert(std::is_same_v<T, jobjectArray>);
        return "[Ljava/lang/String;";
    }
}

// A native method of the app's Java side. Java finds it by its exported name when it has loaded the library itself; in
// a machine that a program has started it is registered by hand.
class JavaEntry {
public:
    // The class path with underscores.
    template <class Result, class... Args>
    JavaEntry(const char* path, const char* method, Result (*function)(JNIEnv*, jclass, Args...))
        : JavaEntry(path, method, "(" + (std::string() + ... + javaLetter<Args>()) + ")" + javaLetter<Result>(),
            reinterpret_cast<void*>(function))
    { }

private:
    JavaEntry(const char* path, const char* method, std::string signature, void* function);
};

// Defines one, with `java` as the way into the machine:
//
//     JAVA_ENTRY(com_quorvane_Driftwell_QVJniHelper, jint, getCurrentLanguage) { return ...; }
#define JAVA_ENTRY(path, Result, method, ...)                                                                          \
    extern "C" JNIEXPORT Result JNICALL Java_##path##_##method(JNIEnv*, jclass __VA_OPT__(, ) __VA_ARGS__);            \
    static const stage::JavaEntry path##_##method(#path, #method, Java_##path##_##method);                             \
    Result Java_##path##_##method([[maybe_unused]] JNIEnv* java, jclass __VA_OPT__(, ) __VA_ARGS__)

// What Java reports, on whatever thread: the function runs on the stage thread in the next frame, with copies.
template <class... Parameters, class... Args> void later(void (*function)(Parameters...), Args... arguments)
{
    runOnStage([=] { function(arguments...); });
}

}
