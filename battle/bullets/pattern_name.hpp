// Lets an enemy name a pattern by its type, whatever file the pattern is in:
//
//     struct Fluff;
//     Attack attack() override { return {"LintFalls", pattern<Fluff>()}; }
//
// If the pattern doesn't exist, the log says so when any battle begins.
#pragma once

#include <string>
#include <string_view>

namespace patterns {

inline constexpr double none = -1;  // no bullets

template <class P>
inline double number = none;  // PatternOf<P> sets it at the program's start

struct Required {
    const double* number;
    std::string type;
};
const double* require(const double& number, std::string_view called_from);
template <class P>
struct Requirement {
    static const double* register_pattern() { return require(number<P>, __PRETTY_FUNCTION__); }
    inline static const double* const required_number = register_pattern();
};
void look_for_missing();

}  // namespace patterns

template <class P>
double pattern() {
    return *patterns::Requirement<P>::required_number;
}
