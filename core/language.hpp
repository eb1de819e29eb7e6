// The language that the player reads: texts, fonts, and pictures with lettering.
//
// Every visible text stands in the code as its English literal beside a key that no other text has. Translations lie beside
// the built pictures, in lang/lang_CODE.json, under the same keys; `mossgrove-texts` lists what there is to translate.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw.hpp"
#include "engine/log.hpp"

namespace global {
extern std::string lang;         // "en" or "ja"
extern std::string lang_folder;  // where translations are looked for, when it isn't the usual place
}  // namespace global

bool is_english();
template <class T>
T langopt(T english, T japanese) {
    return global::lang == "ja" ? japanese : english;
}

std::string stringsetloc(std::string_view english, std::string_view key);
// A text that stands in a table; called, it is the text in the current language.
struct Text {
    std::string_view english, key;  // without a key it is the same in every language
    std::string operator()() const { return key.empty() ? std::string(english) : stringsetloc(english, key); }
};
void list_texts(std::map<std::string, std::string>* into);  // from now on, every text that is asked for; null: no more
std::string scr_loc_get_lang_string(std::string_view key);  // "--missing-string--" when it has no translation

// ~1, ~2, ... become the values, in this order.
std::string substringargs(std::string text, const std::vector<std::string>& values);
std::string string_hash_to_newline_ex(std::string_view text);  // "#" breaks the line, "`#" is a hash

// Fonts are asked for by what they are for: "main", "mainbig", "tinyzideza", "dotumche", "comicsans", "small", "8bit", "8bit_mixed".
Font scr_loc_get_font(std::string_view use);
void scr_loc_set_draw_font(std::string_view use);
// A picture with lettering by its English name; the Japanese one when there is one.
Sprite scr_loc_get_sprite(std::string_view english_name);

void scr_loc_init_localization();  // chooses the language and loads what belongs to it
void scr_change_language();
std::vector<std::string> languages();  // those that are installed

// Numbers and texts as the values of a text's ~1, ~2.
inline std::string as_value(std::string_view text) { return std::string(text); }
inline std::string as_value(double number) { return fmt::format("{}", number); }
