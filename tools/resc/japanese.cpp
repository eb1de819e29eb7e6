// Builds the game's Japanese texts, and reports what is missing or wrong.
#include "japanese.hpp"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

#include "font.hpp"
#include "japanese_marks.hpp"
#include "makers.hpp"
#include "table.hpp"

namespace resc {

namespace fs = std::filesystem;

namespace {

// [couch_how 3f2a], and below it a line for each text. The number is a hash of the English texts at the time of the translation.
struct Block {
    // `mark` is empty as long as the translation hasn't been tied to an English text.
    std::string key, mark;
    path file;
    int line;
    struct Line {
        std::string text;
        int line;
        bool is_choice;
    };
    std::vector<Line> lines = {};
};

// Sorted, because the order decides which of two translations of a text is kept, and because
// japanese_step hashes the files in this order.
std::vector<path> text_files(const path& folder) {
    std::vector<path> files;
    for (const auto& file : fs::recursive_directory_iterator(folder))
        if (file.path().extension() == ".txt") files.push_back(file.path());
    std::ranges::sort(files);
    return files;
}

std::vector<Block> blocks_in(const path& file) {
    std::vector<Block> blocks;
    int number = 0;
    for (const std::string& line : split(read_text(file), '\n')) {
        number++;
        // Only # with a blank after it begins a comment. A text may begin with # alone, which is
        // one of the line breaks that faults() knows.
        if (line.empty() || line.starts_with("# ")) continue;
        if (line.front() == '[' && line.back() == ']') {
            const std::vector<std::string> head = words(line.substr(1, line.size() - 2));
            if (head.empty() || head.size() > 2) mistake(file, number, "a block begins with its key: [couch_how]");
            blocks.push_back({head[0], head.size() == 2 ? head[1] : "", file, number});
        } else if (blocks.empty()) {
            mistake(file, number, "a text must follow its key: [couch_how]");
        } else {
            // A line in angle brackets is a choice, and is stored without them: <Drink it> becomes
            // "Drink it".
            const bool is_choice = line.front() == '<' && line.back() == '>';
            blocks.back().lines.push_back({is_choice ? line.substr(1, line.size() - 2) : line, number, is_choice});
        }
    }
    return blocks;
}

using English = std::map<std::string, GameText>;
English english_texts(const path& assets) {
    English texts;
    for (GameText& text : game_texts(assets / "..")) texts.emplace(text.key, std::move(text));
    return texts;
}

// The texts of a block, in their order: quiz_food_1, quiz_food_2 ... and then quiz_food itself, or quiz_food, quiz_food_2 ...
struct Wanted {
    std::vector<const GameText*> lines, choices;
    bool empty() const { return lines.empty() && choices.empty(); }
    // Needs at least one line or choice, so ask empty() before.
    const GameText& first() const { return lines.empty() ? *choices[0] : *lines[0]; }
};
// Collects pointers into `english`, which must therefore outlive the result. A number that is
// missing ends the search, as `add` then returns false. The order matters, because
// Translation::read pairs a block's lines with these by position.
Wanted texts_of(const std::string& key, const English& english) {
    Wanted wanted;
    const auto add = [&](std::vector<const GameText*>& to, const std::string& name) {
        const auto text = english.find(name);
        if (text != english.end()) to.push_back(&text->second);
        return text != english.end();
    };
    const bool begins_alone = !english.contains(key + "_1") && add(wanted.lines, key);
    // `begins_alone` counts as 1: if the plain key is the first line, the numbers go on from 2,
    // otherwise they start at 1.
    for (int line = 1 + begins_alone; add(wanted.lines, fmt::format("{}_{}", key, line));) line++;
    if (!begins_alone) add(wanted.lines, key);
    for (int choice = 1; add(wanted.choices, fmt::format("{}_choice_{}", key, choice));) choice++;
    return wanted;
}

// Hash of a block's English texts. Pauses and faces don't count.
std::string english_hash(const std::string& key, const English& english) {
    Hash hash;
    const Wanted wanted = texts_of(key, english);
    for (const auto& texts : {wanted.lines, wanted.choices})
        for (const GameText* text : texts) {
            std::u32string words;
            // Leaving out marks that begin with ^ or \E lets someone retime a pause or change a
            // face in the English text without making its translation count as outdated.
            for (const Mark& mark : marks_of(characters(text->english)))
                if (mark.text[0] != U'^' && !mark.text.starts_with(U"\\E")) words += mark.text;
            hash << utf8(words);
        }
    return hash.text().substr(0, 4);
}

// Returns the key of a text's block: couch_how for couch_how_2.
std::string block_of(const GameText& text) {
    std::string key = text.key;
    // A text that stands alone keeps its whole key, even if it ends in a number. Finder gave the
    // others their endings, so there is an underscore to cut at: couch_tea_choice_2 loses _2 and
    // then _choice.
    if (text.part == GameText::alone) return key;
    key.erase(key.rfind('_'));
    if (text.part == GameText::choice) key.erase(key.rfind('_'));
    return key;
}

// Returns the file for a text's translation: assets/japanese/scenes/couch.txt for scenes/couch/wake_up.cpp.
std::string place_for(const GameText& text) {
    if (text.key.starts_with("roomname_")) return "assets/japanese/overworld/doors.txt";
    // Uses at most two folders: scenes/couch/night/a.cpp goes to scenes/couch.txt as well, and a
    // source right in scenes to scenes.txt. The file needs at least one folder, which game_sources
    // ensures by searching only inside the project's folders.
    const path folder = path(text.file).parent_path();
    auto part = folder.begin();
    path place = "assets/japanese" / *part;
    if (++part != folder.end()) place /= *part;
    return place.string() + ".txt";
}

HasLetter letters_in(const std::map<std::string, path>& fonts) {
    std::map<std::string, std::set<char32_t>> letters;
    for (const auto& [name, file] : fonts)
        for (const std::string& row : split(read_text(file), '\n'))
            if (!row.empty()) letters[name].insert(static_cast<char32_t>(number(split(row, '\t')[0])));
    // The lambda outlives this function, so it holds its own copy of the letters. If the font for
    // a kind of text isn't among those given, each letter counts as present, and no fault is
    // reported.
    return [letters](char32_t letter, Shown shown) {
        const bool small = shown == Shown::bubble || shown == Shown::balloon;
        const auto font = letters.find(shown == Shown::board    ? "fnt_ja_8bit"
                                       : shown == Shown::answer ? "fnt_ja_8bit_mixed"
                                       : small                  ? "fnt_ja_dotumche"
                                                                : "fnt_ja_mainbig");
        return font == letters.end() || font->second.contains(letter);
    };
}

// Does its whole work in the constructor, and the order there matters. The names come first,
// because set() looks them up for each text. note_missing() comes last, because it reports the
// English texts that no block has put into `texts`.
class Translation {
public:
    Translation(const path& assets, HasLetter has_letter) : english(english_texts(assets)), has_letter(std::move(has_letter)) {
        const path table = assets / "japanese/names.tsv";
        if (fs::exists(table)) {
            const Table rows(table);
            for (const Table::Row& row : rows) {
                names[row["english"]] = row["japanese"];
                renderings.insert(row["japanese"]);
            }
        }
        for (const auto& [key, text] : english)
            if (!text.other_place.empty()) note(text.file, text.line, "{} is the key of another text, too: {}", key, text.other_place);
        for (const path& file : text_files(assets / "japanese"))
            for (const Block& block : blocks_in(file)) read(block);
        note_missing();
    }

    nlohmann::json texts = {{"date", "1"}};  // the game loads a separately released file only if its number is higher
    std::vector<std::string> notes;

private:
    template <class... Args>
    void note(const path& file, int line, fmt::format_string<Args...> format, Args&&... args) {
        notes.push_back(fmt::format("{}:{}: {}", file.string(), line, fmt::format(format, std::forward<Args>(args)...)));
    }

    void read(const Block& block) {
        const Wanted wanted = texts_of(block.key, english);
        if (wanted.empty()) return note(block.file, block.line, "the game has no text {} any more", block.key);
        // An outdated mark only leads to a note. The lines below are still used, so the game keeps
        // the old translation until somebody corrects it.
        if (const std::string mark = english_hash(block.key, english); block.mark != mark) {
            const GameText& first = wanted.first();
            if (block.mark.empty())
                note(block.file, block.line, "{} is new: run `build/resc japanese --mark` to record which English text it translates", block.key);
            else
                note(block.file, block.line, "{} has changed in English, {}:{}. Correct it, then run `build/resc japanese --mark {}`", block.key, first.file,
                     first.line, block.key);
        }
        // The nth line belongs to the nth English line and the nth choice to the nth English
        // choice. They are counted apart, so a choice between two lines doesn't shift them. Lines
        // too many are noted here; lines too few turn up in note_missing().
        std::size_t line = 0, choice = 0;
        for (const Block::Line& own : block.lines) {
            const auto& texts_there = own.is_choice ? wanted.choices : wanted.lines;
            const std::size_t at = own.is_choice ? choice++ : line++;
            if (at < texts_there.size()) set(own, *texts_there[at], block.file);
            else note(block.file, own.line, "{} has only {} {} in English", block.key, texts_there.size(), own.is_choice ? "choices" : "lines");
        }
    }
    void set(const Block::Line& own, const GameText& text, const path& file) {
        // The first translation of a key wins, in the order of the sorted files. It is stored
        // before it is checked, so a text with faults gets into the result, too, along with its
        // notes.
        if (texts.contains(text.key)) return note(file, own.line, "{} is translated in another place, too", text.key);
        const std::string done = typeset(own.text, text);
        texts[text.key] = done;
        const Shown shown = space_for(text).shown;
        if ((shown == Shown::name || shown == Shown::still) && renderings.contains(done)) return;  // menus compress it if necessary
        // A text that reaches this line as a name isn't among the Japanese names of the table. So
        // if the table has its English name, the two translations differ.
        const auto name = shown == Shown::name ? names.find(text.english) : names.end();
        if (name != names.end()) note(file, own.line, "{}: names.tsv translates {} as {}", text.key, name->first, name->second);
        for (const std::string& fault : faults(done, text, has_letter)) note(file, own.line, "{}: {}", text.key, fault);
    }
    void note_missing() {
        // Grouped by block, so that a talk without any translation gives one note instead of one
        // for each text. For couch_tea with two lines and two choices it ends with ", 4 lines".
        std::map<std::string, std::vector<const GameText*>> missing;
        for (const auto& [key, text] : english)
            if (!texts.contains(key)) missing[block_of(text)].push_back(&text);
        for (const auto& [key, lines] : missing)
            note(lines[0]->file, lines[0]->line, "{} isn't in {}{}", key, place_for(*lines[0]),
                 lines.size() > 1 ? fmt::format(", {} lines", lines.size()) : "");
    }

    English english;
    HasLetter has_letter;
    std::map<std::string, std::string> names;
    std::set<std::string> renderings;
};

}  // namespace

// Compares the marks of both languages first, then looks for letters that the font lacks, and
// measures the lines last. Widths are counted in halves of a full letter: a Japanese letter has 2,
// a narrow one 1.
std::vector<std::string> faults(const std::string& set, const GameText& about, const HasLetter& has_letter) {
    std::vector<std::string> found;
    const TextSpace space = space_for(about);
    const std::vector<Mark> marks = marks_of(characters(set)), english = marks_of(characters(about.english));

    const auto signs = [](const std::vector<Mark>& marks) {  // in any order, without pauses and faces, which may differ
        // A multiset, because a sign that occurs twice in English must occur twice in the
        // translation.
        std::multiset<std::u32string> signs;
        for (const Mark& mark : marks)
            if (mark.text.size() > 1 && (mark.text[0] == U'~' || (mark.text[0] == U'\\' && mark.text[1] != U'E'))) signs.insert(mark.text);
        return signs;
    };
    const auto but_not = [](std::multiset<std::u32string> some, const std::multiset<std::u32string>& others) {
        for (const std::u32string& sign : others)
            if (const auto same = some.find(sign); same != some.end()) some.erase(same);
        std::string left;
        for (const std::u32string& sign : some) left += ' ' + utf8(sign);
        return left;
    };
    if (const std::string lost = but_not(signs(english), signs(marks)); !lost.empty()) found.push_back("lacks" + lost);
    if (const std::string more = but_not(signs(marks), signs(english)); !more.empty()) found.push_back("the English text has no" + more);

    // A set, so that a letter used many times is reported once.
    std::set<char32_t> lacking;
    for (const Mark& mark : marks)
        if (mark.width() && mark.text[0] != U'\\' && mark.text[0] != U'~' && mark.letter() != U'\n' && !has_letter(mark.letter(), space.shown))
            lacking.insert(mark.letter());
    for (const char32_t letter : lacking) found.push_back("no letter in the fonts: " + utf8(std::u32string(1, letter)));
    if (space.shown == Shown::song) return found;

    const auto breaks = [](const Mark& mark) { return mark.text == U"&" || mark.text == U"#" || mark.text == U"\n"; };
    int width = 0, lines = 1, widest = 0;
    bool begins = true;
    for (std::size_t at = 0; at < marks.size(); at++) {
        const Mark& mark = marks[at];
        // A / or % among the last two marks takes no room; the same sign further ahead is measured
        // like a letter.
        const bool ends = set.size() && at + 2 >= marks.size() && (mark.text == U"/" || mark.text == U"%");
        if (breaks(mark)) {
            lines++, width = 0, begins = true;
            continue;
        }
        if (!mark.width() || ends || (begins && one_of(U"* 　", mark.letter()))) continue;  // blanks and asterisks before the words
        if (begins && lines > 1 && one_of(never_first, mark.letter()) && mark.letter() != U'…') found.push_back("a line begins with " + utf8(mark.text));
        begins = false;
        // Width 2 means a full letter. On a board, a digit right before one is reported.
        const bool before_kana = at + 1 < marks.size() && marks[at + 1].width() == 2;
        if (space.shown == Shown::board && one_of(U"0123456789", mark.text[0]) && before_kana)
            found.push_back(utf8(mark.text) + " touches the next letter: write a blank between them");
        // On a board a narrow letter takes as much room as a full one, so both count 2.
        width += space.shown == Shown::board && mark.width() == 1 ? 2 : mark.width();
        widest = std::max(widest, width);
    }
    // The translation may have as many lines as the English text, even if that is more than the
    // space lists: three breaks in English allow four lines. For Shown::still the listed number is
    // final.
    const int allowed = space.shown == Shown::still ? space.lines : std::max(space.lines, 1 + static_cast<int>(std::ranges::count_if(english, breaks)));
    if (space.shown == Shown::wrapped) {
        // Holds back half a line of the room: 3 lines of 20 letters have 120 halves, but only 100
        // may be used.
        if (width > (2 * space.lines - 1) * space.letters) found.push_back(fmt::format("too long for {} lines of {} letters", space.lines, space.letters));
    } else {
        if (set.starts_with('~') && space.shown == Shown::answer) widest /= 2;  // small letters
        // Half a letter too much is let through. With room for 10 letters, 21 halves pass, and 22
        // are reported as 11 letters.
        if (widest > 2 * space.letters + 1) found.push_back(fmt::format("{} letters wide, there is room for {}", (widest + 1) / 2, space.letters));
        if (lines > allowed) found.push_back(fmt::format("{} lines, there is room for {}", lines, allowed));
    }
    return found;
}

Step japanese_step(const path& assets, const std::map<std::string, path>& fonts) {
    // The hash covers the names, the game's sources, the translations and the fonts, all of which
    // the function below reads again. Paths of the translations go in as well, since the notes
    // quote them, so moving a file changes the hash.
    Hash hash;
    hash << makers::all << read_text(assets / "japanese/names.tsv");
    for (const path& source : game_sources(assets / "..")) hash << read_text(source);
    for (const path& file : text_files(assets / "japanese")) hash << file.string() << read_text(file);
    for (const auto& [name, file] : fonts) hash << read_text(file);
    // Captures by value: the parameters are references, and the function is called only after this
    // one has returned.
    return {(assets / "japanese").string(), hash.text(), "lang", [=](const path& into) {
                const Translation translation(assets, letters_in(fonts));
                // The JSON library keeps an object's keys sorted, so the order in which blocks
                // were read doesn't affect the file.
                write_text(into / "lang_ja.json", translation.texts.dump(1) + "\n");
                write_text(into / "notes_ja.txt", fmt::format("{}", fmt::join(translation.notes, "\n")));
            }};
}

// Without keys, it marks only the blocks that have no mark yet, so outdated ones stay noted. With
// keys, it renews the marks of just these blocks. A block whose key the game doesn't know is left
// as it is.
void mark_japanese(const path& assets, const std::vector<std::string>& keys) {
    const English english = english_texts(assets);
    for (const path& file : text_files(assets / "japanese")) {
        std::vector<std::string> lines = split(read_text(file), '\n');
        for (const Block& block : blocks_in(file)) {
            const bool is_meant = keys.empty() ? block.mark.empty() : std::ranges::find(keys, block.key) != keys.end();
            // Replaces the heading in place, one line for one, so the line numbers of the blocks
            // that follow stay right. They count from 1, the vector from 0.
            if (is_meant && !texts_of(block.key, english).empty())
                lines[static_cast<std::size_t>(block.line) - 1] = fmt::format("[{} {}]", block.key, english_hash(block.key, english));
        }
        write_text(file, fmt::format("{}", fmt::join(lines, "\n")));
    }
}

}  // namespace resc
