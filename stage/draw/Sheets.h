#pragma once

#include "stage/draw/Frame.h"

#include <unordered_map>

namespace stage {

// Frames by name. Names are global and exact; of two sheets with the same name, the one loaded last counts.
class Sheets {
public:
    static Sheets& shared();

    // Loading again does no harm. False when the list or its texture is missing or damaged.
    bool load(std::string_view list);
    // Pictures in use keep their frames.
    void drop(std::string_view list);
    // Brings a dropped sheet back by itself. Null, quietly, for an unknown name.
    Frame* frame(std::string_view name);
    // A frame without a sheet.
    void add(std::string_view name, Frame* frame);

private:
    struct Sheet {
        std::string path;
        float contentScale = 0;
        // Empty once dropped.
        std::vector<std::pair<std::string, Ref<Frame>>> frames;
    };
    using Entry = std::pair<const std::string, Sheet>;
    struct Owner {
        Ref<Frame> frame;
        // Where the frame comes from again after the sheet was dropped.
        Entry* sheet;
    };
    struct Hash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    bool read(Entry& entry);

    std::map<std::string, Sheet, std::less<>> m_sheets;
    std::unordered_map<std::string, Owner, Hash, std::equal_to<>> m_names;
    const Entry* m_last = nullptr;
};

// The frame of a sheet when there is one of that name, else the whole picture of the file. Null when both are missing.
Frame* findFrame(std::string_view name);

}
