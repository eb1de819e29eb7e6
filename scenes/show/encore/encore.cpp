/*
 * Runs the encore as a cutscene that keeps extending itself: a round queues quiz, healing and
 * battle, and its last part chooses between a challenge with a further round and a battle after
 * which it chooses again. The parts share event_count and battle_count, which pick the question,
 * texts, poses and encounter, so the moment at which each is raised matters. Calls with c_ queue
 * commands; code inside c_script or c_then runs when its turn comes and sees the counters as they
 * are by then. The lava screen shows the runner, the door and the healing spot, and the parts wait
 * on its flags.
 */
#include "scenes/show/encore/encore.hpp"

#include "battle/heroes/spell_effects.hpp"
#include "battle/numbers.hpp"
#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/letters.hpp"
#include "core/view.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/darud/encore/host.hpp"
#include "flags/encore.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/borders.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "rooms/challenges.hpp"
#include "rooms/show.hpp"
#include "scenes/show/encore/zoom.hpp"
#include "show/bubbles.hpp"
#include "show/quiz/quiz.hpp"
#include "show/quiz/stage.hpp"
#include "show/stage/capsule.hpp"
#include "show/stage/screen_wipe.hpp"
#include "sounds/couch.hpp"

namespace {

constexpr int first_question = 15;
enum { host_alone = 133, with_vezuroror, with_remote };  // encounters
constexpr int reruns_after = 3;                          // battles; from then on everything has been seen

constexpr int before_heal = 30, heals_after = 15, after_heal = 30, stage_rises_after = 45;  // frames
constexpr int wiped_after = 5, stage_seen_after = 30;                                       // frames after a battle
// Horizontal places in the view, to which camerax() is added. meter_away is different: it is a
// distance beyond the right edge, used together with camerawidth().
constexpr double off_stage = 800, on_stage = 493, beside_meter = 423, meter_at = 521, meter_away = 80;
constexpr double full_healing = 999;

// The arena is only included if the party knows it.
constexpr Room challenges[] = {room_dw_chef_empty, room_dw_rhythm_empty, room_dw_zidoduduru_empty};
// Also the upper limit for an index into the array above. Without the flag the last room is left
// out, and go_on() turns to battles after two challenges.
int challenge_count() { return global::flag[flag_arena_opened] == 1 ? 3 : 2; }

// Weak means below half: with a maximum of 160, 79 HP counts and 80 does not. One such hero is
// enough. Empty party slots are sorted out before their number serves as an index.
bool hero_is_weak() {
    return std::ranges::any_of(global::party, [](int who) {
        const auto id = static_cast<std::size_t>(who);
        return who != who::nobody && global::hp[id] < global::maxhp[id] / 2;
    });
}

// Longer texts stay longer: 20 letters give 30 + 2 * 20 = 70 frames. The points are places in the
// view, so the camera position is added, as it is when the bubble opens.
void host_says(const std::string& words) {
    constexpr int shortest_time = 30, time_a_letter = 2;     // frames
    constexpr draw::Point bubble{400, 312}, chin{462, 190};  // in the view; a higher bubble would hide Duzazi
    scr_darudbubble_xytail(words, camerax() + bubble.x, cameray() + bubble.y, camerax() + chin.x, cameray() + chin.y,
                           shortest_time + time_a_letter * static_cast<int>(letters_of(words).size()));
}

}  // namespace

// Becomes true as soon as fight() has counted the third battle, so the healing after that battle
// is already the short and silent one.
bool obj_ch3_GSD01::host_repeats_himself() const { return battle_count >= reruns_after; }

// --- Round and round -----------------------------------------------------------------------------------------------------------------

// Each part is queued when its turn comes, because it depends on what has happened by then.
void obj_ch3_GSD01::next_round() {
    c_then([this] { quiz(); });
    c_then([this] { heal_if_needed(); });
    c_then([this] { fight(); });
    c_then([this] { go_on(); });
}

// Decides only when its turn comes, after the challenge of the round before has raised
// event_count. With three challenges the fourth round finds 3 < 3 false; from there on this method
// queues a battle and then itself.
void obj_ch3_GSD01::go_on() {
    c_then([this] { heal_if_needed(); });
    if (event_count < challenge_count()) {
        c_then([this] { next_challenge(); });
        c_then([this] { next_round(); });
    } else {
        c_then([this] { fight(); });
        c_then([this] { go_on(); });
    }
}

void obj_ch3_GSD01::move(lava::Motion how) const {
    c_script([this, how] { lava_screen->set_darud(how); });
}

// The runner runs while the host talks, the appears or meter beat in words brings in the event,
// and then the runner catches it. The wait holds back the quiz or battle until the lava screen
// reports the catch.
void obj_ch3_GSD01::chase(lava::Event event, const std::vector<Beat>& words) {
    move(lava::runs);
    // is_known is fixed here, while queueing. fight() raises battle_count right after this call,
    // so a look at it during the talk would already count the coming battle: for the third one 3
    // instead of 2, hence true instead of false.
    tell(words, [this, event, is_known = host_repeats_himself()] { lava_screen->event_chase(event, is_known); });
    c_script([this] { lava_screen->event_catch(); });
    c_wait_until([this] { return lava_screen->event_caught; });
    c_mus_pause();
}

// The slide takes 15 frames and the wait 16, so the host has arrived before the next command
// starts. camerax() is read while queueing, not when the slide begins.
void obj_ch3_GSD01::slide_host(double to_x, double curve) const {
    c_sel(host);
    c_var_lerp_to<Instance>(&Instance::x, camerax() + to_x, 15, curve, ease::out);
    c_wait(16);
}

// --- A quiz ----------------------------------------------------------------------------------------------------------------------------

// Shows or hides the trapped party and its capsules. During a quiz the party stands behind podiums instead.
void obj_ch3_GSD01::show_trapped(bool shown) const {
    for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) actor->visible = shown;
    for (obj_ch3_GSC07_gacha& ball : each<obj_ch3_GSC07_gacha>()) ball.visible = shown;
    if (bg_vfx->podium_vfx) bg_vfx->podium_vfx->visible = shown;
}

void obj_ch3_GSD01::quiz() {
    chase(lava::quiz, before_quiz(event_count));
    c_script([this] { ask_in_encore(first_question + event_count, lava_screen->depth - 100); });
    // These 44 frames and the 1 below add up to stage_rises_after. The blend thus starts one frame
    // before the trapped party vanishes.
    c_wait(stage_rises_after - 1);
    c_script([] { blend_stage(); });
    c_wait(1);
    c_script([this] { show_trapped(false); });
    // Ends when the podiums have closed or the sequence is gone; the second is the way out if no
    // closed podiums turn up. podiums may be null and is tested before con is read.
    c_wait_until([] {
        const Ref<obj_quizroom> podiums = the<obj_quizroom>();
        return !exists<obj_quizsequence>() || (podiums && podiums->con == obj_quizroom::closed);
    });
    c_script([] { blend_stage(); });
    // Closed podiums do not mean that the sequence is over, and the trapped party may return only
    // when it is.
    c_wait_until([] { return !exists<obj_quizsequence>(); });
    c_script([this] {
        show_trapped(true);
        lava_screen->runner_active = false;
    });
    // Decided while queueing, which works because battle_count does not change during a quiz: 0 is
    // the first round, 1 the second.
    if (battle_count == 0) pose_partners();
    if (battle_count == 1) c_host(stance::at_rest, spr_darud_lonely);
    c_mus_resume();
    move(lava::runs);
}

// --- A battle --------------------------------------------------------------------------------------------------------------------------

void obj_ch3_GSD01::fight() {
    // Texts and encounter are both chosen before battle_count is raised, so 0 stands for the first
    // battle in both.
    chase(lava::battle, before_battle(battle_count));
    slide_host(off_stage);
    const bool fired = global::flag[flag_partner_fired] == 1;
    // While the flag is not set, the first battle gives 133, the second and third 134, and later
    // ones 135. If the second battle sets the flag, the third is already 135.
    const int encounter = fired || battle_count >= reruns_after ? with_remote : battle_count > 0 ? with_vezuroror : host_alone;
    battle_count++;
    c_script([] {
        destroy_all<obj_darudtalkbubble>();
        zoom_into_battle();
    });
    c_wait(1);  // the zoom takes its picture
    c_battle({.encounter = encounter,
              .song = "board_4_challenge.ogg",
              .won =
                  [this] {
                      lava_screen->runner_active = false;
                      lava_screen->set_darud(lava::stands);
                      scr_script_delayed(this, wiped_after, wipe_battle_away);
                  },
              .ends =
                  [encounter] {
                      // The result is read from the enemy, which may be gone, hence the test for
                      // null. Only the encounter with_vezuroror sets the flag, and the next
                      // fight() reads it.
                      const Ref<obj_darud_board4_enemy> host = the<obj_darud_board4_enemy>();
                      if (encounter == with_vezuroror && host && host->battleresult == 1) global::flag[flag_partner_fired] = 1;
                  }});
    c_wait(stage_seen_after);
    if (event_count == 1) c_host(stance::leaning, spr_darud_lonely);
    slide_host(on_stage, ease::back);
    move(lava::runs);
}

// --- A place to rest ----------------------------------------------------------------------------------------------------------------------

void obj_ch3_GSD01::heal_if_needed() {
    // Stored also when nobody needs healing, because tell() reads it to put " back then" into the
    // next texts if a healing came in between.
    healed_previous = hero_is_weak();
    if (healed_previous) c_script([this] { lava_screen->spawn_heal_spot(host_repeats_himself()); });
    // This pause comes even without a healing; only a host who repeats himself drops it.
    if (!host_repeats_himself()) c_wait(before_heal);
    if (!healed_previous) return;
    const bool is_first = heal_count == 0;
    // After exactly one challenge the subdued text plays and heal_count stays at 0, so
    // first_healing is saved for a later time. is_first was read before the count goes up, as the
    // choice of text below still needs it.
    if (event_count != 1 && is_first) {
        heal_count++;
        pose_partners();
    }
    if (!host_repeats_himself()) tell(event_count == 1 ? subdued_healing : is_first ? first_healing : later_healing, nullptr);
    c_script([this] {
        lava_screen->heal_activate = true;
        // The healing itself comes 15 frames later from a delayed script, while the queue goes on
        // to its own waits.
        scr_script_delayed(this, heals_after, [this] { heal_party(); });
    });
    if (!host_repeats_himself()) c_wait(after_heal);
    c_wait_until([this] { return !lava_screen->heal_active; });
}

void obj_ch3_GSD01::heal_party() const {
    constexpr double drift_distance = 50;  // pixels: the number drifts to the right, and stops at its hero
    scr_healall(full_healing);
    for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) {
        make_heal_sparkle(actor, colour::white);
        const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(actor->x - drift_distance, actor->y + 60);
        number->type = obj_dmgwriter::heal;
        number->damage = full_healing;
        number->specialmessage = obj_dmgwriter::full_hp;
    }
}

// --- A door ------------------------------------------------------------------------------------------------------------------------------

void obj_ch3_GSD01::next_challenge() {
    // event_count must be below 3 here, since it is also the index into challenges. go_on() sees
    // to that with challenge_count().
    tell(before_door(event_count), [this] { lava_screen->spawn_physical_challenge(); });
    c_script([this] { lava_screen->challenge_activate = true; });
    c_wait_until([this] { return lava_screen->challenge_started; });
    c_wait(15);
    c_mus_pause();
    leave_for(challenges[event_count]);
}

// Keeps this room as it is, and continues in it after the challenge.
void obj_ch3_GSD01::leave_for(Room room) {
    c_script([this, room] {
        // Cleared before the wait is reached, because it may still be true from an earlier
        // room_start(), and the wait would then end at once.
        is_back = false;
        world::keep_room(true);
        const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
        wipe->target_room = room;
        wipe->start = true;
    });
    c_wait_until([this] { return is_back; });
    c_script([this] {
        world::keep_room(false);
        hold_player(*this);
        the<obj_border_controller>()->set_border(border_encore, 1);
        // From here on the poses, the next quiz and go_on() work with the new number.
        event_count++;
        lava_screen->door_active = false;
        lava_screen->set_darud(lava::stands);
        if (global::currentsong[0]) snd_resume(global::currentsong[1]);
        else mus_initloop("board_4.ogg");  // the challenge has played another song
    });
    // This must be a c_then: a direct call would read event_count while queueing, before the
    // script above has raised it, and choose the old poses.
    c_then([this] { pose_partners(); });
    c_wait(15);
}

// Poses Daroz and Duzazi by the number of challenges that are over.
void obj_ch3_GSD01::pose_partners() {
    constexpr struct {
        Sprite daroz, duzazi;
    } poses[] = {
        {spr_daroz_trapped_sulk, spr_duzazi_trapped}, {spr_daroz_trapped_shout, spr_duzazi_shocked_left}, {spr_daroz_trapped_sulk, spr_duzazi_trapped}};
    // Higher counts keep the last pair: event_count 3 gives min(3, 2) = 2.
    const auto& [daroz, duzazi] = poses[std::min<std::size_t>(static_cast<std::size_t>(event_count), std::size(poses) - 1)];
    // Switched off before the sprites change, because step() calls punch_glass() on Daroz for as
    // long as this is true.
    c_var_instance(this, &obj_ch3_GSD01::daroz_punch, false);
    c_sel(cast.daroz);
    c_sprite(daroz);
    c_imagespeed(0);
    c_sel(cast.duzazi);
    c_sprite(duzazi);
}

// --- Texts ----------------------------------------------------------------------------------------------------------------------------------

void obj_ch3_GSD01::tell(const std::vector<Beat>& beats, const std::function<void()>& appears) {
    constexpr int shortest_line = 30;  // frames, also if the player closes the bubble earlier
    const std::string earlier = healed_previous ? stringsetloc(" back then", "encore_earlier") : "";
    // Queues the beats in their order. A list with an appears or meter beat needs a callback; the
    // healing texts have neither and come with nullptr.
    for (const Beat& beat : beats) {
        if (beat.what == Beat::appears) c_script(appears);
        if (beat.what == Beat::meter) look_at_meter(appears);
        if (beat.what == Beat::pause) c_wait(beat.frames);
        if (beat.what != Beat::line) continue;
        if (beat.stance != Beat::no_change) c_host(beat.stance, beat.pose);
        c_script([text = beat.text, earlier] { host_says(substringargs(text(), {earlier})); });
        // A bubble closed at frame 16 still holds back the next beat until frame 30. One that
        // stays longer holds it back until it is gone.
        c_wait(shortest_line);
        c_wait_until([] { return !exists<obj_darudtalkbubble>(); });
    }
}

// From the sixteenth frame on, the player can close a bubble.
void obj_ch3_GSD01::hurry_host() const {
    constexpr int at_least = 15;
    for (obj_darudtalkbubble& bubble : each<obj_darudtalkbubble>())
        if (bubble.timer > at_least && (button1_p() || button3_h())) bubble.timer = bubble.lifetime;
}

// The meter's slide has no wait of its own, so meter and host move together. The callback runs 60
// frames after the host has arrived; this is how the first battle gets its event, as its list has
// no appears beat.
void obj_ch3_GSD01::look_at_meter(const std::function<void()>& appears) {
    const auto slide = [this](double to_x) {
        c_soundplay(snd_rush);
        c_var_lerp_to_instance(funometer, &Instance::x, to_x, 12, ease::quad, ease::out);
    };
    slide(camerax() + meter_at);
    c_host(stance::unchanged, spr_darud_point_at_screen);
    slide_host(beside_meter);
    c_wait(60);
    c_script(appears);
    c_wait(30);
    slide(camerax() + camerawidth() + meter_away);
    slide_host(on_stage);
}

void obj_ch3_GSD01::step() {
    Parent::step();
    if (con != playing) return;
    hurry_host();
    if (daroz_punch) punch_glass(cast.daroz_actor, daroz_punch_timer, daroz_punch_sound ? 0.45 : 0);
}
