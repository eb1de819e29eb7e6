/*
 * Draws twenty rounds of three jokes from fresh() and checks that no line comes twice within a
 * round, and that neighbouring lines differ across rounds too.
 */
#include "core/fresh.hpp"

#include <doctest/doctest.h>

#include <set>

#include "engine/globals.hpp"

TEST_CASE("fresh() repeats a line only after all the others") {
    globals::reset();
    const Text jokes[] = {{"One.", "joke_1"}, {"Two.", "joke_2"}, {"Three.", "joke_3"}};
    std::string last;
    for (int round = 0; round < 20; round++) {
        std::set<std::string> heard;
        for (std::size_t i = 0; i < std::size(jokes); i++) {
            const std::string now = fresh(jokes)();
            CHECK(now != last);
            last = now;
            heard.insert(now);
        }
        CHECK(heard.size() == std::size(jokes));
    }
    // A list of one line has to repeat it at once.
    const Text only[] = {{"Again.", "joke_only"}};
    for (int i = 0; i < 3; i++) CHECK(fresh(only)() == "Again.");
    globals::reset();
}
