// Cuts through the soul. A line warns of each of them.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/kept_back/knight.hpp"

// Alternates between two slanted directions.
Sequence knight::slanted_cuts(obj_dbulletcontroller& it, int frames_left) {
    constexpr int frames_between_cuts = 24, warns_for = 22;
    for (int side = 1; frames_left > warns_for; frames_left -= frames_between_cuts, side = -side) {
        if (const Ref<obj_heart> soul = the<obj_heart>()) knight::cut(it, soul->centre_x(), soul->centre_y(), 45 * side + chance::between(-20, 20), warns_for);
        co_await frames(frames_between_cuts);
    }
}
