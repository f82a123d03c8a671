/*
 * Keeps the process's Java machine, gives the calling thread its environment, finds classes and
 * converts texts and lists in both directions. setJavaMachine comes first, since without a machine
 * there is no environment, and the other functions use theirs unchecked.
 */
#include "stage/java/JavaMachine.h"

#include "stage/base/Text.h"

#include <algorithm>

namespace stage {

static JavaVM* s_machine = nullptr;
static jobject s_loader = nullptr;
// Meaningful only while s_loader is set.
static jmethodID s_loadClass = nullptr;

void setJavaMachine(JavaVM* machine, jclass appClass)
{
    s_machine = machine;
    // Without a loader findJavaClass falls back on FindClass. JNI_OnLoad uses that: it calls this
    // once without a class, finds the app's classes, then calls again with one of them.
    s_loader = nullptr;
    JNIEnv* java = javaEnvironment();
    if (!java || !appClass)
        return;
    jclass loaders = java->FindClass("java/lang/ClassLoader");
    s_loadClass = java->GetMethodID(loaders, "loadClass", "(Ljava/lang/String;)Ljava/lang/Class;");
    jmethodID loader = java->GetMethodID(java->GetObjectClass(appClass), "getClassLoader", "()Ljava/lang/ClassLoader;");
    // A local reference would end with the native call and hold for one thread only; a global one
    // serves every thread.
    s_loader = java->NewGlobalRef(java->CallObjectMethod(appClass, loader));
}

// A thread that was attached here has to leave Java before it ends.
struct Attachment {
    bool attached = false;
    ~Attachment()
    {
        if (attached)
            s_machine->DetachCurrentThread();
    }
};

// Where the machine writes the environment: a JDK's jni.h wants a `void**` for it, a phone's a `JNIEnv**`.
struct Place {
    void* java = nullptr;
    template <class T> operator T**() { return reinterpret_cast<T**>(&java); }
};

JNIEnv* javaEnvironment()
{
    // Destroyed when its thread ends. Threads that Java had already attached keep the flag false
    // and are not detached here.
    static thread_local Attachment thread;
    Place place;
    // A daemon thread does not hold up the machine's shutdown. After the first call GetEnv
    // succeeds and nothing is attached again.
    if (s_machine && s_machine->GetEnv(place, JNI_VERSION_1_6) == JNI_EDETACHED)
        thread.attached = s_machine->AttachCurrentThreadAsDaemon(place, nullptr) == JNI_OK;
    return static_cast<JNIEnv*>(place.java);
}

jclass findJavaClass(JNIEnv* java, const char* path)
{
    if (!s_loader)
        return java->FindClass(path);
    // loadClass wants dots where FindClass wants slashes: "java/lang/String" becomes
    // "java.lang.String".
    std::string name = path;
    std::ranges::replace(name, '/', '.');
    return static_cast<jclass>(java->CallObjectMethod(s_loader, s_loadClass, toJava(java, name)));
}

static_assert(sizeof(jchar) == sizeof(char16_t));

jstring toJava(JNIEnv* java, std::string_view text)
{
    std::u16string units = toUtf16(text);
    return java->NewString(reinterpret_cast<const jchar*>(units.data()), jsize(units.size()));
}

std::string fromJava(JNIEnv* java, jstring text)
{
    if (!text)
        return {};
    // The length counts UTF-16 units, so a sign beyond the basic plane takes two.
    std::u16string units(size_t(java->GetStringLength(text)), 0);
    java->GetStringRegion(text, 0, jsize(units.size()), reinterpret_cast<jchar*>(units.data()));
    return fromUtf16(units);
}

jobjectArray toJava(JNIEnv* java, const std::vector<std::string>& texts)
{
    jobjectArray array = java->NewObjectArray(jsize(texts.size()), java->FindClass("java/lang/String"), nullptr);
    for (size_t i = 0; array && i < texts.size(); ++i) {
        jstring text = toJava(java, texts[i]);
        java->SetObjectArrayElement(array, jsize(i), text);
        // Let go at each turn, or a long list would pile up local references.
        java->DeleteLocalRef(text);
    }
    return array;
}

std::vector<std::string> fromJava(JNIEnv* java, jobjectArray texts)
{
    std::vector<std::string> copies;
    for (jsize i = 0, count = texts ? java->GetArrayLength(texts) : 0; i < count; ++i) {
        auto text = static_cast<jstring>(java->GetObjectArrayElement(texts, i));
        copies.push_back(fromJava(java, text));
        java->DeleteLocalRef(text);
    }
    return copies;
}

}
