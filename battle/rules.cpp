/*
 * Collects conditions paired with types, and creates the rules whose condition holds when a battle
 * begins.
 */
#include "battle/rules.hpp"

namespace {
struct Row {
    bool (*is_here)();
    Type* rules;
};
std::vector<Row>& places() {
    // Created on first use, so constructors of globals in other files can add rows in any order.
    static std::vector<Row> all;
    return all;
}
}  // namespace

RulesOfPlace::RulesOfPlace(bool (*is_here)(), Type& rules) { places().push_back({is_here, &rules}); }

void make_rules_of_place() {
    for (const Row& place : places())
        if (place.is_here()) make(*place.rules, 0, 0);
}
