// What a room says of itself: `has sun=1` in its rules, or a property of its map. Whoever asks for a fact declares it:
//
//     const Fact<double> sun{"sun"};                 if (sun.here() > 0) ...
//     const Fact<std::string> its_mood{"duvor"};     if (its_mood.of(room_diner) == "asleep") ...
//
// A room with a word that nobody asks for is refused, and so is a text where a number belongs, or a picture that doesn't exist.
#pragma once

#include "world.hpp"

namespace facts {
enum class Kind { number, text, picture };
void learn(std::string_view name, Kind);
std::string mistake(std::string_view name, const Value&);  // "": none
}  // namespace facts
namespace world {
std::vector<std::string> mistakes_in_rules(Room);
}

template <class T>  // double, std::string or Sprite
class Fact {
    static constexpr facts::Kind kind = std::is_same_v<T, double> ? facts::Kind::number : std::is_same_v<T, Sprite> ? facts::Kind::picture : facts::Kind::text;

public:
    explicit Fact(std::string_view name) : Fact(name, T()) {}
    Fact(std::string_view name, T otherwise) : name(name), otherwise(std::move(otherwise)) { facts::learn(name, kind); }

    T here() const { return of(world::room()); }
    T of(Room room) const {
        if constexpr (kind == facts::Kind::number) return number_of(world::room_property(room, name, otherwise));
        else if constexpr (kind == facts::Kind::text) return text_of(world::room_property(room, name, otherwise));
        else {
            const std::string picture = text_of(world::room_property(room, name, std::string()));
            return picture.empty() ? otherwise : Sprite(std::string_view(picture));
        }
    }

private:
    std::string_view name;
    T otherwise;
};
