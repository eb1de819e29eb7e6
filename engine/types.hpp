// The small value types that every file of the game uses.
#pragma once

#include <cmath>
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>

// A colour: red in the lowest byte, then green, then blue.
using Colour = std::uint32_t;

constexpr Colour rgb(int red, int green, int blue) { return static_cast<Colour>(red) | static_cast<Colour>(green) << 8 | static_cast<Colour>(blue) << 16; }

namespace colour {
inline constexpr Colour white = rgb(255, 255, 255), black = rgb(0, 0, 0), red = rgb(255, 0, 0), lime = rgb(0, 255, 0), blue = rgb(0, 0, 255),
                        yellow = rgb(255, 255, 0), grey = rgb(128, 128, 128);
}

// Comparisons with a tolerance for rounding errors.
inline constexpr double tolerance = 1e-6;
inline bool same(double a, double b) { return std::abs(a - b) <= tolerance; }
inline bool at_least(double a, double b) { return a >= b - tolerance; }
inline bool at_most(double a, double b) { return a <= b + tolerance; }

// Rounds halves to the even number: 0.5 -> 0, 1.5 -> 2, 2.5 -> 2.
inline double round_even(double value) { return std::nearbyint(value); }

// A number that is set and compared but never summed up in fractions: flags, story progress. It may be
// compared with == because it holds exactly what was written.
class Number {
public:
    constexpr Number(double value = 0) : value(value) {}
    constexpr operator double() const { return value; }
    constexpr Number& operator+=(double more) {
        value += more;
        return *this;
    }
    constexpr Number& operator-=(double less) {
        value -= less;
        return *this;
    }
    constexpr Number& operator*=(double factor) {
        value *= factor;
        return *this;
    }
    constexpr Number& operator++() {
        value += 1;
        return *this;
    }
    constexpr Number& operator--() {
        value -= 1;
        return *this;
    }
    constexpr double operator++(int) { return value++; }
    constexpr double operator--(int) { return value--; }
    template <class T>
        requires std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, Number>
    friend constexpr bool operator==(Number a, T b) {
        const double x = a, y = static_cast<double>(b);
        return !(x < y) && !(x > y);
    }

private:
    double value;
};

// The step of a state machine. It has sub-steps such as 1.5 or 3.1, kept in thousandths so that == is exact.
class Con {
public:
    constexpr Con(double step = 0) : thousandths(static_cast<int>(step * 1000 + (step < 0 ? -0.5 : 0.5))) {}
    constexpr double value() const { return thousandths / 1000.0; }
    constexpr Con& operator+=(Con more) {
        thousandths += more.thousandths;
        return *this;
    }
    constexpr Con& operator-=(Con less) {
        thousandths -= less.thousandths;
        return *this;
    }
    constexpr Con& operator++() {
        thousandths += 1000;
        return *this;
    }
    constexpr void operator++(int) { thousandths += 1000; }
    friend constexpr auto operator<=>(Con, Con) = default;

private:
    int thousandths;
};

void remember_name(std::uint32_t hash, std::string_view name);
std::string name_of(std::uint32_t hash);  // for messages about an unknown key; the hash itself if the name is forgotten

// A key for a picture, font, room or layer: the hash of its name, so it is cheap to pass. Constants for pictures, fonts and rooms are in generated
// headers, one for each table in assets/.
template <class Kind>
struct Key {
    std::uint32_t hash = 0;

    constexpr Key() = default;
    constexpr explicit Key(std::string_view name) : hash(name.empty() ? 0 : 2166136261u) {
        for (const char letter : name) hash = (hash ^ static_cast<unsigned char>(letter)) * 16777619u;
        if (!std::is_constant_evaluated()) remember_name(hash, name);
    }
    constexpr explicit operator bool() const { return hash != 0; }
    friend constexpr bool operator==(Key, Key) = default;
};
using Sprite = Key<struct SpriteKind>;
using Font = Key<struct FontKind>;
using Room = Key<struct RoomKind>;
using LayerName = Key<struct LayerKind>;
