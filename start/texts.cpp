// Lists every text of the game with its key, as a file for a translator to write over:
//     build/mossgrove-texts > lang_ja.json
#include <filesystem>
#include <iostream>
#include <nlohmann/json.hpp>

#include "core/glyphs.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"
#include "overworld/room_ids.hpp"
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
    };
    Word next() {
        skip_blanks();
        if (at >= text.size()) return {};
        if (text[at] == '"') return {Word::quoted, quoted()};
        if (text[at] == '\'') at += text[at + 1] == '\\' ? 3 : 2;
        if (text.compare(at, 3, "R\"(") == 0) at = text.find(")\"", at) + 1;
        return {text[at++] == ',' ? Word::comma : Word::other, {}};
    }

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

}  // namespace

int main() {
    const std::string assets = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "assets";
    world::open(assets);
    Texts texts;
    for (const auto& [name, talk] : Talk::all()) talk->each_text([&](const std::string& key, std::string_view text) { texts.emplace(key, text); });
    list_texts(&texts);
    scr_ascii_input_names();
    for (const Room room : world::rooms()) scr_roomname(room);
    list_texts(nullptr);
    for (const auto& file : std::filesystem::recursive_directory_iterator(".")) {
        const std::string path = file.path().lexically_normal();
        if (path.ends_with(".cpp") && !path.starts_with("tests/") && !path.starts_with("tools/") && !path.starts_with("build")) read_source(path, texts);
    }
    texts.emplace("date", "1");  // higher in each new version
    std::cout << nlohmann::json(texts).dump(4) << "\n";
}
