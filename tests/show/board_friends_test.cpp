// Who follows Rova on a board.
#include <doctest/doctest.h>

#include "board/moves.hpp"
#include "board/piece.hpp"
#include "engine/engine.hpp"

TEST_CASE("after a blow, a fall or a throw Duzazi's way to Rova begins where he stands") {
    const auto piece = [](const char* name, double x, double y) { return make<obj_mainchara_board>(x, y, [&](obj_mainchara_board& it) { it.name = name; }); };
    const Ref<obj_mainchara_board> rova = piece("rova", 160, 96), duzazi = piece("duzazi", 400, 224);
    for (const int steps : {10, 17, 20}) {
        duzazi->duzazi_target = steps;
        scr_board_caterpillar_interpolate(duzazi);
        const std::size_t his = static_cast<std::size_t>(steps);
        CHECK(duzazi->remx[his] == doctest::Approx(duzazi->x));
        CHECK(duzazi->remy[his] == doctest::Approx(duzazi->y));
        CHECK(duzazi->remx[0] == doctest::Approx(rova->x));
    }
    world::clear();
}
