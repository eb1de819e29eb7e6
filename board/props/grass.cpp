/*
 * Runs a tuft from growing to its find. pull() or release_find() starts the timer, step() counts
 * it, and reveal_find() brings out the find halfway. A pot is the tuft itself in another shape,
 * and lives on until it lands; a bomb is a new object. The other finds end in step(). The spawner
 * makes one tuft for a visit and hands it its GrassFinds.
 */
#include "board/props/grass.hpp"

#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/moves.hpp"
#include "board/points.hpp"
#include "board/props/bomb.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/fact.hpp"
#include "engine/placing.hpp"
#include "flags/party.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/carrying.hpp"

namespace {

constexpr int frames_to_pull = 10, frames_to_cash = 20, frames_with_coin = 14, frames_with_pot = 4;
constexpr double coin_rises = 28;
constexpr Colour sand = rgb(255, 236, 189);
const Fact<double> swords_cut_grass{"swords_cut_grass"};
// A new kind of find has to be added here and in reveal_find(), which treats a word it doesn't
// know like "marker".
const WrongInMaps<obj_board_grabbablegrassspawner> unknown_find{[](const obj_board_grabbablegrassspawner& it) -> std::string {
    constexpr std::string_view finds[] = {"coin", "marker", "pot", "bomb", "puzzlebomb"};
    return std::ranges::count(finds, it.type_of_find) > 0 ? "" : fmt::format("nothing below grass is a '{}'", it.type_of_find);
}};

}  // namespace

obj_board_grabbablegrass::obj_board_grabbablegrass() {
    sprite = spr_board_grabbablegrass;
    depth = layer::board_things;
    active = true;
}

void obj_board_grabbablegrass::pull(Ref<obj_mainchara_board> daroz) {
    // A tuft that is already pulled or carried ignores a second pull, which would start the timer
    // again.
    if (con != grows) return;
    grabdaddy = daroz;
    con = pulled;
    timer = 0;
    daroz->grab = daroz->fun = 1;
    daroz->canfreemove = false;
    daroz->facing = facing::down;
    daroz->sprite = spr_board_daroz_dig;
    daroz->frame = 0;
    global::flag[flag_grass_plucked] = std::min(99.0, global::flag[flag_grass_plucked] + 1);
}

void obj_board_grabbablegrass::release_find() {
    if (con != grows) return;
    con = pulled;
    // The next step() makes this 10, so the find comes out at once, without the time that Daroz
    // needs. With no grabdaddy, found_by() is the tuft, and a coin rises from there.
    timer = frames_to_pull - 1;
}

void obj_board_grabbablegrass::step() {
    sway++;
    if (con != pulled) return;
    timer++;
    // The timer is 10 here, so the next line returns even if a bomb has just ended the tuft. A pot
    // has changed `con`, and so no longer gets this far in later frames.
    if (timer == frames_to_pull) reveal_find();
    if (timer < frames_to_cash) return;
    if (type_of_find == "coin") {
        const Instance& finder = found_by();
        board_puff(finder.x, finder.y - coin_rises);
        make<obj_board_pointsGetDisplay>(finder.x + 16, finder.y + 16 - coin_rises)->amount = value;
    }
    be_gone();
}

// What Daroz has only begun to pull out stays here: she would carry it to the next screen.
void obj_board_grabbablegrass::screen_left() {
    // The tuft can then be pulled anew, as pull() and release_find() both set the timer. A coin's
    // tuft stays pulled, so its timer can still reach the payment.
    if (con == pulled && type_of_find != "coin") con = grows;
}

// Not in step(): a battle clears `active`, too.
void obj_board_grabbablegrass::screen_shown() {
    obj_board_parent::screen_shown();
    if (!active && con != carried) destroy();
}

void obj_board_grabbablegrass::reveal_find() {
    if (grabdaddy) grabdaddy->frame = 1;
    if (type_of_find == "pot") {
        sprite = spr_board_jar;
        // From here step() leaves the pot alone, and landed() ends it.
        con = carried;
        board_lift(grabdaddy, this);
        return free_daroz(frames_with_pot);
    }
    if (type_of_find == "bomb" || type_of_find == "puzzlebomb") return find_bomb();
    if (type_of_find == "coin") {
        snd_play(snd_grab);
        const Ref<obj_board_marker> coin = scr_board_marker(found_by().x, found_by().y, spr_board_pointsGet);
        scr_lerpvar(coin, &Instance::y, coin->y, coin->y - coin_rises, 4, 2);
        // The coin shows for 10 frames, from 10 to 20 on the timer. Then step() puts the puff and
        // the POINTs where it has risen to.
        scr_doom(coin, frames_to_cash - frames_to_pull);
    } else {
        snd_play(snd_break);
        board_puff(x, y, sand);
        leave_hole();
    }
    if (grabdaddy) free_daroz(frames_with_coin);
}

void obj_board_grabbablegrass::find_bomb() {
    const Ref<obj_board_bomb> bomb = make<obj_board_bomb>(x, y);
    if (type_of_find == "puzzlebomb") bomb->fatal = false, bomb->throwdist = 1, bomb->aim = laid;
    board_lift(grabdaddy, bomb);
    free_daroz(frames_with_pot);
    be_gone();
}

void obj_board_grabbablegrass::free_daroz(int frames) {
    // Gives back what pull() has taken: `fun`, `grab` and `canfreemove`. It hangs on Daroz and not
    // on the tuft, which may be gone before the delay is over.
    scr_script_delayed(grabdaddy, frames, [her = grabdaddy] {
        const bool carries{her->grabmarker};  // false if the screen has been left meanwhile
        her->fun = 0;
        her->grab = carries;
        her->sprite = carries ? her->carry_sprite(her->facing) : her->walk_sprite(her->facing);
        her->canfreemove = true;
    });
}

// The pot breaks. An infinite tuft grows again where it has landed.
void obj_board_grabbablegrass::landed() {
    snd_play(snd_break);
    make<obj_board_breakpoof>(x, y);
    be_gone();
}

// Swords only cut grass in rooms that have `swords_cut_grass`.
void obj_board_grabbablegrass::struck(int) {
    // A cut tuft gives no POINTs, pot or bomb. It also ends by destroy() and not by be_gone(), so
    // even an infinite one doesn't grow again.
    if (con != grows || swords_cut_grass.here() <= 0) return;
    if (type_of_find == "marker") leave_hole();
    make<obj_board_breakpoof>(x, y);
    destroy();
}

void obj_board_grabbablegrass::leave_hole() const { scr_board_marker(x, y, spr_board_dizura_dug, 0, layer::board_floor); }

void obj_board_grabbablegrass::be_gone() {
    if (infinite && type_of_find != "marker") {
        const Ref<obj_board_grabbablegrass> next = make<obj_board_grabbablegrass>(x, y);
        // Copies only the GrassFinds part. The new tuft starts with its own `con` and timer, so it
        // is ready to be pulled.
        static_cast<GrassFinds&>(*next) = *this;
    }
    destroy();
}

void obj_board_grabbablegrass::draw() {
    if (con == grows) frame = std::floor(std::abs(std::sin(sway / 15.0)) * draw::sprite_frames(sprite));
    // A pulled tuft isn't drawn, as it is in Daroz's hands. An infinite one stays in sight.
    if (con == grows || con == carried || infinite) draw_self_board(*this);
}

void obj_board_grabbablegrassspawner::step() {
    if (!active || made) return;
    made = true;
    grass = make<obj_board_grabbablegrass>(x, y);
    static_cast<GrassFinds&>(*grass) = *this;
}

void obj_board_grabbablegrassspawner::screen_shown() {
    obj_board_parent::screen_shown();
    if (active) return;
    if (grass) grass->destroy();
    // Cleared only while the spawner is inactive, so a plucked tuft doesn't come back during the
    // same visit.
    made = false;
}
