/*
 * Tests how a language is chosen, how texts are looked up in it, and the functions that work on
 * letters. Shelf writes translations and the player's setting into a folder of its own and points
 * the game's globals there; choose() then makes the game read them, and stringsetloc() shows the
 * result. The language is global, so a case that changes it has to return to English.
 */
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>

#include "core/language.hpp"
#include "core/letters.hpp"
#include "core/storage.hpp"
#include "show/stage/contestants.hpp"
#include "tests/frame.hpp"
#include "text/glyphs.hpp"

namespace {

// A folder with translations and the player's setting.
class Shelf {
public:
    Shelf() {
        global::lang_folder = folder;
        global::savepath = folder / "";
        // No setting has been read yet; the first case expects that this counts as English.
        global::lang.clear();
    }
    ~Shelf() {
        // Reads the setting again, so it must run while lang_folder still points to the folder,
        // which is deleted after this body.
        choose("en");
        global::lang_folder.clear();
    }
    void put(const std::string& file, const std::string& text) { std::ofstream(folder / file) << text; }
    // Writes a translation with the names of the keys, and `texts`.
    void translate(const std::string& file, std::map<std::string, std::string> texts) {
        // While the list is set, every text that scr_ascii_input_names() asks for is added to it,
        // and entries given by the test stay as they are. The pointer is to a local copy, so it
        // has to be withdrawn before this function ends.
        list_texts(&texts);
        scr_ascii_input_names();
        list_texts(nullptr);
        put(file, nlohmann::json(texts).dump());
    }
    void choose(const std::string& language) {
        put("true_config.ini", "[LANG]\nLANG=" + language + "\n");
        scr_loc_init_localization();
    }

private:
    TestFolder folder;
};

}  // namespace

TEST_CASE("a missing or unknown language falls back to English") {
    Shelf shelf;
    CHECK(is_english());
    CHECK(stringsetloc("Hello", "greeting") == "Hello");
    // Japanese is unknown too as long as its file hasn't been written.
    for (const char* unknown : {"ja", "fr", ""}) {
        CAPTURE(unknown);
        shelf.choose(unknown);
        CHECK(global::lang == "en");
    }
    scr_change_language();
    CHECK(global::lang == "en");
    CHECK(languages() == std::vector<std::string>{"en"});

    // The new file is found without a restart: languages() now has two entries, and the next
    // change goes to Japanese.
    shelf.translate("lang/lang_ja.json", {{"greeting", "やあ"}, {"scr_ascii_input_names_slash_scr_ascii_input_names_8_0", "エンター"}});
    CHECK(languages().size() == 2);
    scr_change_language();
    CHECK(global::lang == "ja");
    CHECK(stringsetloc("Hello", "greeting") == "やあ");
    CHECK(key_name(13) == "エンター");
    CHECK(langopt(1, 2) == 2);

    // A missing translation falls back to English and is logged once.
    for (int time = 0; time < 2; time++) CHECK(stringsetloc("* Hello?/%", "gap") == "* Hello?/%");
    CHECK(logbook::count("string id gap for language ja is missing") == 1);
}

TEST_CASE("of two translations the newer one counts") {
    // The date in lang-new is compared with the 5 in lang. 6 wins, 4 loses, and an equal date
    // keeps the shipped file.
    const std::pair<const char*, const char*> cases[] = {{"5", "shipped"}, {"6", "newer"}, {"4", "shipped"}};
    for (const auto& [date, wanted] : cases) {
        CAPTURE(date);
        Shelf shelf;
        shelf.translate("lang/lang_ja.json", {{"which", "shipped"}, {"date", "5"}});
        shelf.translate("lang-new/lang_ja.json", {{"which", "newer"}, {"date", date}});
        shelf.choose("ja");
        CHECK(stringsetloc("", "which") == wanted);
        CHECK(logbook::count(fmt::format("using {} language file", wanted == std::string("newer") ? "new" : "orig")) > 0);
        shelf.choose("en");
    }
}

TEST_CASE("rooms hide layers that were drawn for the other language") {
    Shelf shelf;
    TestWorld world;
    // Only a name with something after `_lang_ja_` is hidden in English; without that last part it
    // is an ordinary name.
    const std::pair<const char*, bool> cases[] = {
        {"sign_lang_ja_1", false}, {"sign_lang_en_1", true}, {"sign_lang_ja", true}, {"sign_lang_ja_", true}, {"sign", true}};
    for (const auto& [name, visible] : cases) world::add_layer({}).name = name;
    // The helper does its work as it is made, so the layers have to exist before it.
    make(*Type::named("obj_loc_lang_helper"), 0, 0);
    for (const auto& [name, visible] : cases) {
        CAPTURE(name);
        CHECK(world::layer(name)->visible == visible);
    }
}

TEST_CASE("text functions work with letters, not bytes") {
    // ~1 is filled in first, so the ~2 that came with its text is replaced as well. An argument
    // that is missing leaves its mark in place.
    CHECK(substringargs("~1 and ~2, ~1", {"A~2", "B"}) == "AB and B, AB");
    CHECK(substringargs("~1 ~2", {"A"}) == "A ~2");
    CHECK(string_hash_to_newline_ex("A#B") == "A\nB");
    CHECK(string_hash_to_newline_ex("A`#B#C") == "A#B\nC");
    // A half-width letter and the voice mark after it become one letter. Where no such letter
    // exists, as with あ, the mark stays on its own.
    const std::pair<const char*, const char*> kana[] = {{"カタカナ", "かたかな"}, {"ｶﾞ", "が"},   {"ﾊﾟﾝ", "ぱん"}, {"アﾞ", "あ゛"}, {"ﾞ", "゛"},
                                                        {"ヴ x", "ゔ x"},         {"。｡", "。。"}};
    for (const auto& [written, read] : kana) CHECK(string_to_hiragana(written) == read);
    CHECK(string_to_ascii_from_full_width("ＡＢＣ１２３　～é") == "ABC123 ~é");
    CHECK_FALSE(scr_kana_check("Abc é"));
    CHECK(scr_kana_check("Abc あ"));
    // The letters take 1, 2, 3, 3 and 4 bytes in UTF-8. The loop also visits the literal's closing
    // 0.
    for (const char32_t letter : U"aé€あ𝄞") CHECK(letters_of(utf8_of(Letters{letter})) == Letters{letter});
}

TEST_CASE("bad words are refused as a contestant's name, in both alphabets") {
    // Turns three capitals into their places in the alphabet: ROV becomes 17, 14, 21.
    const auto refused = [](const char* name) { return scr_nameentrybadcheck({name[0] - 'A', name[1] - 'A', name[2] - 'A'}); };
    for (const char* name : {"SEX", "CUM", "AAG"}) CHECK(refused(name));
    for (const char* name : {"ROV", "SEA", "GGA"}) CHECK_FALSE(refused(name));
    CHECK(scr_ja_alphanumericarray().size() == 71);
    CHECK(scr_ja_alphanumericarray_check("ン") == 70);
    CHECK(scr_ja_alphanumericarray_check("ア") == 0);
    // A letter that isn't in the list gives a negative number, which can't be mistaken for a
    // place.
    CHECK(scr_ja_alphanumericarray_check("A") == -4);
    global::lang = "ja";
    // In Japanese the numbers are places in the list of kana; the two names differ in their last
    // letter only.
    CHECK(scr_nameentrybadcheck({0, 19, scr_ja_alphanumericarray_check("ボ")}));
    CHECK_FALSE(scr_nameentrybadcheck({0, 19, 6}));
    global::lang = "en";
}
