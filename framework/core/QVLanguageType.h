#pragma once

namespace quorvane {

// Saved with the settings: the numbers stay.
enum QVLanguageType : int {
    LanguageUnknown,
    English,
    ChineseSimplified,
    ChineseTraditional,
    Russian,
    Vietnamese,
    Thai,
    Portuguese,
    German,
    French,
    Spanish,
    Polish,
    Japanese,
    Italian,
    Korean,
    Arabic,
};

}
