// Lists every text of the game with its key, as a file for a translator to write over:
//     build/mossgrove-texts > lang_ja.json
// With words, it finds the texts in which the player reads them:
//     build/mossgrove-texts "never believed me"
#include <filesystem>
#include <iostream>
#include <nlohmann/json.hpp>

#include "core/language.hpp"
#include "engine/engine.hpp"
#include "engine/program.hpp"
#include "overworld/doors/room_ids.hpp"
#include "text/glyphs.hpp"
#include "text/markup.hpp"
#include "text/talk.hpp"

namespace {

using Texts = std::map<std::string, std::string>;

// What a source says between quotation marks, and the commas between. Anything else is one sign.
class Source {
public:
    explicit Source(std::string text) : text(std::move(text)) {}

    struct Word {
        enum { end, quoted, comma, other } kind = end;
        std::string says;
        std::size_t at = 0;
    };
    Word next() {
        skip_blanks();
        if (at >= text.size()) return {};
        const std::size_t begin = at;
        if (text[at] == '"') return {Word::quoted, quoted(), begin};
        if (text[at] == '\'') at += text[at + 1] == '\\' ? 3 : 2;
        if (text.compare(at, 3, "R\"(") == 0) at = text.find(")\"", at) + 1;
        return {text[at++] == ',' ? Word::comma : Word::other, {}};
    }

    auto line(std::size_t at) const { return 1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(at), '\n'); }

private:
    void skip_blanks() {
        while (at < text.size()) {
            if (text.compare(at, 2, "//") == 0) at = std::min(text.find('\n', at), text.size());
            else if (std::isspace(static_cast<unsigned char>(text[at]))) at++;
            else return;
        }
    }
    std::string quoted() {  // "one " "text" of several pieces
        std::string says;
        for (; at < text.size() && text[at] == '"'; skip_blanks()) {
            for (at++; text[at] != '"'; at++) {
                if (text[at] != '\\') says += text[at];
                else says += text[++at] == 'n' ? '\n' : text[at];
            }
            at++;
        }
        return says;
    }

    std::string text;
    std::size_t at = 0;
};

// A key is made of words with lines between them: savepoint_menu_save.
bool is_key(const std::string& text) {
    const auto fits = [](char letter) { return letter == '_' || std::isalnum(static_cast<unsigned char>(letter)); };
    return text.find('_') != text.npos && std::ranges::all_of(text, fits);
}

void read_source(const std::string& file, Texts& texts) {
    Source source(files::read(file).value_or(""));
    Source::Word before, text;
    for (Source::Word word = source.next(); word.kind != Source::Word::end; word = source.next()) {
        if (word.kind == Source::Word::quoted && before.kind == Source::Word::comma && is_key(word.says) && !text.says.empty() && !is_key(text.says))
            texts.emplace(word.says, text.says);
        text = word.kind == Source::Word::comma ? before : Source::Word();
        before = word;
    }
}

std::vector<std::string> sources() {
    std::vector<std::string> files;
    for (const auto& file : std::filesystem::recursive_directory_iterator(".")) {
        const std::string path = file.path().lexically_normal();
        if (path.ends_with(".cpp") && !path.starts_with("tests/") && !path.starts_with("tools/") && !path.starts_with("build")) files.push_back(path);
    }
    std::ranges::sort(files);
    return files;
}

// As the player reads it: without signs, on one line, in small letters.
std::string as_read(std::string_view text) {
    const Letters letters = letters_of(text);
    std::string read;
    for (std::size_t at = 0; at < letters.size();) {
        using markup::Mark;
        const Mark mark = markup::mark_at(letters, at);
        if (mark.kind == Mark::glyph || mark.kind == Mark::escaped) read += utf8_of(Letters(1, mark.letter == U'#' ? U' ' : mark.letter));
        if (mark.kind == Mark::line_break) read += ' ';
        at += static_cast<std::size_t>(mark.size);
    }
    std::ranges::transform(read, read.begin(), [](unsigned char letter) { return static_cast<char>(std::tolower(letter)); });
    return read;
}

int find(const std::string& words, const Texts& texts) {
    std::multimap<std::string, std::string> keys;
    for (const auto& [key, text] : texts) keys.emplace(text, key);
    int found = 0;
    for (const std::string& file : sources()) {
        Source source(files::read(file).value_or(""));
        for (Source::Word word = source.next(); word.kind != Source::Word::end; word = source.next()) {
            const auto key = word.kind == Source::Word::quoted ? keys.find(word.says) : keys.end();
            if (key == keys.end() || as_read(word.says).find(as_read(words)) == std::string::npos) continue;
            fmt::print("{}:{}: {}\n    {}\n", file, source.line(word.at), key->second, word.says);
            found++;
        }
    }
    if (!found) fmt::print("nobody says \"{}\"\n", words);
    return found ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    const std::string assets = folder_of_program() + "assets";
    world::open(assets);
    Texts texts;
    for (const auto& [name, talk] : Talk::all()) talk->each_text([&](const std::string& key, std::string_view text) { texts.emplace(key, text); });
    list_texts(&texts);
    scr_ascii_input_names();
    for (const Room room : world::rooms()) scr_roomname(room);
    list_texts(nullptr);
    for (const std::string& file : sources()) read_source(file, texts);
    std::string words;
    for (int i = 1; i < count; i++) words += (words.empty() ? "" : " ") + std::string(arguments[i]);
    if (!words.empty()) return find(words, texts);
    texts.emplace("date", "1");  // higher in each new version
    std::cout << nlohmann::json(texts).dump(4) << "\n";
}
