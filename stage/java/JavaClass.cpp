/*
 * Calls static Java methods with arguments and answers held in variants. A call opens a frame for
 * local references, finds the class, looks up the method by the signature that the variants spell,
 * converts the arguments and picks the JNI function for the wanted answer. A failure returns false
 * and leaves the caller's answer as it was.
 */
#include "stage/java/JavaClass.h"

#include "stage/java/JavaMachine.h"

namespace stage {

// Joins several lambdas into one overload set for std::visit. A generic one takes the alternatives
// that have no exact match among the others.
template <class... Cases> struct Match : Cases... {
    using Cases::operator()...;
};

// What a call makes in Java is let go at its end: the stage thread never returns there to have it done.
class LocalFrame {
public:
    // Without an environment, or when the frame cannot be opened, m_java stays null and the
    // destructor pops nothing.
    explicit LocalFrame(JNIEnv* java)
        : m_java(java && java->PushLocalFrame(References) == JNI_OK ? java : nullptr)
    { }
    ~LocalFrame()
    {
        if (m_java)
            m_java->PopLocalFrame(nullptr);
    }
    explicit operator bool() const { return m_java; }

private:
    static constexpr int References = 16;
    JNIEnv* m_java;
};

// In the order of a JavaValue's alternatives.
static constexpr const char* Letters[] = { "V", "Z", "I", "F", "D", "Ljava/lang/String;", "[Ljava/lang/String;" };

static std::string signature(const JavaValue& answer, std::initializer_list<JavaValue> arguments)
{
    // An int and a bool with a text as answer give "(IZ)Ljava/lang/String;".
    std::string text = "(";
    for (const auto& argument : arguments)
        text += Letters[argument.index()];
    return text + ')' + Letters[answer.index()];
}

static jvalue argument(JNIEnv* java, const JavaValue& value)
{
    // Texts and lists both reach the last case, where overloading picks the right toJava. They
    // become local references, which live until the caller's frame is popped.
    return std::visit(Match {
                          [](std::monostate) { return jvalue {}; },
                          [](bool value) { return jvalue { .z = value }; },
                          [](int value) { return jvalue { .i = value }; },
                          [](float value) { return jvalue { .f = value }; },
                          [](double value) { return jvalue { .d = value }; },
                          [=](const auto& texts) { return jvalue { .l = toJava(java, texts) }; },
                      },
        value);
}

bool JavaClass::invoke(const char* name, JavaValue& answer, std::initializer_list<JavaValue> arguments) const
{
    JNIEnv* java = javaEnvironment();
    LocalFrame frame(java);
    if (!frame)
        return false;
    jclass type = findJavaClass(java, m_path);
    jmethodID method = type ? java->GetStaticMethodID(type, name, signature(answer, arguments).c_str()) : nullptr;
    if (!method) {
        // A Java side may lack it.
        java->ExceptionClear();
        return false;
    }
    std::vector<jvalue> values;
    for (const auto& value : arguments)
        values.push_back(argument(java, value));
    if (java->ExceptionCheck()) {
        // A text that Java has no room for.
        java->ExceptionClear();
        return false;
    }
    const jvalue* given = values.data();
    // A string must not be read while an exception is pending. The empty text returned instead is
    // dropped by the check after the call.
    auto textOf = [&](jobject text) {
        return java->ExceptionCheck() ? std::string() : fromJava(java, static_cast<jstring>(text));
    };
    // The alternative that `answer` holds on entry chooses the call; its value plays no part.
    JavaValue result = std::visit(
        Match {
            [&](std::monostate) { return java->CallStaticVoidMethodA(type, method, given), JavaValue(); },
            [&](bool) { return JavaValue(java->CallStaticBooleanMethodA(type, method, given) == JNI_TRUE); },
            [&](int) { return JavaValue(java->CallStaticIntMethodA(type, method, given)); },
            [&](float) { return JavaValue(java->CallStaticFloatMethodA(type, method, given)); },
            [&](double) { return JavaValue(java->CallStaticDoubleMethodA(type, method, given)); },
            [&](const auto&) { return JavaValue(textOf(java->CallStaticObjectMethodA(type, method, given))); },
        },
        answer);
    // Only the exception tells a failed call from one that answered 0 or false.
    if (java->ExceptionCheck()) {
        java->ExceptionDescribe();
        java->ExceptionClear();
        return false;
    }
    answer = std::move(result);
    return true;
}

}
