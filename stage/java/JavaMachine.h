#pragma once

#include <jni.h>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

// The Java machine that the process runs in, or has started; null without one. `appClass` is any class of the app: the
// others are found through its loader, also from threads that Java knows nothing of.
void setJavaMachine(JavaVM* machine, jclass appClass);

// The calling thread's way into the machine, attached when it has to be. Null without a machine.
JNIEnv* javaEnvironment();

// By its path with slashes. Null, with an exception pending, when there is none.
jclass findJavaClass(JNIEnv* java, const char* path);

// Texts pass through UTF-16: Java's own form of UTF-8 writes signs beyond the basic plane in another way. Null counts
// as an empty text or list.
jstring toJava(JNIEnv* java, std::string_view text);
std::string fromJava(JNIEnv* java, jstring text);
jobjectArray toJava(JNIEnv* java, const std::vector<std::string>& texts);
std::vector<std::string> fromJava(JNIEnv* java, jobjectArray texts);

}
