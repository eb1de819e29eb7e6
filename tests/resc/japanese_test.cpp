/*
 * Follows a translated text from the game's C++ sources to the finished language file. The first
 * tests call the stages one by one: finding the English texts, adding codes and line breaks to
 * what a translator wrote, and looking for faults in the result. The last one runs the whole build
 * step on a small project in a temporary folder. Its checks build on each other, because each
 * changes the files that the one before has left.
 */
#include "japanese.hpp"

#include <doctest/doctest.h>
#include <unistd.h>

#include <nlohmann/json.hpp>

using namespace resc;

namespace {

// Makes an English text with a fixed key and place, so that a test only states what matters to it:
// the words, and sometimes the speaker and whether a face is shown.
GameText line(const char* english, const char* speaker = "", bool has_face = false) {
    return {"couch_how_1", english, "scenes/couch/wake_up.cpp", 1, GameText::talk_line, speaker, has_face};
}
// Stands in for the fonts where a test is about the width or the spacing, so that no letter is
// reported as missing.
const HasLetter every_letter = [](char32_t, Shown) { return true; };

}  // namespace

TEST_CASE("texts are found wherever the game's sources have them") {
    const char* source = R"code(
// "A remark", "is_no_text"
#include "text/talk.hpp"
const Talk how = {"couch_how", {
    {"daroz", 2, "* Ow.^1 "
                 "Six movies?"},
    {"duzazi", "* \"Six\"!"}, {"* (Dust.)"}, "* (More dust.)",
}, {"Yes", "No"}};
const std::pair<const char*, Text> remarks[] = {{"daroz", {"Ugh, not more quizzes...", "couch_quizzes"}}};
void scene() {
    const Talk inside{"couch_inside", {"* (It is dark.)"}};
    draw(stringsetloc("bet", "host_bet"));
    add_font("8bit", "fnt_8bit");
    scr_rhythmgame_add_lyric(15.92, "lyrics_law", "WE BREAK THE LAW", "We brush our teeth");
}
)code";
    std::string found;
    // Everything goes into one string, so a text too many, a missing one and a wrong order all
    // fail the single comparison below. The + marks a text with a face, which here comes from the
    // number after the speaker's name.
    for (const GameText& text : texts_in(source, "scenes/couch.cpp"))
        found += text.key + ":" + std::to_string(text.line) + " " + text.speaker + (text.has_face ? "+" : "") + "|" + text.english + "\n";
    CHECK(found ==
          "couch_how_1:5 daroz+|* Ow.^1 Six movies?\n"
          "couch_how_2:7 duzazi|* \"Six\"!\n"
          "couch_how_3:7 |* (Dust.)\n"
          "couch_how_4:7 |* (More dust.)\n"
          "couch_how_choice_1:8 |Yes\n"
          "couch_how_choice_2:8 |No\n"
          "couch_quizzes:9 |Ugh, not more quizzes...\n"
          "couch_inside_1:11 |* (It is dark.)\n"
          "host_bet:12 |bet\n"
          "lyrics_law:14 |WE BREAK THE LAW\n"
          "lyrics_law_sung:14 |We brush our teeth\n");
}

// The leading star and the codes at the end come from the English text. Pauses go before the
// punctuation inside the text, but not before its last mark, and a pause that the translator
// wrote, such as ^3, stays as it is. In a run like ！？ the pause goes before the last mark. Lines
// are broken after at most 18 letters: これはとてもとてもとてもながいながい has exactly 18, so 文 begins the next
// line.
TEST_CASE("typeset() adds to a translation everything that follows from rules") {
    const struct {
        const char *english, *written, *set;
    } cases[] = {
        {"* Hello.", "はい。でも、いい。", "* はい^1。でも^1、いい。"},
        {"* Hello.", "え！？ほんと", "* え！^1？ ほんと"},
        {"\\M2* Well^1... bye!\\S0/%", "さて……では！", "\\M2* さて…^1…では！\\S0/%"},
        {"* We win 100%", "勝つ", "* 勝つ"},  // the % after a number is no end code
        {"* Wait", "まだ^3。まだだ", "* まだ^3。まだだ"},
        {"* (A long one.)", "（むかし、一家総出でさがした。リモコンだった。）", "* （むかし^1、一家総出でさがした^1。&　リモコンだった。）"},
        {"* (A long one.)", "（コインの山だ。だれかがクッションのために、ためている。）",
         "* （コインの山だ^1。&　だれかがクッションのために^1、&　ためている。）"},  // a sentence's first word mustn't stay alone at the end of a line
        {"* (A long one.)", "これはとてもとてもとてもながいながい文なのだ。", "* これはとてもとてもとてもながいながい&　文なのだ。"},
        {"* (A long one.)", "ここで&切る。あとは、このままで、いいのだ。どこまでも", "* ここで&　切る^1。あとは^1、このままで^1、いいのだ^1。どこまでも"},
        {"* A&\\O0", "ここで&\\O0", "* ここで&　\\O0"},  // a picture is indented like words
    };
    for (const auto& [english, written, set] : cases) {
        CAPTURE(written);
        CHECK(typeset(written, line(english)) == set);
    }
}

TEST_CASE("faults() reports translations that don't fit") {
    const struct {
        const char *english, *set, *fault;
    } cases[] = {
        {"* Hi ~1", "* やあ~1", ""},
        {"* Hi ~1", "* やあ", "lacks ~1"},
        {"* Hi", "* \\cYやあ", "the English text has no \\cY"},
        {"* Hi", "* 一二三四五六七八九十一二三四五六七八九十", "20 letters wide, there is room for 18"},
        {"* Hi", "* 一&　二&　三&　四", "4 lines, there is room for 3"},
        {"* Hi", "* 一&　。", "a line begins with 。"},
        {"* Hi", "* 鬱", "no letter in the fonts: 鬱"},
    };
    for (const auto& [english, set, fault] : cases) {
        CAPTURE(set);
        // Only 鬱 counts as missing, so the result doesn't depend on the real fonts.
        const std::vector<std::string> found = faults(set, line(english), [](char32_t letter, Shown) { return letter != U'鬱'; });
        // An empty fault stands for an empty list. The whole list is compared, so a second,
        // unexpected fault fails as well.
        CHECK(found == (*fault ? std::vector<std::string>{fault} : std::vector<std::string>()));
    }
    // These 15 letters would fit into the 18 places of a line without a face.
    CHECK(faults("* 一二三四五六七八九十一二三四五", line("* Hi", "daroz", true), every_letter).size() == 1);  // a face takes room
    const GameText on_board{"b2bino_poor_1", "10 POINTS!", "board/levels/island/binoculars.cpp", 1, GameText::talk_line};
    CHECK(faults("10ポイント！", on_board, every_letter).size() == 1);  // the 0 touches the kana
    CHECK(faults("10 ポイント！", on_board, every_letter).empty());
}

TEST_CASE("the build reports missing translations, and those whose English text has changed") {
    // The process number in the name keeps test runs at the same time apart.
    const path folder = std::filesystem::temp_directory_path() / ("japanese-test-" + std::to_string(::getpid())),
               texts = folder / "assets/japanese/scenes/couch.txt";
    // Writes the English source again with a new first text. The second text stays the same, so
    // the talk always has two lines.
    const auto says = [&](const char* words) {
        write_text(folder / "scenes/couch/tea.cpp", std::string("const Talk tea = {\"couch_tea\", {\"") + words + "\", \"* (Warm.)\"}};");
    };
    // Creates and runs the step anew at each call, so that the notes describe the files as they
    // are now.
    const auto notes = [&] {
        const Step step = japanese_step(folder / "assets", {});
        step.make(folder / "made");
        return read_text(folder / "made/notes_ja.txt");
    };
    write_text(folder / "assets/japanese/names.tsv", "english\tjapanese\tkind\n");
    write_text(folder / "assets/rooms/couch.tsv", "name\tplace\n");
    says("* (Tea.)");
    // The translations of all sources in scenes/couch belong in one file named after that folder,
    // which doesn't exist yet at this point.
    CHECK(notes() == "scenes/couch/tea.cpp:1: couch_tea isn't in assets/japanese/scenes/couch.txt, 2 lines");
    write_text(texts, "# Tea.\n[couch_tea]\n（お茶だ。）\n（あたたかい。）\n");
    CHECK(notes().ends_with("couch_tea is new: run `build/resc japanese --mark` to record which English text it translates"));
    mark_japanese(folder / "assets", {});
    CHECK(notes().empty());
    // The star comes from the English text; the translation was written without it.
    CHECK(nlohmann::json::parse(read_text(folder / "made/lang_ja.json"))["couch_tea_2"] == "* （あたたかい。）");
    says("* (Tea^1.)");
    CHECK(notes().empty());  // a new pause doesn't change the text
    says("* (Coffee.)");
    CHECK(notes().find("couch.txt:2: couch_tea has changed in English, scenes/couch/tea.cpp:1") != std::string::npos);
    // The changed talk is named here, whereas the empty list above was enough for a new one.
    mark_japanese(folder / "assets", {"couch_tea"});
    CHECK(notes().empty());
    // The talk's second line gets the key couch_tea_2 from its number, so a separate text with
    // this key collides with it, although the key isn't written anywhere in tea.cpp.
    write_text(folder / "scenes/couch/tray.cpp", "constexpr Text cup{\"Cup\", \"couch_tea_2\"};");
    CHECK(notes() == "scenes/couch/tea.cpp:1: couch_tea_2 is the key of another text, too: scenes/couch/tray.cpp:1");
    std::filesystem::remove_all(folder);
}
