#include <doctest/doctest.h>

#include "tests/battle/fighter.hpp"

// Those that the story begins and whose enemies are there.
static const int encounters[] = {0, 112, 125, 126, 122, 123, 129, 130, 131, 137, 138};

TEST_CASE("every battle comes to an end, whoever plays") {
    // MANY_FIGHTS=100 build/mossgrove-tests -tc="every battle*" has a hundred kinds of luck.
    const char* const many = std::getenv("MANY_FIGHTS");
    for (unsigned luck = 1; luck <= (many ? static_cast<unsigned>(std::atoi(many)) : 1); luck++)
        for (const int encounter : encounters)
            for (const Fighter::Manner manner : {Fighter::strikes, Fighter::befriends, Fighter::mashes, Fighter::gives_up}) {
                INFO("encounter ", encounter, ", manner ", static_cast<int>(manner), ", luck ", luck);
                Fighter fighter(encounter, luck);
                const Fighter::End end = fighter.fight(manner);
                CHECK_MESSAGE(end != Fighter::hangs, fighter.where());
                if (manner == Fighter::strikes) CHECK(end == Fighter::won);
                if (manner == Fighter::gives_up && encounter != 0) CHECK(end == Fighter::lost);
                CHECK(world::lost_accesses() == 0);
            }
}
