// He calls five minions, one after the other, and laughs until his laughs and Rova's hits add up to five. Then he dives at Rova himself.
#include "board/night/reradi_direre/boss.hpp"
#include "board/night/reradi_direre/minion.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/reradi_direre.hpp"

Sequence obj_reradi_direre_enemy::call_minions() {
    constexpr int minions = 5, frames_between_minions = 15, laughs_every = 50, laughs_for = 29, most_hits = 4;
    show(chance::one_of({spr_reradi_direre_calls_l, spr_reradi_direre_calls_r}), 1 / 3.0);
    co_await frames(frames_between_minions - 1);
    for (int i = 0; i < minions; i++) {
        if (i > 0) co_await frames(frames_between_minions);
        snd_restart(snd_mantle_calls);
        // The second and the fifth minion hunt Rova from the start.
        call_minion(*this, i == 1 || i == 4);
    }
    // Hits from before or during the calling don't count towards the five.
    hitsduringenemies = 0;
    co_await frames(2);
    // One round lasts 50 frames and begins with a laugh, which counts like a hit. If Rova never
    // hits, the fifth laugh ends the wait after 200 frames; with two hits, the third laugh does,
    // after 100.
    for (int frame = 0;; frame = (frame + 1) % laughs_every) {
        if (frame == 0) {
            hitsduringenemies++;
            show(spr_reradi_direre_laugh, 0.6);
            snd_play(snd_mantle_laughs, 1, 1.3);
        }
        if (frame == laughs_for) show(spr_reradi_direre_idle, 1 / 3.0);
        if (hitsduringenemies > most_hits) break;
        co_await frames(1);
    }
    show(spr_reradi_direre_idle, 1 / 3.0);
    damagetakenduringattack = timeshitthisphase = 0;
    // In phase 2 the wave may be chosen again.
    if (phase == 2) used[minion_wave] = false;
    // Set before the dive: during a dash, minions don't begin to hunt unless the boss has less
    // than 5 hp.
    attack = dash;
    co_await frames(1);
    co_await fall_upon_rova();
}
