/*
 * Finds the game's texts by cutting C++ sources into tokens and trying, at one token after
 * another, the shapes in which texts are written. Reader makes the tokens once, and Finder walks
 * over them with a position that its matchers share. A matcher that succeeds appends its texts and
 * moves the position on; one that fails must leave both as they were. game_texts then merges what
 * the sorted sources yield by key, and adds the names of rooms from tables.
 */
#include "game_texts.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <map>
#include <span>

#include "table.hpp"

namespace resc {

namespace fs = std::filesystem;

namespace {

struct Token {
    enum Kind { quoted, word, sign } kind;
    std::string text;
    int line;
};

// The cast matters: bytes of UTF-8 letters can be negative as char, and std::isalnum is undefined
// for such values.
bool is_word(char letter) { return letter == '_' || std::isalnum(static_cast<unsigned char>(letter)); }

// Splits a source into tokens, without comments and includes. Adjacent strings such as "One " "text" become one.
class Reader {
public:
    explicit Reader(const std::string& source) : source(source) {}

    std::vector<Token> read() {
        while (skip_blanks(), at < source.size()) {
            const int begin = line;
            // Has to come before the test for words, as R is a word character itself. A raw string
            // becomes a sign, so it is neither taken for a text nor joined to a string beside it.
            if (source.compare(at, 3, "R\"(") == 0) at += 3, add(Token::sign, until(")\""), begin);
            else if (source[at] == '"') add_quoted(begin);
            else if (source[at] == '\'') at++, add(Token::word, letter(), begin), at++;
            else if (is_word(source[at])) add(Token::word, word(), begin);
            else add(Token::sign, std::string(1, source[at++]), begin);
        }
        return std::move(tokens);
    }

private:
    void add(Token::Kind kind, std::string text, int at_line) { tokens.push_back({kind, std::move(text), at_line}); }
    // Comments and line ends leave no token, so strings join across them. The joined string keeps
    // the line of its first piece.
    void add_quoted(int begin) {
        std::string text;
        for (at++; at < source.size() && source[at] != '"';) text += letter();
        at++;
        if (!tokens.empty() && tokens.back().kind == Token::quoted) tokens.back().text += text;
        else add(Token::quoted, text, begin);
    }
    // Reads one character, together with its backslash if it has one. That is why an escaped quote
    // doesn't end the string in add_quoted.
    std::string letter() {
        if (source[at] != '\\') return std::string(1, source[at++]);
        at += 2;
        return source[at - 1] == 'n' ? "\n" : std::string(1, source[at - 1]);
    }
    std::string word() {  // a number such as 1'000 is one word
        const std::size_t begin = at;
        while (at < source.size() && (is_word(source[at]) || source[at] == '.' || (source[at] == '\'' && std::isdigit(source[begin])))) at++;
        return source.substr(begin, at - begin);
    }
    // Returns what stands before `end` and moves behind it, or to the end of the source if `end`
    // is missing. Newlines in `end` itself aren't counted, so skip_blanks adds one after a
    // comment.
    std::string until(std::string_view end) {
        const std::size_t begin = at, found = std::min(source.find(end, at), source.size());
        line += static_cast<int>(std::count(source.begin() + static_cast<long>(at), source.begin() + static_cast<long>(found), '\n'));
        at = std::min(found + end.size(), source.size());
        return source.substr(begin, found - begin);
    }
    void skip_blanks() {
        while (at < source.size()) {
            const bool begins_line = at == 0 || source[at - 1] == '\n';
            if (source.compare(at, 2, "//") == 0 || (begins_line && source[at] == '#')) until("\n"), line++;
            else if (!std::isspace(static_cast<unsigned char>(source[at]))) return;
            else line += source[at++] == '\n';
        }
    }

    const std::string& source;
    std::size_t at = 0;
    int line = 1;
    std::vector<Token> tokens;
};

bool is_key(std::string_view text) { return !text.empty() && std::islower(static_cast<unsigned char>(text[0])) && std::ranges::all_of(text, is_word); }

bool is_name(std::string_view text) {
    return std::ranges::none_of(text, [](char letter) { return !is_word(letter) || std::isupper(static_cast<unsigned char>(letter)); });
}
bool is_key_with_underscore(std::string_view text) { return is_key(text) && text.find('_') != text.npos; }

// Number of tokens before a text in which `Text` or `...loc` is searched: constexpr Text yes{"yes", "vending_yes"}, no{"no", "vending_no"}
constexpr std::size_t farthest = 12;

class Finder {
public:
    Finder(const std::string& source, std::string file) : tokens(Reader(source).read()), file(std::move(file)) {}

    std::vector<GameText> find() {
        for (at = 0; at < tokens.size();)
            if (!talk() && !lyric() && !pair()) at++;
        return std::move(texts);
    }

private:
    // Past the last token this returns an empty sign, which equals no one-character sign and isn't
    // quoted. So the matchers may look ahead freely, and the loop in talk() ends even if a brace
    // is never closed.
    const Token& token(std::size_t ahead = 0) const {
        static const Token none{Token::sign, "", 0};
        return at + ahead < tokens.size() ? tokens[at + ahead] : none;
    }
    bool is(char sign, std::size_t ahead = 0) const { return token(ahead).kind == Token::sign && token(ahead).text == std::string(1, sign); }
    bool is_quoted(std::size_t ahead = 0) const { return token(ahead).kind == Token::quoted; }
    void add(std::string key, const Token& text, GameText::Part part = GameText::alone, std::string speaker = {}, bool has_face = false) {
        texts.push_back({std::move(key), text.text, file, text.line, part, std::move(speaker), has_face});
    }

    // {"couch_tea", {{"daroz", 2, "Tea?"}, "(It's warm.)"}, {"Drink it", "Leave it"}}
    bool talk() {
        if (!is_quoted() || !is_key(token().text) || !is(',', 1) || !is('{', 2)) return false;
        const std::size_t begin = at, known = texts.size();
        const std::string key = token().text;
        at += 3;
        bool is_talk = true;
        // In the example above, the first round finds a speaker, a face and a text 5 tokens ahead,
        // moves on by 7 and then over the comma. This gives couch_tea_1; the narrator's line
        // becomes couch_tea_2.
        for (int line = 1; is_talk && !is('}'); line++) {
            const std::string name = key + "_" + std::to_string(line);
            if (const bool alone = is('{') && is_quoted(1) && is('}', 2); alone || is_quoted()) {
                add(name, token(alone), GameText::talk_line);
                at += alone ? 3 : 1;
            } else if (is('{') && is_quoted(1) && is_key(token(1).text) && is(',', 2)) {
                const bool has_face = token(3).kind == Token::word && is(',', 4);
                const std::size_t text = has_face ? 5 : 3;
                is_talk = is_quoted(text) && is('}', text + 1);
                if (is_talk) add(name, token(text), GameText::talk_line, token(1).text, has_face);
                at += text + 2;
            } else is_talk = false;
            if (is(',')) at++;
        }
        if (is_talk && is('}') && is(',', 1) && is('{', 2) && is_quoted(3)) {
            at += 3;
            for (int choice = 1; is_quoted(); choice++) {
                add(key + "_choice_" + std::to_string(choice), token(), GameText::choice);
                at += is(',', 1) ? 2 : 1;
            }
        }
        // Rejects a text beside its key, and a table of names: both look like a talk.
        const auto said = std::span(texts).subspan(known);
        // {"answers", {"yes", "no"}} fails because both texts look like keys. "Tea?" doesn't,
        // because of its question mark. all_of is true for an empty range, so a talk without texts
        // fails as well.
        is_talk = is_talk && !std::ranges::all_of(said, is_key, &GameText::english) && std::ranges::none_of(said, is_key_with_underscore, &GameText::english);
        if (is_talk) return true;
        // Drops the texts added so far and returns to the key, so that find() can try the other
        // shapes here and on the tokens inside.
        texts.resize(known);
        at = begin;
        return false;
    }

    // "lyrics_moon", "THE NEIGHBORS ...", and what is sung meanwhile
    bool lyric() {
        if (!is_quoted() || !token().text.starts_with("lyrics_") || !is(',', 1) || !is_quoted(2)) return false;
        const std::string key = token().text;
        add(key, token(2));
        if (is(',', 3) && is_quoted(4)) add(key + "_sung", token(4));
        at += 3;
        return true;
    }

    // "Save", "savepoint_menu_save"
    bool pair() {
        if (!is_quoted() || !is(',', 1) || !is_quoted(2) || !is_key(token(2).text) || token().text.empty()) return false;
        bool is_text_call = false;  // such as stringsetloc("yes", "vending_yes")
        // In the example at `farthest`, "no" stands 10 tokens behind `Text`, so the search reaches
        // it. A semicolon ends the search, so that a `Text` in the statement before doesn't count.
        for (std::size_t back = 1; back <= std::min(at, farthest) && tokens[at - back].text != ";"; back++)
            is_text_call = is_text_call || tokens[at - back].text == "Text" || tokens[at - back].text.ends_with("loc");
        // Outside such a call, the key needs an underscore and the text must not be a mere
        // lowercase name: "Save", "savepoint_menu_save" passes, but "daroz", "couch_tea" doesn't.
        if (!is_text_call && (!is_key_with_underscore(token(2).text) || is_name(token().text))) return false;
        add(token(2).text, token());
        at += 3;
        return true;
    }

    std::vector<Token> tokens;
    std::string file;
    std::size_t at = 0;
    std::vector<GameText> texts;
};

}  // namespace

std::vector<GameText> texts_in(const std::string& source, const std::string& file) { return Finder(source, file).find(); }

std::vector<path> game_sources(const path& project) {
    std::vector<path> sources = tables_in(project / "assets/rooms");  // for the rooms' names in the list of saved files
    for (const auto& folder : fs::directory_iterator(project)) {
        const std::string name = folder.path().filename();
        const bool is_played =
            std::ranges::none_of(std::array{"assets", "debug", "docs", "engine", "tests", "tools"}, [&](const char* other) { return name == other; });
        if (!folder.is_directory() || !is_played || name.starts_with("build") || name.starts_with('.')) continue;
        for (const auto& file : fs::recursive_directory_iterator(folder))
            if (file.path().extension() == ".cpp" || file.path().extension() == ".hpp") sources.push_back(file.path());
    }
    // Directory iteration has no fixed order. Sorting settles which of several texts with the same
    // key comes first, and gives a hash over the sources the same result in each run.
    std::ranges::sort(sources);
    return sources;
}

std::vector<GameText> game_texts(const path& project) {
    std::map<std::string, GameText> found;
    for (const path& source : game_sources(project)) {
        const std::string file = source.lexically_relative(project);
        if (source.extension() != ".tsv") {
            // emplace leaves an existing entry alone and returns it. So the first text stays, and
            // a later one with different English only records its place there; the same English
            // again changes nothing.
            for (const GameText& text : texts_in(read_text(source), file))
                if (GameText& first = found.emplace(text.key, text).first->second; first.english != text.english)
                    first.other_place = fmt::format("{}:{}", file, text.line);
            continue;
        }
        const Table rooms(source);
        for (const Table::Row& room : rooms)
            if (const std::string key = "roomname_" + room["name"]; !room["place"].empty()) found.emplace(key, GameText{key, room["place"], file, room.line});
    }
    std::vector<GameText> texts;
    for (auto& [key, text] : found) texts.push_back(std::move(text));
    return texts;
}

}  // namespace resc
