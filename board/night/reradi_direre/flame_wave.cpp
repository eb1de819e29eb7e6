// Rings of fire fly out from him while he circles the arena; later he throws heads between them.
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/flames.hpp"
#include "board/night/reradi_direre/heads.hpp"
#include "pictures/reradi_direre.hpp"

Sequence obj_reradi_direre_enemy::burn() {
    constexpr int first_ring = 10, next_ring = 50, last_ring = 160, over_at = 210;
    const bool throws = phase == 3;
    motion = around;
    for (int frame = 1; frame < over_at; frame++) {
        if (frame == first_ring) light_ring(rings::first);
        if (frame > first_ring && frame <= last_ring && (frame - first_ring) % next_ring == 0) light_ring(throws ? rings::quick : rings::calm);
        if (throws && frame < 120 && frame % 30 == 20) show(spr_reradi_direre_release, 0.5);
        if (throws && frame >= 30 && frame <= 120 && frame % 30 == 0) throw_head(*this, 16, arena_cell(chance::whole(0, 9), chance::whole(0, 5)));
        co_await frames(1);
    }
    attack = nothing;  // he circles on until his next attack
}
