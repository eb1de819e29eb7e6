/*
 * Keeps a table of the facts that code reads and checks a room's values against it. Fact
 * constructors fill the table through learn(), and mistake() returns the first problem it finds,
 * so declarations must come before the checks.
 */
#include "fact.hpp"

#include <fmt/format.h>

#include <filesystem>
#include <map>
#include <set>

#include "sound.hpp"

namespace facts {

struct Known {
    Kind kind;
    std::set<std::string_view> words;  // allowed values; empty: any
};

// A static inside a function exists from its first use, so Facts at file scope can register in
// whatever order the files are initialised.
static std::map<std::string_view, Known>& all() {
    static std::map<std::string_view, Known> facts{{"view_width", {Kind::number, {}}}, {"view_height", {Kind::number, {}}}, {"persistent", {Kind::number, {}}}};
    return facts;  // room.cpp reads these itself
}

// emplace keeps the first declaration of a name and ignores later ones.
void learn(std::string_view name, Kind kind, std::initializer_list<std::string_view> words) { all().emplace(name, Known{kind, words}); }

bool is_missing_song(const std::string& text) { return text.ends_with(".ogg") && !std::filesystem::exists(audio::assets() + "/mus/" + text); }

std::string mistake(std::string_view name, const Value& value) {
    const auto known = all().find(name);
    if (known == all().end()) return fmt::format("no code reads '{}'", name);
    const auto& [kind, words] = known->second;
    const std::string text = text_of(value);
    const bool is_number = value.index() == 0;
    if (is_number != (kind == Kind::number) || (!words.empty() && !words.contains(text))) return fmt::format("'{}' can't be {}", name, text);
    if (is_missing_song(text) || (kind == Kind::picture && !draw::sprite_named(text))) return fmt::format("'{}' is {}, which doesn't exist", name, text);
    return "";
}

}  // namespace facts
