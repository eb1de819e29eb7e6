// The language that the player reads: texts, fonts, and pictures with lettering.
//
// Every visible text is an English literal in the code, with a unique key. Translations are in lang/lang_CODE.json of the built assets, under the
// same keys. `mossgrove-texts` lists all texts to translate.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw.hpp"
#include "engine/log.hpp"

namespace global {
extern std::string lang;         // "en" or "ja"
extern std::string lang_folder;  // folder of the translations; empty: the built assets
}  // namespace global

bool is_english();
template <class T>
T langopt(T english, T japanese) {
    return global::lang == "ja" ? japanese : english;
}

std::string stringsetloc(std::string_view english, std::string_view key);
// A text in a table. Call it to get the text in the current language.
struct Text {
    std::string_view english, key;  // without a key it is the same in every language
    std::string operator()() const { return key.empty() ? std::string(english) : stringsetloc(english, key); }
};
void list_texts(std::map<std::string, std::string>* into);  // records every text that is requested from now on; null: stops
std::string scr_loc_get_lang_string(std::string_view key);  // "--missing-string--" when it has no translation

// Replaces ~1, ~2, ... with the values, in this order.
std::string substringargs(std::string text, const std::vector<std::string>& values);
std::string string_hash_to_newline_ex(std::string_view text);  // "#" breaks the line, "`#" is a hash

// Fonts by purpose: "main", "mainbig", "tinyzideza", "dotumche", "comicsans", "small", "8bit", "8bit_mixed".
Font scr_loc_get_font(std::string_view use);
void scr_loc_set_draw_font(std::string_view use);
// A picture with lettering, by its English name. Returns the Japanese version if the game is in Japanese and there is one.
Sprite scr_loc_get_sprite(std::string_view english_name);

void scr_loc_init_localization();  // chooses the language and loads its texts
void scr_change_language();
std::vector<std::string> languages();  // installed ones only

// Numbers and texts as the values of a text's ~1, ~2.
inline std::string as_value(std::string_view text) { return std::string(text); }
inline std::string as_value(double number) { return fmt::format("{}", number); }
