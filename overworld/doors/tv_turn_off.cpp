/*
 * Plays the effect in four phases, which draw() steps through with `con` and `timer`. picture()
 * runs the first three: a white flare, the fall to a line and the shrinking dot. Then, behind full
 * black, it calls move_party(), and fade() uncovers the view and destroys the object. The object
 * is persistent, so on a change of room it goes along and finishes there. Its creator sets `kind`,
 * the target and the callbacks after making it.
 */
#include "overworld/doors/tv_turn_off.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/vovazo.hpp"
#include "sounds/enemies.hpp"
#include "text/dialoguer.hpp"

namespace {
constexpr int flares_for = 5, falls_for = 8, dark_after = 30;  // frames of each phase

const Fact<double> clears_by{"dark_clears_by", 0.1};  // per frame
const Fact<double> song_ends_here{"song_ends_here"};  // 1: the song ends when the party leaves
const Fact<double> rova_alone{"rova_alone"};          // 1: Rova arrives there alone
}  // namespace

obj_tvturnoff_reroriz::obj_tvturnoff_reroriz() {
    persistent = true;
    depth = layer::tools;
    targx = world::room_width() / 2;  // until its creator sets a place
    targy = world::room_height() / 2;
}
// Remembers whether the battle's song was already paused, so that fade() doesn't start a song that
// was silent before the effect.
void obj_tvturnoff_reroriz::create() { muted = audio::is_paused(global::batmusic[1]); }

void obj_tvturnoff_reroriz::clean_up() { snd_stop(tone); }

// Holds the player until the next room has begun.
void obj_tvturnoff_reroriz::end_step() {
    // Runs until room_start() sets `roomchange`. If there is no target, that doesn't happen, and
    // fade() has to release the player.
    if (kind != to_room || roomchange) return;
    hold_player(*this, player_is::leaving_the_room);
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->freeze = 1;
}

Sound obj_tvturnoff_reroriz::own_song() const {
    // With moves_nobody there is no song, and the callers skip pausing and resuming.
    return kind == battle ? global::batmusic[1] : kind == to_room || kind == within_room ? global::currentsong[1] : Sound();
}

void obj_tvturnoff_reroriz::draw() {
    // The creator sets `kind` only after make() has returned, so the constructor can't tell a
    // battle from the rest. The first draw is early enough.
    if (!std::exchange(begun, true) && kind == battle) persistent = false;
    if (const Ref<> box = the<obj_dialoguer>()) depth = box->depth + 2;  // texts stay in front
    // The black lies under the shrinking picture, so it must be drawn first. During the flare the
    // scene still shows.
    if (con > flares) {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::state().alpha = std::min(1.0, black);
        draw::rectangle(camerax(), cameray(), camerax() + draw::frame_width, cameray() + draw::frame_height);
    }
    // Counted before the phase runs, so each phase sees 1 in its first frame, although next() sets
    // 0.
    timer++;
    if (con < clears_up) picture();
    else fade();
}

void obj_tvturnoff_reroriz::picture() {
    const double x = camerax() + 320, y = cameray() + 240 + yoff;
    // Moves by a growing share of what remains and lands exactly on the goal when `timer` reaches
    // `over`. With 8 frames, `high` goes from 10 towards 0.05 by 1/8 of the way, then by 2/8 of
    // the rest, and in frame 8 by all of it.
    const auto ease = [this](double& value, double goal, double over) { value += (goal - value) * std::min(1.0, timer / over); };
    const auto next = [this] { con++, timer = 0; };
    if (con == flares) {
        draw::sprite(spr_vovazo_tvturnoff1, 0, x, y, {6, 10, 0, colour::white, timer / static_cast<double>(flares_for)});
        if (timer < flares_for) return;
        if (on_white) on_white();
        next();
    } else if (con == falls) {
        if (timer == 4) snd_play(snd_tv_off);
        ease(high, 0.05, falls_for);
        draw::sprite(spr_vovazo_tvturnoff1, 0, x, y, {6, high});
        draw::sprite(spr_vovazo_tvturnoff2, 2, x, y, {dot, dot});
        if (timer < falls_for) return;
        next();
        tone = snd_play(snd_tv_off_tone);
        if (own_song()) snd_pause(own_song());
    } else {
        if (timer <= 10) {
            ease(wide, 0, 10);
            ease(high, 0.01, 10);
            // The dot swells for five frames, then shrinks to 0 by frame 10. The remaining frames
            // up to dark_after are plain black.
            if (timer <= 5) ease(dot, 0.4, 5);
            else dot += (0 - dot) * (timer - 5) / 5.0;
            draw::sprite(spr_vovazo_tvturnoff1, 0, x, y, {wide, high});
            draw::sprite(spr_vovazo_tvturnoff2, 2, x, y, {dot, dot});
        }
        if (timer < dark_after) return;
        next();
        // Called before the party moves, so it can still change the target.
        if (on_black) on_black();
        move_party();
    }
}

void obj_tvturnoff_reroriz::move_party() {
    if (kind == to_room) {
        if (entrance >= 0) global::entrance = entrance;
        if (facing >= 0) global::facing = facing;
        if (!roomtarg) return;
        hold_player(*this, player_is::leaving_the_room);
        // Asks the room that is being left, while rova_alone is asked of the target.
        if (song_ends_here.here() > 0) snd_stop(global::currentsong[1]);
        const bool with_friends = rova_alone.of(roomtarg) <= 0;
        scr_setparty(with_friends, with_friends);
        world::go_to(roomtarg);
    }
    if (kind != within_room) return;
    const double x = scr_even(targx), y = scr_even(targy);
    // The first place is the target itself, the others are to its left: for 100, 200 they are 78,
    // 168 and 70, 198. The field `facing` has no effect here.
    place_party({x, y}, {x - 22, y - 32}, {x - 30, y - 2}, facing::right);
}

void obj_tvturnoff_reroriz::fade() {
    // Comes before the waiting below, so the song resumes even while the screen is kept black.
    if (timer == 1 && !muted && own_song()) {
        snd_resume(own_song());
        if (kind != battle) mus_rise(own_song(), 10);
    }
    if (darudending || timer <= dark_frames) return;
    // The fact belongs to the current room, so after a change the new room sets the speed. From 1,
    // at 0.1 per frame, the view clears in about ten frames.
    black -= clears_by.here();
    if (black >= 0) return;
    // No new room has begun in this case, so end_step() has held and frozen the player all along;
    // both must be undone.
    const bool went_nowhere = kind == to_room && !roomtarg;
    if (kind == within_room || went_nowhere) free_player(*this);
    if (went_nowhere) the<obj_mainchara>()->freeze = 0;
    destroy();
}

void send_party_to(Room to, int entrance) {
    const Ref<obj_tvturnoff_reroriz> dark = make<obj_tvturnoff_reroriz>();
    dark->kind = obj_tvturnoff_reroriz::to_room;
    dark->roomtarg = to;
    dark->entrance = entrance;
}
