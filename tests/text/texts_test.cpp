// Reads every text of the game: those of the talks, and those in the sources beside their keys.
#include <doctest/doctest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "board/text_box.hpp"
#include "fonts.hpp"
#include "tests/frame.hpp"
#include "tests/sources.hpp"
#include "text/choices.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/speakers.hpp"
#include "text/talk.hpp"
#include "text/writer.hpp"
#include "tools/resc/game_texts.hpp"

namespace {

namespace fs = std::filesystem;
// Linux links /proc/self/exe to the running program, so the assets beside it are found from any
// working folder. The sources, in contrast, are looked for in the working folder.
const fs::path program = fs::read_symlink("/proc/self/exe").parent_path();
constexpr int lines_in_box = 3, lines_on_machine = 5, special_expression = 61;

// Plays texts one after another in a single world and remembers the keys it has met, so that a key
// used for two different texts is noticed even if one is in a talk and the other in a source file.
class Reader {
public:
    Reader() {
        // The world is a member and thus exists before this body runs. Drawing is closed and
        // opened again with the built assets, as the letters of a text are looked up in the fonts.
        draw::close();
        draw::open(draw::Renderer::null, "test", program / "assets");  // with the real fonts
        globals::reset();
    }
    ~Reader() { globals::reset(); }

    // Types the message list from its first message to its end.
    template <class Box = obj_dialoguer>
    void read_messages(const std::string& where, int lines = lines_in_box) {
        INFO(where);
        // The messages must be in the list before this call, since the box starts with whatever it
        // finds there.
        const Ref<Box> box = make<Box>();
        int message = -1;
        // A choice ends the reading as well, because it would wait for an answer that nobody
        // gives.
        for (int frames = 0; box && !exists<obj_choicer>(); frames++) {
            world.run();
            // The limit is for the whole list, not for one message. FAIL_CHECK lets the test go
            // on, so after the break the box is still put away and the remaining texts are read.
            if (frames == 300) {
                FAIL_CHECK("it has no end code: ", global::msg[0]);
                break;
            }
            // The frame that just ran may have destroyed the box, and a box may not have its
            // writer yet.
            if (!box || !box->writer) continue;
            obj_writer& writer = *box->writer;
            // The exchange stores the new number and compares the old one. Message 0 is first met
            // with -1 stored and is passed over; one frame later both are 0, and it is looked at.
            if (std::exchange(message, writer.msgno) != writer.msgno) continue;  // its lines break in the next frame
            look_at(writer, lines);
            // Together these finish the message and confirm it, so a long text takes hardly more
            // frames than a short one.
            writer.skipme = writer.forcebutton1 = 1;
        }
        // After a choice or at the limit the box still exists, and the next text must not begin
        // beside it.
        k_d();
        world.run(2);
    }

    void check_key(const std::string& key, const std::string& text, const std::string& where) {
        // emplace keeps the entry that is already there and returns it, so owner->second is the
        // first text seen with this key. The same text may use its key repeatedly.
        const auto [owner, is_new] = keys.emplace(key, text);
        CHECK_MESSAGE((is_new || owner->second == text), where, ": the key ", key, " belongs to another text, too: ", owner->second);
    }

private:
    void look_at(const obj_writer& writer, int lines) {
        INFO(writer.message());
        // linecount counts the breaks, not the lines: a text that fills three lines has 2.
        CHECK(writer.linecount < lines);
        CHECK_FALSE(writer.message().starts_with("* Face "));  // the error text for an unknown speaker
        for (const char32_t letter : letters_of(writer.message())) {
            // A text can appear in either size, so its letters must exist in both fonts. A line
            // break has no picture to look for.
            if (letter == U'\n' || (draw::font_has(fnt_main, letter) && draw::font_has(fnt_mainbig, letter))) continue;
            FAIL_CHECK("the fonts have no letter " << static_cast<unsigned>(letter));
        }
    }

    TestWorld world;
    std::map<std::string, std::string> keys;
};

// In a dialogue box, a text begins with an asterisk or a small face. The boards' box is narrower.
bool is_for_board(std::string_view text) { return text.find('*') == text.npos && !text.starts_with("\\m"); }

// A function call in the sources.
struct Call {
    std::string name;
    // These are pieces of source code, still with their quotation marks, escapes and blanks.
    std::vector<std::string> arguments;
};

// Joins adjacent string literals, as the compiler does. Returns nothing if the argument contains anything else.
std::optional<std::string> literal(const std::string& argument) {
    // For example, "* One " "two" becomes * One two. In a literal, a backslash is dropped and the
    // character after it is kept, so an escaped quotation mark doesn't end the text. An argument
    // of blanks gives an empty text, which is not the same as nothing.
    std::string text;
    bool inside = false;
    for (std::size_t i = 0; i < argument.size(); i++) {
        if (argument[i] == '"') inside = !inside;
        else if (inside) text += argument[i] == '\\' ? argument[++i] : argument[i];
        else if (!std::isspace(static_cast<unsigned char>(argument[i]))) return {};
    }
    return text;
}

// Expects the position just after the opening parenthesis. From 0, "a, b", f(1, 2)) it takes three
// arguments: the comma in the literal and the one in the inner call don't separate.
std::vector<std::string> arguments_at(const std::string& source, std::size_t at) {
    std::vector<std::string> arguments(1);
    bool inside = false;
    // The call's own closing parenthesis brings the depth to -1, which ends the loop, and it isn't
    // added to the last argument. Braces count like parentheses, so a list in braces remains one
    // argument.
    for (int depth = 0; at < source.size() && depth >= 0; at++) {
        const char letter = source[at];
        // The backslash is added here and the character after it at the end of the loop body, so
        // an escaped quotation mark never switches inside.
        if (inside && letter == '\\') arguments.back() += source[at++];
        else if (letter == '"') inside = !inside;
        else if (!inside && (letter == '(' || letter == '{')) depth++;
        else if (!inside && (letter == ')' || letter == '}')) depth--;
        else if (!inside && letter == ',' && depth == 0) {
            arguments.emplace_back();
            continue;
        }
        if (depth >= 0) arguments.back() += source[at];
    }
    return arguments;
}

std::vector<Call> calls_in(const std::string& source) {
    std::vector<Call> calls;
    // The lookahead leaves the parenthesis out of the match. The arguments thus begin one
    // character after the match's end.
    const std::regex name(R"(\b\w+(?=\())");
    // Calls are listed in the order of the source, because the test looks at a call's neighbours.
    // Speakers and simultaneous lines are included for that reason.
    for (std::sregex_iterator it(source.begin(), source.end(), name), end; it != end; ++it)
        if (const std::string called = it->str(); called.find("loc") != std::string::npos || called == "scr_speaker" || called == "scr_simultext")
            calls.push_back({called, arguments_at(source, static_cast<std::size_t>(it->position() + it->length()) + 1)});
    return calls;
}

}  // namespace

TEST_CASE("every text of the game ends, fits its box, has its letters and a key of its own") {
    REQUIRE_MESSAGE(fs::exists(program / "assets/fonts"), "build the assets first");
    Reader reader;
    // With an empty list the loops below would check nothing and pass.
    CHECK(Talk::all().size() > 5);
    for (const auto& [name, talk] : Talk::all()) {
        const std::string where = "the talk " + std::string(name);
        talk->set_messages();
        // One line with an asterisk or a small face is enough to send the whole talk to the
        // dialogue box.
        const bool on_board = std::ranges::all_of(talk->all_lines(), [](const Talk::Line& line) { return is_for_board(line.text); });
        if (on_board) reader.read_messages<obj_board_writer>(where);
        else reader.read_messages(where, name.starts_with("vending_changing_check") ? lines_on_machine : lines_in_box);  // the machine's box has more lines
        for (const Talk::Line& line : talk->all_lines()) {
            // This selects the portrait in global::fc, which the next line needs.
            scr_speaker(line.who);
            const Sprite sheet = face_sheet(global::fc);
            // Faces count from 0, so a sheet of 10 frames has faces 0 to 9. A speaker without a
            // sheet can't lack a face, and special_expression is accepted whatever the sheet's
            // size.
            const bool has_face = !sheet || line.face.number < draw::sprite_frames(sheet) || line.face.number == special_expression;
            CHECK_MESSAGE(has_face, where, ": ", line.who, " has no face ", line.face.number);
        }
        talk->each_text([&](const std::string& key, std::string_view text) { reader.check_key(key, std::string(text), where); });
    }

    int texts = 0;
    for (const auto& [where, source] : game_code()) {
        if (!where.ends_with(".cpp")) continue;
        const std::vector<Call> calls = calls_in(source);
        for (std::size_t i = 0; i < calls.size(); i++) {
            const auto& [name, arguments] = calls[i];
            const bool is_message = name.find("msgset") != std::string::npos || name.find("msgnext") != std::string::npos;
            // This is 1 for msgset, whose text is the second argument and whose key is the third;
            // for the others it is 0, and both move one place forward.
            const std::size_t at = name.find("msgset") != std::string::npos;  // a number precedes the text
            if ((!is_message && !name.starts_with("stringset")) || arguments.size() < at + 2) continue;
            const std::optional<std::string> text = literal(arguments[at]), key = literal(arguments[at + 1]);
            // A text that is put together while the game runs is no plain literal and can't be
            // read here.
            if (!text) continue;
            texts++;
            if (key) reader.check_key(*key, *text, where);
            const bool together = i + 1 < calls.size() && calls[i + 1].name == "scr_simultext";  // simultaneous lines have no end code
            if (!is_message || together) continue;
            // The speaker counts if scr_speaker is the call directly before. Otherwise the empty
            // name replaces the speaker of the text read before this one.
            scr_speaker(i > 0 && calls[i - 1].name == "scr_speaker" ? literal(calls[i - 1].arguments[0]).value_or("") : "");
            msgset(0, *text);
            // A single message may be one of several and not end the talk itself, so a second
            // message that does is put behind it.
            msgset(1, "%%");
            if (is_for_board(*text)) reader.read_messages<obj_board_writer>(where);
            else reader.read_messages(where);
        }
    }
    // This fails if the search finds hardly anything, for example because the tests run in another
    // folder.
    CHECK(texts > 50);
}

TEST_CASE("the list of texts for translators contains every talk") {
    std::set<std::string> listed;
    // The list is made from the project's folder, as a translator would get it, and reduced to its
    // keys for the search below.
    for (const resc::GameText& text : resc::game_texts(".")) listed.insert(text.key);
    for (const auto& [name, talk] : Talk::all())
        if (!name.starts_with("test") && name.find("_test_") == name.npos)  // only for tests
            talk->each_text([&](const std::string& key, std::string_view) { CHECK_MESSAGE(listed.contains(key), key); });
}
