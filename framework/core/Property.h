#pragma once

#include "stage/base/Object.h"

#include <string>

namespace quorvane {

// What a member holds: itself, or the plain value that a masked counter names.
template <class T> struct PlainType {
    using Type = T;
};
template <class T>
requires requires { typename T::Plain; }
struct PlainType<T> {
    using Type = typename T::Plain;
};
template <class T> using Plain = typename PlainType<T>::Type;

// What a getter answers: the plain value, or a plain pointer to an object that the record owns.
template <class T> struct ShownAs {
    using Type = Plain<T>;
};
template <class T> struct ShownAs<stage::Ref<T>> {
    using Type = T*;
};
template <> struct ShownAs<std::string> {
    using Type = const std::string&;
};
template <class T> using Shown = typename ShownAs<T>::Type;

}

// clang-format off

// A member with the getter and the setter that only read and write it, in one line with its first value:
//
//     PROPERTY(int, VideoCount, videoCount) = 0;      // int videoCount = 0, getVideoCount(), setVideoCount(int)
//     READ_PROPERTY(double, FeedTime, feedTime) = 0;  // the same without a setter
//
// They close the public part of a class: the member is private, and so is what follows.
#define PROPERTY(type, Name, member) \
public: \
    void set##Name(quorvane::Shown<type> value) { member = value; } \
    READ_PROPERTY(type, Name, member)

#define READ_PROPERTY(type, Name, member) \
public: \
    quorvane::Shown<type> get##Name() const { return member; } \
private: \
    type member
