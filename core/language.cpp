/*
 * Supplies texts, fonts and pictures in the current language, global::lang. English texts come
 * from the callers themselves; for another language, scr_loc_init_localization loads a map from a
 * JSON file, and lookups fall back to English where it has no entry. `loaded` remembers the
 * language of that map, so repeated calls don't read the file again. A change of language goes
 * through the saved setting, which the initialisation reads back.
 */
#include "core/language.hpp"

#include <clocale>
#include <nlohmann/json.hpp>
#include <set>

#include "core/platform.hpp"
#include "core/storage.hpp"
#include "engine/engine.hpp"

namespace global {
std::string lang;  // not reset by a new game
std::string lang_folder;
GLOBALS(lang_folder)
}  // namespace global

namespace {

using Texts = std::map<std::string, std::string, std::less<>>;
Texts texts;         // in the current language; empty for English
std::string loaded;  // their language
// Keys already logged as missing, so that a text asked for in every frame fills only one line of
// the log.
std::set<std::string, std::less<>> missing;
std::map<std::string, std::string>* text_list = nullptr;

constexpr std::string_view missing_text = "--missing-string--";

std::string language_file(const std::string& folder, const std::string& language) {
    // If lang_folder is set, it replaces the assets folder. The rest is like lang/lang_ja.json.
    return fmt::format("{}/{}/lang_{}.json", global::lang_folder.empty() ? audio::assets() : global::lang_folder, folder, language);
}

Texts read_texts(const std::string& file) {
    Texts read;
    const std::optional<std::string> text = files::read(file);
    if (!text) {
        note("file: {}does not exist", file);
        return read;
    }
    // With false, broken JSON gives a discarded value instead of an exception, and the check for
    // an object catches it.
    const nlohmann::json all = nlohmann::json::parse(*text, nullptr, false);
    if (!all.is_object()) {
        note("file: {} can't be read", file);
        return read;
    }
    // Values that aren't strings are kept as their JSON text, so a date written as a number still
    // reaches date_of.
    for (const auto& [key, value] : all.items()) read[key] = value.is_string() ? value.get<std::string>() : value.dump();
    return read;
}

double date_of(const Texts& from) {
    const auto date = from.find("date");
    // No date, or one that isn't a number, counts as 0.
    return date == from.end() ? 0 : std::strtod(date->second.c_str(), nullptr);
}

// Loads the shipped texts, or a newer copy from lang-new/. The log tells translators which one is used.
Texts load_texts(const std::string& language) {
    std::string file = language_file("lang", language);
    note("loading lang: {}", file);
    Texts chosen = read_texts(file);
    if (const std::string copy = language_file("lang-new", language); files::exists(copy)) {
        Texts newer = read_texts(copy);
        note("orig_date: {}", date_of(chosen));
        note(" new_date: {}", date_of(newer));
        // The shipped texts win a tie. If they couldn't be read, their date is 0, so a copy with a
        // positive date replaces them.
        const bool is_newer = date_of(newer) > date_of(chosen);
        note("using {} language file", is_newer ? "new" : "orig");
        if (is_newer) file = copy, chosen = std::move(newer);
    }
    note("loaded: {}, entries: {}", file, chosen.size());
    return chosen;
}

// Pictures whose Japanese name isn't just the English one with ja_ inserted.
struct IrregularName {
    std::string_view name, english, japanese;
};
constexpr IrregularName irregular_names[] = {
    {"spr_ja_funnytext_daisuki", "spr_funnytext_love", "spr_ja_funnytext_daisuki"},
    {"spr_funnytext_physical_challenges", "spr_funnytext_physical_challenges", "spr_ja_funnytext_physical_challenge"},
};

std::string system_language() {
    // The first variable that is set and not empty decides, even against later ones: LC_ALL=en_US
    // with LANG=ja_JP gives English.
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* name = std::getenv(variable); name && *name) return std::string_view(name).starts_with("ja") ? "ja" : "en";
    return "en";
}

bool installed(const std::string& language) { return language == "en" || files::exists(language_file("lang", language)); }

struct FontUse {
    const char* use;
    const char* english;
    const char* japanese;
};
constexpr FontUse fonts[] = {
    {"main", "fnt_main", "fnt_ja_main"},
    {"mainbig", "fnt_mainbig", "fnt_ja_mainbig"},
    {"tinyzideza", "fnt_tinyzideza", "fnt_ja_tinyzideza"},
    {"dotumche", "fnt_dotumche", "fnt_ja_dotumche"},
    {"comicsans", "fnt_comicsans", "fnt_ja_comicsans"},
    {"small", "fnt_small", "fnt_ja_small"},
    {"8bit", "fnt_8bit", "fnt_ja_8bit"},
    {"8bit_mixed", "fnt_8bit", "fnt_ja_8bit_mixed"},
};

}  // namespace

bool is_english() { return global::lang.empty() || global::lang == "en"; }

// Keeps the pointer, so the map must outlive its use. A null pointer ends the listing.
void list_texts(std::map<std::string, std::string>* into) { text_list = into; }

std::string stringsetloc(std::string_view english, std::string_view key) {
    // Listed before the language is looked at, so it works in English too. If a key comes twice,
    // the first text stays.
    if (text_list) text_list->emplace(key, english);
    if (is_english()) return std::string(english);
    const std::string text = scr_loc_get_lang_string(key);
    // The lookup reports a missing text by this marker, which players therefore don't see here.
    return text == missing_text ? std::string(english) : text;  // falls back to English
}

std::string scr_loc_get_lang_string(std::string_view key) {
    if (const auto text = texts.find(key); text != texts.end()) return text->second;
    if (missing.emplace(key).second) note("ERROR: string id {} for language {} is missing", key, global::lang);
    return std::string(missing_text);
}

std::string substringargs(std::string text, const std::vector<std::string>& values) {
    for (std::size_t i = 0; i < values.size(); i++) {
        const std::string marker = "~" + std::to_string(i + 1);
        // Goes on searching behind the inserted value. A value that contains its own marker would
        // otherwise be replaced without end.
        for (std::size_t at = text.find(marker); at != std::string::npos; at = text.find(marker, at + values[i].size()))
            text.replace(at, marker.size(), values[i]);
    }
    return text;
}

std::string string_hash_to_newline_ex(std::string_view text) {
    std::string lines;
    for (std::size_t i = 0; i < text.size(); i++) {
        // A backtick before # keeps the #: "a#b`#c" becomes "a", a line break and "b#c". Any other
        // backtick stays in the text.
        if (text[i] == '`' && i + 1 < text.size() && text[i + 1] == '#') lines += text[++i];
        else lines += text[i] == '#' ? '\n' : text[i];
    }
    return lines;
}

Font scr_loc_get_font(std::string_view use) {
    for (const FontUse& font : fonts)
        if (use == font.use) return Font(langopt(font.english, font.japanese));
    // An unknown use gets the English main font, whatever the language.
    return Font(fonts[0].english);
}
void scr_loc_set_draw_font(std::string_view use) { draw::state().font = scr_loc_get_font(use); }

Sprite scr_loc_get_sprite(std::string_view english_name) {
    std::string japanese(english_name);  // spr_prize: spr_ja_prize
    // Without an underscore, find() gives npos, and npos + 1 is 0, so ja_ goes to the front.
    japanese.insert(english_name.find('_') + 1, "ja_");
    for (const IrregularName& it : irregular_names)
        if (it.name == english_name) {
            // Callers may ask by the Japanese name, so the English name has to be replaced as
            // well.
            english_name = it.english;
            japanese = it.japanese;
        }
    const Sprite translated = global::lang == "ja" ? draw::sprite_named(japanese) : Sprite();
    // A picture without a Japanese version is shown in English.
    return translated ? translated : Sprite(english_name);
}

std::vector<std::string> languages() {
    std::vector<std::string> list{"en"};
    if (installed("ja")) list.push_back("ja");
    return list;
}

void scr_loc_init_localization() {
    if (ossafe_file_exists("true_config.ini")) {
        ossafe_ini_open("true_config.ini");
        // If the file has no such entry, the system's language is used.
        global::lang = ini_read("LANG", "LANG", system_language());
        ossafe_ini_close();
    } else if (global::lang.empty()) {
        global::lang = system_language();
    }
    if (!installed(global::lang)) global::lang = "en";  // otherwise all its texts would be missing
    // The first call always gets past this, because `loaded` is still empty.
    if (loaded == global::lang) return;
    loaded = global::lang;
    // The logged keys belong to the previous language; the new one may lack others.
    missing.clear();
    texts = is_english() ? Texts() : load_texts(global::lang);
}

void scr_change_language() {
    // Leaves English only if Japanese is installed. Any other language goes back to English.
    global::lang = is_english() && installed("ja") ? "ja" : "en";
    ossafe_ini_open("true_config.ini");
    ini_write("LANG", "LANG", global::lang);
    ossafe_ini_close();
    ossafe_savedata_save();
    // Must follow the saving: it reads the language from the file and would otherwise bring back
    // the old one.
    scr_loc_init_localization();
}

// Placed in a room, it hides the layers for other languages. Their name, or their picture's, is like NAME_lang_ja_1.
struct obj_loc_lang_helper : Object<obj_loc_lang_helper> {
    static bool is_foreign(std::string_view name) {
        constexpr std::string_view tag = "_lang_";
        const std::size_t at = name.find(tag);
        // Two letters, a separator and at least one more character must follow the tag, so
        // NAME_lang_ja alone doesn't count. global::lang can be empty for English, hence the
        // explicit "en".
        return at != name.npos && name.size() > at + tag.size() + 3 && name.substr(at + tag.size(), 2) != (is_english() ? "en" : global::lang);
    }
    void create() override {
        visible = false;
        // Runs once, on creation, and only hides layers. A later change of language doesn't show
        // them again here.
        for (Layer& layer : world::layers())
            if (is_foreign(layer.name) || is_foreign(draw::sprite_name(layer.picture))) layer.visible = false;
    }
};
