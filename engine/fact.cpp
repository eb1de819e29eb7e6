#include "fact.hpp"

#include <fmt/format.h>

#include <map>

namespace facts {

static std::map<std::string_view, Kind>& all() {
    static std::map<std::string_view, Kind> kinds{{"view_width", Kind::number}, {"view_height", Kind::number}, {"persistent", Kind::number}};  // room.cpp
    return kinds;
}

void learn(std::string_view name, Kind kind) { all().emplace(name, kind); }

std::string mistake(std::string_view name, const Value& value) {
    const auto known = all().find(name);
    if (known == all().end()) return fmt::format("nobody asks for '{}'", name);
    const bool is_number = value.index() == 0;
    if (is_number != (known->second == Kind::number)) return fmt::format("'{}' can't be {}", name, text_of(value));
    if (known->second == Kind::picture && !draw::sprite_named(text_of(value))) return fmt::format("'{}' is {}, which doesn't exist", name, text_of(value));
    return "";
}

}  // namespace facts
