#pragma once

// The three cells of the special sale, from the top.
enum class SpecialSaleType { FirstPackage, SecondPackage, FreeGold };
