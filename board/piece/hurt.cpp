// Hits by hazards, the knockback, and the fall of a piece that has no health left.
#include "board/controller.hpp"
#include "board/death.hpp"
#include "board/effects.hpp"
#include "board/hazard.hpp"
#include "board/health.hpp"
#include "board/moves.hpp"
#include "board/night/death.hpp"
#include "board/piece.hpp"
#include "board/props/plants.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sound_restart.hpp"
#include "pictures/board_blows.hpp"
#include "sounds/board.hpp"

struct obj_board_event;

namespace {

constexpr int safe_frames = 20, knock_length = 32, knock_step = 16, frames_stunned = 5;

// Tests only solid things. The board's edge doesn't count, which is why be_knocked() clamps the
// place as well.
bool is_free(const obj_mainchara_board& piece, const draw::Point& step) { return !touching_at<obj_board_solid>(piece, piece.x + step.x, piece.y + step.y); }

// Returns the knockback per frame: away from the hazard, or along a wall if there is one.
draw::Point knock_from(const obj_mainchara_board& piece, draw::Point hazard) {
    const auto [hazard_x, hazard_y] = hazard;
    const draw::Point right{knock_step, 0}, left{-knock_step, 0}, down{0, knock_step}, up{0, -knock_step};
    const double direction = direction_to(piece.x, piece.y, hazard_x, hazard_y);
    const bool is_lower = hazard_y > piece.y, is_left = hazard_x < piece.x;
    // Splits the circle into quarters around the four ways, with 0 on the right and 90 above. A
    // hazard straight above gives 90, which isn't sideways and is below 135, so the piece is
    // pushed down.
    const bool sideways = direction < 45 || direction >= 315 || (direction >= 135 && direction < 225);
    const draw::Point away = sideways ? (direction >= 135 && direction < 225 ? right : left) : (direction < 135 ? down : up);
    if (is_free(piece, away)) return away;
    const auto [first, second] = sideways ? std::pair(up, down) : std::pair(left, right);
    if ((sideways ? is_lower : is_left) && is_free(piece, first)) return first;
    // If this way is blocked too, the knockback is zero: the piece stays where it is, but still
    // goes through the hit's frames.
    return is_free(piece, second) ? second : draw::Point{};
}

// Moves a piece out of a cactus into which a hit has knocked it. Thorns hurt a piece that walks into them, but not one that stands still.
void leave_thorns(obj_mainchara_board& piece) {
    if (!touching<obj_board_cactus>(piece)) return;
    const Instance::Box ground = piece.ground();
    const auto is_safe = [&](double x, double y) {
        const bool is_shown = x >= ground.left && x <= ground.right && y >= ground.top && y <= ground.bottom;
        return is_shown && !touching_at<obj_board_solid>(piece, x, y) && !touching_at<obj_board_cactus>(piece, x, y);
    };
    // Searches outwards pixel by pixel, up to one cell away, and takes the first place that
    // is_safe accepts. At the same distance, straight moves come before diagonal ones. If nothing
    // fits, the piece isn't moved.
    for (int far = 1; far <= board::cell; far++)
        for (const auto& [right, down] : {draw::Point{0, 1}, {0, -1}, {1, 0}, {-1, 0}, {1, 1}, {1, -1}, {-1, 1}, {-1, -1}}) {
            const double x = piece.x + far * right, y = piece.y + far * down;
            if (!is_safe(x, y)) continue;
            piece.x = x, piece.y = y;
            return;
        }
}

}  // namespace

void obj_mainchara_board::take_hits() {
    // A new piece has 999 health, so this line also fills it up to its maxhealth, 12 by default.
    myhealth = std::min(myhealth, maxhealth);
    // Counts on below zero and stops at -5. It therefore passes 0 just once after a hit, and the
    // check for thorns below runs in that one frame rather than in each later one.
    if (iframes > -5) iframes--;
    if (iframes == 0 && controlled && !any_direction()) leave_thorns(*this);  // it may have got there while nothing hurt it
    for (const Ref<obj_board_hazard>& hazard : all_touching<obj_board_hazard>(*this)) {
        const bool is_for_me = (!hazard->rovaonly || name == "rova") && !(hazard->sparesdaroz && name == "daroz");
        const bool takes_photo = mycam && !mycam->picturetaken;
        // canfreemove alone isn't enough, because it is also false during some actions in which a
        // piece can still be hit. take_photo(), for example, clears it while the camera's frame is
        // open; the piece can be hurt until the picture is taken.
        const bool can_be_hurt = canfreemove || swordbuffer > 0 || boat || takes_photo;
        // be_hurt() sets iframes to 20, so of several hazards touched in the same frame only the
        // first one that qualifies hurts.
        if (is_for_me && hazard->active_hitbox && can_be_hurt && iframes <= 0 && myhealth > 0 && global::interact == 0) be_hurt(*hazard);
        // Doesn't depend on the hit above: such a hazard is used up even if the piece is still
        // invincible.
        if (is_for_me && hazard->destroyonhit) hazard->destroy();
    }
}

void obj_mainchara_board::be_hurt(obj_board_hazard& hazard) {
    iframes = safe_frames;
    colour = colour::red;
    snd_restart(snd_board_hurt);
    if (name == "rova" && sword) {
        const Ref<obj_board_controller> picture = the<obj_board_controller>();
        picture->crt_glitch = 6, picture->crt_glitchstrength = 10;
    }
    // An invincible piece loses no health, but is still knocked back and stunned.
    if (!invincible) myhealth -= hazard.damage;
    flash_health_bar(*this);
    if (!scr_swordroom()) board_sign(this, x, y - 16, spr_board_lost_heart);
    hazard.has_hurt(*this);
    hurttimer = frames_stunned;
    canfreemove = false;
    hitcon = knocked;
    hitmove = knock_length;
    // Has to be worked out before the piece moves. be_knocked() then uses the same step until the
    // knockback is over.
    knock = knock_from(*this, hazard.came_from());
}

void obj_mainchara_board::be_knocked() {
    if (hitcon == knocked && hitmove > 0) {
        // Counted down even if a wall stops the piece, so that a knockback can't last longer: 32
        // pixels in steps of 16 take two calls, and the third one ends it.
        hitmove -= knock_step;
        if (is_free(*this, knock)) x += knock.x, y += knock.y;
    } else if (hitcon == knocked) {
        colour = colour::white;
        leave_thorns(*this);
        // The fall waits for the end of the knockback, so a deadly hit still throws the piece back
        // first.
        if (myhealth <= 0) fall();
        else recover();
    }
    // hurttimer starts at 5, so a hit that isn't deadly gives control back in the fifth call, two
    // calls after the knockback has ended.
    if (hurttimer == 1) canfreemove = true;
    if (hurttimer > 0) {
        hurttimer--;
        const auto [left, top] = board::corner();
        x = std::clamp(x, left, left + board::width - board::cell);
        y = std::clamp(y, top, top + board::height - board::cell);
    }
    // A fallen piece stays in this state until other code raises its health above 0.
    if (hitcon == fallen) {
        fun = 1;
        if (myhealth > 0) stand_up();
    }
}

void obj_mainchara_board::recover() {
    hitcon = well;
    if (name == "rova") scr_board_caterpillar_interpolate_duzazi(this);
    if (name == "duzazi") scr_board_caterpillar_interpolate(this);
}

// When the player's piece falls, the whole party is down. A follower only vanishes until the next screen. At night Rova's is the only piece.
void obj_mainchara_board::fall() {
    // A strong hit can leave less than nothing, for example 1 - 2 = -1. From 0, the first point
    // given back is enough to stand up.
    myhealth = 0;
    hitcon = fallen;
    if (!controlled && !scr_swordroom()) {
        // The follower itself stays, only transparent, and a marker with its hurt picture takes
        // its place. The marker is remembered so that stand_up() can remove it.
        alpha = 0;
        const Ref<obj_board_marker> picture = scr_board_marker(x, y, hurtsprite, 0, depth);
        picture->camkill = true;
        fallen_figure = picture;
        return;
    }
    // A hazard can take charge of the fall. The first one that does ends the search, and neither
    // death event below is made.
    for (obj_board_hazard& it : each<obj_board_hazard>())
        if (it.takes_fallen(*this)) return;
    if (scr_swordroom()) {
        make<obj_board_death_event_sword>(x, y, [this](obj_board_death_event_sword& it) { it.target = this; });
        return;
    }
    clear_holders();
    const Ref<obj_board_deathevent> event = make<obj_board_deathevent>(x, y);
    event->target = this;
    event->depth = depth - 5000;
}

void obj_mainchara_board::stand_up() {
    // Only a follower's fall sets this; for the player's piece it is empty.
    safe_delete(fallen_figure);
    alpha = 1;
    fun = 0;
    canfreemove = true;
    hitcon = well;
    for (obj_board_parent& it : each<obj_board_parent>())  // also after a follower's fall: enemies are removed, but no story restarts
        if (!is<obj_board_event>(it)) it.party_stands_up();
}
