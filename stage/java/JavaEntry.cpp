#include "stage/java/JavaEntry.h"

#include <algorithm>

namespace stage {

struct Entry {
    std::string path;
    const char* method;
    std::string signature;
    void* function;
};

static std::vector<Entry>& entries()
{
    static std::vector<Entry> all;
    return all;
}

JavaEntry::JavaEntry(const char* path, const char* method, std::string signature, void* function)
{
    entries().push_back({ path, method, std::move(signature), function });
    std::ranges::replace(entries().back().path, '_', '/');
}

}

using namespace stage;

// Java calls it when it loads the library; a program that has started the machine calls it itself.
jint JNI_OnLoad(JavaVM* machine, void*)
{
    setJavaMachine(machine, nullptr);
    JNIEnv* java = javaEnvironment();
    jclass appClass = nullptr;
    for (auto& entry : entries()) {
        if (jclass type = java->FindClass(entry.path.c_str())) {
            JNINativeMethod method { const_cast<char*>(entry.method), entry.signature.data(), entry.function };
            java->RegisterNatives(type, &method, 1);
            appClass = type;
        }
        // A Java side declares only what it needs.
        java->ExceptionClear();
    }
    setJavaMachine(machine, appClass);
    return JNI_VERSION_1_6;
}
