// Finds the texts that contain these words as the player reads them, and prints their places and keys. Without words, it lists all texts:
//     build/mossgrove-texts never believed me
#include "core/letters.hpp"
#include "engine/engine.hpp"
#include "text/markup.hpp"
#include "tools/resc/game_texts.hpp"

namespace {

// Returns the text as the player reads it: without markup, on one line, in lower case.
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

}  // namespace

int main(int count, char** arguments) {
    std::string words;
    for (int i = 1; i < count; i++) words += (words.empty() ? "" : " ") + std::string(arguments[i]);
    bool found = false;
    for (const resc::GameText& text : resc::game_texts(".")) {
        if (as_read(text.english).find(as_read(words)) == std::string::npos) continue;
        fmt::print("{}:{}: {}\n    {}\n", text.file, text.line, text.key, text.english);
        found = true;
    }
    if (!found) fmt::print("nobody says \"{}\"\n", words);
    return found ? 0 : 1;
}
