#pragma once

#include <initializer_list>
#include <string>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace stage {

// What Java methods take and answer; the first is nothing at all.
using JavaValue = std::variant<std::monostate, bool, int, float, double, std::string, std::vector<std::string>>;

// A class of the app's Java side, by its path with slashes. Its static methods are looked up at each call, by name and
// by the signature that the arguments and the answer spell:
//
//     int channel = helper.ask("getChannel", 21);              // ()I
//     helper.call("prepareInterstitialAd", platform, unitId);  // (ILjava/lang/String;)V
//
// A null text goes as an empty one.
class JavaClass {
public:
    explicit constexpr JavaClass(const char* path)
        : m_path(path)
    { }

    const char* path() const { return m_path; }

    // False when there is no such method, or it failed.
    template <class... T> bool call(const char* method, T... arguments) const
    {
        JavaValue nothing;
        return invoke(method, nothing, { value(std::move(arguments))... });
    }

    // `failure` when there is no such method, or it failed. A null text comes back as an empty one.
    template <class Answer, class... T> Answer ask(const char* method, Answer failure, T... arguments) const
    {
        static_assert(!std::is_same_v<Answer, std::vector<std::string>>, "no method answers with a list");
        JavaValue answer = std::move(failure);
        invoke(method, answer, { value(std::move(arguments))... });
        return std::get<Answer>(std::move(answer));
    }

private:
    template <class T> static JavaValue value(T argument)
    {
        return JavaValue(std::in_place_type<T>, std::move(argument));
    }
    static JavaValue value(const char* text) { return std::string(text ? text : ""); }

    // The kind of answer is that of the value to be replaced.
    bool invoke(const char* method, JavaValue& answer, std::initializer_list<JavaValue> arguments) const;

    const char* m_path;
};

}
