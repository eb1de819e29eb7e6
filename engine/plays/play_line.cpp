/*
 * Reads conditions and assignments from a line of text and evaluates them at once against the
 * running game. Each method takes its part from the front of `rest`: condition() splits at `or`,
 * all_of() at `and`, comparison() at a sign, value() at arithmetic, and term() reads a single
 * operand. Nothing is parsed ahead, so parts that can't change the result are still evaluated to
 * move past them. Mistakes in the text are thrown as runtime errors, while compared_values keeps
 * the values that a condition compared, as text.
 */
#include "play_line.hpp"

#include <fmt/format.h>

#include <cctype>
#include <stdexcept>

#include "../draw/seen.hpp"
#include "../globals.hpp"
#include "../named.hpp"
#include "../sound/heard.hpp"
#include "../world.hpp"
#include "sum.hpp"

namespace {
// The dot belongs to a word, so `obj_gate.open` and `0.5` are each read in one piece.
bool in_word(char c) { return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '.'; }

Type& type_named(std::string_view name) {
    if (Type* type = Type::named(name)) return *type;
    throw std::runtime_error(fmt::format("there is no type or variable '{}'", name));
}

std::string known_sound(const std::string& name) {
    if (audio::is_known(name)) return name;
    throw std::runtime_error(fmt::format("there is no sound {}", name));
}
// Checks just the part before the first blank: `spr_gate 2` looks up spr_gate. Texts without the
// prefix pass unchecked.
std::string known_if_picture(const std::string& what) {
    if (!what.starts_with("spr_") || draw::sprite_named(what.substr(0, what.find(' ')))) return what;
    throw std::runtime_error(fmt::format("there is no picture {}", what));
}

// obj_gate.open, global.plot, or plot alone
Field field_named(std::string_view name) {
    const std::size_t dot = name.find('.');
    const std::string_view owner = dot == name.npos ? "global" : name.substr(0, dot), field = dot == name.npos ? name : name.substr(dot + 1);
    if (owner == "global") {
        if (const Field* found = globals::find(field)) return *found;
        throw std::runtime_error(fmt::format("there is no variable '{}'", name));
    }
    if (!Type::named(owner)) throw std::runtime_error(fmt::format("there is no type or variable '{}'", name));
    // With several instances, the oldest living one is read or written.
    const Ref<> it{detail::first(type_named(owner))};
    if (!it) throw std::runtime_error(fmt::format("no {} exists now", owner));
    FieldList list;
    it->fields(list);
    // The list is local, so the field is returned as a copy, not as a pointer.
    if (const Field* found = list.find(field)) return *found;
    throw std::runtime_error(fmt::format("{} has no field '{}'", it->type().name, field));
}
}  // namespace

void PlayLine::skip() {
    while (!rest.empty() && rest.front() == ' ') rest.remove_prefix(1);
}

bool PlayLine::at_end() {
    skip();
    return rest.empty();
}

// A word must end where the text's word ends: `or` doesn't match the start of `order`. Signs, and
// words given with a trailing blank, match as plain prefixes.
bool PlayLine::take(std::string_view word) {
    skip();
    if (!rest.starts_with(word)) return false;
    if (in_word(word.back()) && rest.size() > word.size() && in_word(rest[word.size()])) return false;
    rest.remove_prefix(word.size());
    return true;
}

std::string PlayLine::word() {
    skip();
    std::size_t length = 0;
    while (length < rest.size() && in_word(rest[length])) length++;
    std::string text(rest.substr(0, length));
    rest.remove_prefix(length);
    return text;
}

// global.hp[1], or [n][m] in an array of arrays. `flag.kettle` stands for the entry of global.flag that has this name.
PlayLine::Place PlayLine::place(std::string_view name) {
    const std::optional<double> named = named::find_place(name);
    const Field field = field_named(named ? name.substr(0, name.find('.')) : name);
    std::size_t at = static_cast<std::size_t>(named.value_or(0));
    // The first index counts whole rows, later ones single entries: with rows of 10, [2][3] is 2 *
    // 10 + 3 = 23.
    for (std::size_t row = field.row; take("["); row = 1) {
        at += static_cast<std::size_t>(number_of(value())) * row;
        if (!take("]")) throw std::runtime_error("a ']' is missing");
    }
    if (at >= field.count) throw std::runtime_error(fmt::format("{} has only {} entries", field.name, field.count));
    return {field, at};
}

Value PlayLine::term() {
    skip();
    if (take("\"")) {
        const std::size_t end = rest.find('"');
        if (end == std::string_view::npos) throw std::runtime_error("a closing \" is missing");
        const std::string text(rest.substr(0, end));
        rest.remove_prefix(end + 1);
        return text;
    }
    // Negates the next term alone, so -2 + 5 is 3.
    if (take("-")) return -number_of(term());
    if (take("(")) {
        const Value inner = value();
        if (!take(")")) throw std::runtime_error("a ')' is missing");
        return inner;
    }
    const std::string name = word();
    if (name.empty()) throw std::runtime_error(fmt::format("can't read '{}'", rest));
    if (std::isdigit(static_cast<unsigned char>(name[0]))) return std::stod(name);
    // These names come before the dotted lookup below, which would take `room` in `room.width` for
    // a type.
    if (name == "room") return world::room_name(world::room());
    if (name == "room.width") return world::room_width();
    if (name == "room.height") return world::room_height();
    if (name == "view.x") return world::view().x;
    if (name == "view.y") return world::view().y;
    if (name == "frame") return static_cast<double>(world::frame());
    if (name == "sum") return static_cast<double>(sum_of_all_seen());
    if (name == "lost") return static_cast<double>(world::lost_accesses());
    if (name == "count" || name == "logged" || name == "heard" || name == "seen") {
        if (!take("(")) throw std::runtime_error(name + " needs (...)");
        // count() takes a bare type name, the others a value, such as a quoted text.
        const Value what = name == "count" ? Value(word()) : value();
        if (!take(")")) throw std::runtime_error("a ')' is missing");
        if (name == "heard") return static_cast<double>(audio::times_heard(known_sound(text_of(what))));
        if (name == "seen") return static_cast<double>(draw::times_seen(known_if_picture(text_of(what))));
        return static_cast<double>(name == "count" ? type_named(text_of(what)).living_count : logbook::count(text_of(what)));
    }
    if (const std::optional<double> number = named::find_number(name)) return *number;  // plot.awake
    if (name.find('.') != std::string::npos) {
        const auto [field, at] = place(name);
        return field.read(at);
    }
    // A type, room or picture stands for its own name as a text, which comparison() can then
    // compare or count.
    if (Type::named(name) || world::room_named(name) || draw::sprite_named(name)) return name;
    throw std::runtime_error(fmt::format("unknown name '{}'. If it is a text, put it in quotation marks", name));
}

// Works from left to right without precedence: 2 + 3 * 4 is 20. Subtraction needs a blank after
// its sign; in `5 -3` the value ends at 5.
Value PlayLine::value() {
    Value sum = term();
    for (;;) {
        if (take("+")) sum = number_of(sum) + number_of(term());
        else if (take("- ")) sum = number_of(sum) - number_of(term());
        else if (take("*")) sum = number_of(sum) * number_of(term());
        else return sum;
    }
}

bool PlayLine::comparison() {
    if (take("no ")) {
        const std::string type = word();
        compared_values = fmt::format("{} x {}", type_named(type).living_count, type);
        return type_named(type).living_count == 0;
    }
    const Value left = value();
    // Signs of two characters come first, or `<` would match in `<=` and leave the `=` behind.
    for (const std::string_view sign : {"==", "!=", "<=", ">=", "<", ">"}) {
        if (!take(sign)) continue;
        const Value right = value();
        compared_values = fmt::format("{} against {}", text_of(left), text_of(right));
        const double a = number_of(left), b = number_of(right);
        const bool has_order = left.index() == 0 && right.index() == 0;
        if (!has_order && sign != "==" && sign != "!=") throw std::runtime_error(fmt::format("{}: only numbers can be compared with < and >", compared_values));
        return sign == "=="   ? equal(left, right)
               : sign == "!=" ? !equal(left, right)
               : sign == "<=" ? at_most(a, b)
               : sign == ">=" ? at_least(a, b)
               : sign == "<"  ? a < b
                              : a > b;
    }
    // A text alone names a type, and holds while an instance of it lives.
    if (left.index() == 1) {
        compared_values = fmt::format("{} x {}", type_named(text_of(left)).living_count, text_of(left));
        return type_named(text_of(left)).living_count > 0;
    }
    compared_values = text_of(left);
    return !same(number_of(left), 0);
}

// `and` binds more tightly than `or`: a and b or c
bool PlayLine::condition() {
    bool holds = all_of();
    while (take("or ")) {
        // Each alternative is read even if one already holds, to get past its text. If they all
        // fail, their values are joined: `1 against 2 or 3 against 4`.
        const std::string before = compared_values;
        if (all_of()) holds = true;
        else if (!holds) compared_values = before + " or " + compared_values;
    }
    return holds;
}

bool PlayLine::all_of() {
    bool holds = comparison();
    while (take("and ")) {
        const std::string before = compared_values;
        const bool more = comparison();
        // Keeps the values of the first comparison that failed, which is the one that decided the
        // result.
        if (!holds) compared_values = before;
        holds = holds && more;
    }
    return holds;
}

void PlayLine::assignment() {
    const std::string name = word();
    // The place is settled before the value is read, so a wrong name or index is reported first.
    const auto [field, at] = place(name);
    if (!take("=")) throw std::runtime_error("'" + name + "' needs = and a value");
    const Value fresh = value();
    if (!field.write(fresh, at)) throw std::runtime_error(fmt::format("{} can't be {}", name, text_of(fresh)));
}
