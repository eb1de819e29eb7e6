// A property of a room: `has sun=1` in its rules, or a property of its map. Code that reads a fact declares it at file scope:
//
//     const Fact<double> sun{"sun"};                                         if (sun.here() > 0) ...
//     const Fact<std::string> mood{"duvor", "", {"excited", "asleep"}};      if (mood.of(room_diner) == "asleep") ...
//
// The build rejects a room with an undeclared fact, a text instead of a number, a word outside the declared list, or a missing picture or song.
#pragma once

#include "world.hpp"

namespace facts {
enum class Kind { number, text, picture };
void learn(std::string_view name, Kind, std::initializer_list<std::string_view> words);
std::string mistake(std::string_view name, const Value&);  // "": none
bool is_missing_song(const std::string& text);
}  // namespace facts

template <class T>  // double, std::string or Sprite
class Fact {
    static constexpr facts::Kind kind = std::is_same_v<T, double> ? facts::Kind::number : std::is_same_v<T, Sprite> ? facts::Kind::picture : facts::Kind::text;

public:
    explicit Fact(std::string_view name) : Fact(name, T()) {}
    Fact(std::string_view name, T otherwise, std::initializer_list<std::string_view> words = {}) : name(name), otherwise(std::move(otherwise)) {
        facts::learn(name, kind, words);
    }

    T here() const { return of(world::room()); }
    T of(Room room) const {
        if constexpr (kind == facts::Kind::number) return number_of(world::room_property(room, name, otherwise));
        else if constexpr (kind == facts::Kind::text) return text_of(world::room_property(room, name, otherwise));
        else {
            const std::string picture = text_of(world::room_property(room, name, std::string()));
            return picture.empty() ? otherwise : Sprite(std::string_view(picture));
        }
    }

    Room where() const {  // the first room where the fact is above 0: `has story_begins=1`
        static_assert(kind == facts::Kind::number);
        const auto found = std::ranges::find_if(world::rooms(), [this](Room room) { return of(room) > 0; });
        return found == world::rooms().end() ? Room() : *found;
    }

private:
    std::string_view name;
    T otherwise;
};
