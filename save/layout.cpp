/*
 * Translates between the game's global variables and the lines of a save file. A layout, built
 * once per format, lists pointers to the variables in file order together with the range that each
 * accepts, and both directions walk that one list, so writing and reading can't disagree about the
 * order. Reading has two stages: the constructor of SavedGame checks every line and only collects
 * values, and take_over() copies them into the game. Ask wrong() in between, because a damaged
 * file leaves the values before the damage collected.
 */
#include "save/layout.hpp"

#include <charconv>
#include <nlohmann/json.hpp>

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/battle.hpp"
#include "flags/party.hpp"
#include "overworld/doors/room_ids.hpp"
#include "party/party.hpp"
#include "text/messages.hpp"

namespace {

using Place = SavedGame::Place;
using nlohmann::json;

constexpr double largest = 1e9;       // far above any number in the game
constexpr double largest_id = 99999;  // of a room, an item, ...
constexpr std::size_t longest_name = 100;

class Layout {
public:
    // The pointer is kept as long as the program runs, so the variable or list entry behind it
    // must not move once a layout has been built.
    struct Cell {
        Place place;
        double least, most;
    };
    struct Line {
        std::size_t first;        // index of the line's first cell
        std::size_t written;      // number of entries that are written
        std::size_t max_entries;  // greatest number of entries that are read
        bool is_list;
    };
    std::vector<Line> lines;
    std::vector<Cell> cells;

    explicit Layout(const SaveFormat&);
    static const Layout& of(const SaveFormat& format) {
        // Building a layout walks thousands of entries, so each pair of chapter and console is
        // built on first use and kept. References into a std::map stay valid when others are
        // added.
        static std::map<std::pair<int, bool>, const Layout> all;
        return all.try_emplace({format.chapter, format.console}, format).first->second;
    }

private:
    template <class... Values>
    void values(Values&... value) {
        (lines.push_back({add(value), 1, 1, false}), ...);
    }
    // For values that serve as an index or a divisor.
    template <class... Values>
    void within(double least, double most, Values&... value) {
        values(value...);
        // values() has just appended one cell for each argument, so the last sizeof...(value)
        // cells are the ones to limit.
        for (std::size_t i = 1; i <= sizeof...(value); i++) limit(cells.size() - i, least, most);
    }
    void limit(std::size_t cell, double least, double most) {
        cells[cell].least = least;
        cells[cell].most = most;
    }
    // Lists side by side: entry by entry, or on consoles one list after the other.
    template <class... Lists>
    void lists(std::size_t count, Lists&... list) {
        // Two lists of 13 become 26 lines in the order a[0], b[0], a[1], b[1], but on consoles two
        // lines, first all of a, then all of b.
        if (console) (whole_list(count, list), ...);
        else
            for (std::size_t i = 0; i < count; i++) values(list[i]...);
    }
    template <class List>
    void whole_list(std::size_t count, List& list) {
        // The line must be noted before its entries are added, while cells.size() is still the
        // index of the first. All entries of the list get a cell, even those past count: they
        // aren't written, but are accepted when a file has them.
        lines.push_back({cells.size(), count, list.size(), true});
        for (auto& entry : list) add(entry);
    }
    template <class T>
    std::size_t add(T& variable) {
        // An int is taken for an id and can't be negative by default. Variables that need another
        // range, such as currentroom with its -1, are narrowed or widened by within() or limit()
        // afterwards.
        if constexpr (std::is_same_v<T, int>) cells.push_back({&variable, 0, largest_id});
        else cells.push_back({&variable, -largest, largest});
        return cells.size() - 1;
    }

    bool console;
};

Layout::Layout(const SaveFormat& format) : console(format.console) {
    using namespace global;
    const bool first_chapter = format.chapter == 1;

    values(truename);
    lists(6, othername);
    within(who::nobody, who::zideza, party[0], party[1], party[2]);
    values(gold, xp, lv, inv, invc);
    within(0, 1, darkzone);

    const std::size_t characters = first_chapter ? 4 : 5;
    const auto stats = std::tie(hp, maxhp, at, df, mag, guts, charweapon, chararmor1, chararmor2, weaponstyle);
    // Consoles have the stats of all characters first, as whole lists; otherwise each character's
    // stats come right before that character's equipment. The order of the tie is the order in the
    // file.
    if (console) std::apply([&](auto&... stat) { lists(characters, stat...); }, stats);
    for (std::size_t id = 0; id < characters; id++) {
        if (!console) std::apply([&](auto&... stat) { values(stat[id]...); }, stats);
        for (std::size_t slot = 0; slot < 4; slot++) {
            values(itemat[id][slot], itemdf[id][slot], itemmag[id][slot], itembolts[id][slot], itemgrazeamt[id][slot], itemgrazesize[id][slot],
                   itemboltspeed[id][slot], itemspecial[id][slot]);
            if (!first_chapter) values(itemelement[id][slot], itemelementamount[id][slot]);
        }
        for (int& known : spell[id]) values(known);
    }
    values(boltspeed, grazeamt, grazesize);

    if (first_chapter) {
        lists(13, item, keyitem, weapon, armor);
    } else {
        lists(13, item, keyitem);
        lists(48, weapon, armor);
        lists(72, pocketitem);
    }
    values(tension);
    within(1, largest, maxtension);
    values(lweapon, larmor, lxp, llv, lgold, lhp, lmaxhp, lat, ldf, lwstrength, ladef);
    lists(8, litem, phone);
    // Index of flag 0. The flags are the only list in their call, so their cells are consecutive
    // in both formats and a flag's number can be added to this.
    const std::size_t flags = cells.size();
    lists(first_chapter ? flag.all.size() : 2500, flag.all);
    const auto limit_flag = [&](Flag which, std::size_t most) { limit(flags + static_cast<std::size_t>(which.number), 0, static_cast<double>(most)); };
    limit_flag(flag_storage_size, pocketitem.size());
    limit_flag(flag_outcome_goes_to, flag.all.size() - 1);
    values(plot);
    within(-1, largest_id, currentroom);
    values(global::time);
}

// --- Writing ---------------------------------------------------------------------------------------------------

std::string text_at(const Place& place) {
    return std::visit(
        [](auto* variable) -> std::string {
            if constexpr (std::is_same_v<decltype(variable), std::string*>) return *variable;
            else return fmt::format("{}", static_cast<double>(*variable));
        },
        place);
}

// Within a list a name needs quotes and escapes to remain valid JSON. Bytes that aren't valid
// UTF-8 are replaced, since dump() would otherwise throw while saving.
std::string entry_at(const Place& place) {
    const std::string text = text_at(place);
    return std::holds_alternative<std::string*>(place) ? json(text).dump(-1, ' ', false, json::error_handler_t::replace) : text;
}

// --- Reading ---------------------------------------------------------------------------------------------------

std::optional<double> number_in(std::string_view text) {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
    while (!text.empty() && text.back() == ' ') text.remove_suffix(1);
    // The number has to fill the whole text: "12x" stops before the end and is refused, and so is
    // an empty line. from_chars also ignores the system's locale, so the decimal separator is
    // always a point.
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

// Control characters are refused, line breaks among them, because a name written on a line of its
// own would split that line. The length counts bytes, and unsigned char keeps bytes above 127 from
// comparing as negative.
bool is_name(std::string_view text) {
    return text.size() <= longest_name && std::none_of(text.begin(), text.end(), [](unsigned char letter) { return letter < ' '; });
}

bool fits(const Layout::Cell& cell, double number) {
    if (!(number >= cell.least && number <= cell.most)) return false;  // NaN doesn't fit either
    // A variable of type int takes whole numbers only: floor(2.5) = 2 is less than 2.5, so 2.5 is
    // refused. The cast in take_over() therefore loses nothing.
    return !std::holds_alternative<int*>(cell.place) || std::floor(number) >= number;
}

}  // namespace

std::vector<std::string> saved_lines(const SaveFormat& format) {
    const Layout& layout = Layout::of(format);
    std::vector<std::string> lines;
    lines.reserve(layout.lines.size());
    for (const Layout::Line& line : layout.lines) {
        if (!line.is_list) {
            lines.push_back(text_at(layout.cells[line.first].place));
            continue;
        }
        std::string list = "[";
        for (std::size_t i = 0; i < line.written; i++) (i ? list += "," : list) += entry_at(layout.cells[line.first + i].place);
        lines.push_back(list + "]");
    }
    return lines;
}

SavedGame::SavedGame(const std::vector<std::string>& lines, const SaveFormat& format) {
    const Layout& layout = Layout::of(format);
    if (lines.size() != layout.lines.size()) {  // an additional line would shift all lines after it
        fault = lines.empty()                        ? stringsetloc("There is nothing in it.", "save_empty")
                : lines.size() < layout.lines.size() ? stringsetloc("It ends too early.", "save_too_short")
                                                     : stringsetloc("It has too many lines.", "save_too_long");
        return;
    }
    values.reserve(layout.cells.size());
    const auto take = [&](const Layout::Cell& cell, const std::optional<double>& number, const std::string& text) {
        if (std::holds_alternative<std::string*>(cell.place)) {
            if (!is_name(text)) return false;
            values.emplace_back(cell.place, text);
        } else {
            if (!number || !fits(cell, *number)) return false;
            values.emplace_back(cell.place, *number);
        }
        return true;
    };
    const auto take_list = [&](const Layout::Line& line, const std::string& text) {
        if (text.empty()) return true;  // a list without entries: all stay as in a new game
        const json list = json::parse(text, nullptr, false);
        if (!list.is_array()) return false;
        for (std::size_t i = 0; i < std::min(list.size(), line.max_entries); i++) {
            const json& entry = list[i];
            // An entry of the wrong type must fail instead of being converted. A missing number
            // does that for numeric cells, and "\n" does it for names, because is_name() refuses
            // it. Entries beyond max_entries are ignored, and variables without an entry keep
            // their value.
            if (!take(layout.cells[line.first + i], entry.is_number() ? entry.get<double>() : std::optional<double>(),
                      entry.is_string() ? entry.get<std::string>() : "\n"))
                return false;
        }
        return true;
    };
    for (std::size_t i = 0; i < layout.lines.size(); i++) {
        const Layout::Line& line = layout.lines[i];
        if (line.is_list ? take_list(line, lines[i]) : take(layout.cells[line.first], number_in(lines[i]), lines[i])) continue;
        fault = stringsetsubloc("Line ~1 of it is damaged.", "save_damaged", static_cast<double>(i + 1));
        return;
    }
}

std::optional<SavedGame::Value> SavedGame::value_of(const Place& variable) const {
    // Places are equal if they hold the same type of pointer and the same address, so the caller
    // has to pass a pointer to the very variable that the layout names.
    const auto found = std::ranges::find(values, variable, &std::pair<Place, Value>::first);
    return found == values.end() ? std::optional<Value>() : found->second;
}

void SavedGame::take_over() const {
    for (const auto& [place, value] : values)
        std::visit(
            [&value = value](auto* variable) {
                if constexpr (std::is_same_v<decltype(variable), std::string*>) *variable = std::get<std::string>(value);
                else *variable = static_cast<std::remove_pointer_t<decltype(variable)>>(std::get<double>(value));
            },
            place);
}
