// A small piece on a big board: Dizura warns of it, it is crowned and grows, and after the fight Daroz changes sides.
// When the crown comes off in the battle, a second `obj_checker_animtest` shows how it falls.
#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "enemies/izivi/izivi.hpp"
#include "flags/battle.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/party.hpp"
#include "flags/plot.hpp"
#include "gfx/fades.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/room_ids.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "rooms/castle.hpp"
#include "rooms/field.hpp"
#include "sounds/couch.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"

// --- Texts -----------------------------------------------------------------------------------------------------------

// The heroes' name for their group, by flag_group_name.
const std::array<Text, 4> group_names{{
    {"Guys", "checkerboard_group_guys"},
    {"(name I'm not allowed to say).", "checkerboard_group_rude"},
    {"Dizura Fan Club.", "checkerboard_group_fans"},
    {"Friendly Fun Gang.", "checkerboard_group_gang"},
}};

// ~1 is the name of the group. dizura_warns_party() looks it up in group_names and fills it in.
const Talk greeting = {"checkerboard_greeting",
                       {
                           {"dizura", 2, "* Ho ho ho^1! Hello^1, ~1"},
                           {"dizura", 6, "* Turn around^1! Go home^1! Have a nap!"},
                           {"duzazi", 'K', "* What is it this time^1, Dizura?"},
                           {"dizura", 0, "* Nothing^1, nothing. I am simply warning you."},
                       }};
// Kept as three talks because Dizura takes a step with a sound before each of them.
const std::array<Talk, 3> warnings{{
    {"checkerboard_danger", {{"dizura", 7, "* Something EXTREMELY dangerous lies ahead!"}}},
    {"checkerboard_inconvenient", {{"dizura", 6, "* It is also VERY inconvenient."}}},
    {"checkerboard_home", {{"dizura", 7, "* I live behind it^1, and I'm too scared to go home!"}, {"daroz", 5, "* So what IS it?"}}},
}};

const Talk little_one = {"checkerboard_little_one",
                         {
                             {"duzazi", 'H', "* Oh^1! Hello^1, little checker!"},
                             {"daroz", 3, "* THAT's what you're scared of?"},
                             {"dizura", 7, "* And you are NOT^1? Incredible!"},
                             {"daroz", 0, "* What's it gonna do^1? Roll under a couch?"},
                             {"dizura", 1, "* An excellent question^1! You see^1, when it gets to this end of the board..."},
                         }};
// Separate from little_one, since the piece is crowned and grows between the two.
const Talk crushes = {"checkerboard_crushes", {{"dizura", 6, "* ...it crushes people to death."}}};

const Talk did_we = {"checkerboard_did_we", {{"daroz", 6, "* Did we^1... do it?"}}};
const Talk heroes = {"checkerboard_heroes",
                     {
                         {"dizura", 8, "* You did it^1! My heroes^1! My front door!"},
                         {"daroz", 'L', "* Yeah^1. That was all me."},
                     }};
const Talk quarrel = {"checkerboard_quarrel",
                      {
                          {"duzazi", 4, "* Daroz^1, you did not help at all."},
                          {"duzazi", 'M', "* You kept hitting it^1, and that made it worse!"},
                          {"daroz", 'I', "* Hey^1! Hitting things IS helping!"},
                          {"duzazi", 6, "* And the troops back there^1? You terrorized them."},
                          {"duzazi", 'A', "* And you ate that cake^1! It was somebody's!"},
                          {"dizura", 1, "* In her defense^1, it was a very rude cake."},
                          {"daroz", 5, "* Right^1! Cakes are my enemy^1, too."},
                          {"duzazi", 'Q', "* Please^1, Daroz. Could you just act like a hero?"},
                      }};
const Talk steps_down = {"checkerboard_steps_down",
                         {
                             {"daroz", 'V', "* ..."},
                             {"daroz", 'S', "* You're right. I've been a pretty bad hero."},
                             {"daroz", 'T', "* So I quit. And I'll mend my ways^1. Promise."},
                         }};
// Separate from `welcome`, because Dizura's music starts after this line.
const Talk bad_guy = {"checkerboard_bad_guy", {{"daroz", 7, "* From now on I'm one of the BAD guys!"}}};
const Talk welcome = {"checkerboard_welcome",
                      {
                          {"dizura", 8, "* Welcome to the team^1! There is a uniform!"},
                          {"daroz", 0, "* Is there food?"},
                          {"dizura", 3, "* There is a uniform!"},
                          {"duzazi", 3, "* Daroz^1! That is not what mending means!"},
                          {"daroz", 'A', "* Think about it. As a hero I'm terrible."},
                          {"daroz", 2, "* As a bad guy^1, I'm already GREAT."},
                          {"duzazi", 9, "* That^1... I don't know what to say to that."},
                          {"dizura", 2, "* Say \"Oh no^1, my enemies\"^1! We love that!"},
                          {"duzazi", 5, "* O-oh no^1. My enemies."},
                          {"daroz", 'L', "* See^1? It works already."},
                          {"daroz", 9, "* Later^1, Rova! Next time we fight!"},
                      }};
const Talk kindness = {"checkerboard_kindness",
                       {
                           {"duzazi", 'a', "* ..."},
                           {"duzazi", 'b', "* Rova^1, when we meet her again^1, let us be kind to her."},
                           {"duzazi", 'Q', "* I think nobody has tried that yet."},
                       }};

// --- The scene -------------------------------------------------------------------------------------------------------

// Timing of the scene in which the crown falls. It is faster in the rematch.
struct Pace {
    // `speed` multiplies the movements of the piece, while the three others are waits. A higher
    // speed therefore goes with shorter waits.
    int rest, push, wind_up;  // frames
    double speed;
};
constexpr Pace first_time{30, 15, 25, 1}, rematch{10, 8, 13, 2};

// One type plays two parts, told apart by `type`. The object of the room goes through `con` from
// begins to parting: meeting, battle, farewell. The one that watch_crown() makes has the type
// crown_falls; it stays at `plays`, shows the fall and destroys itself at the end.
struct obj_checker_animtest : Object<obj_checker_animtest> {
    enum { meeting, crown_falls, aftermath };
    int type = meeting;
    enum { idle, begins, plays, battle_opens, battle, parting };
    Con con = idle;
    int secondtime = 0;  // 1 in the rematch
    double maxy = 0;     // y of the floor under the falling crown, then the y at which the small checker lands
    Cast cast;
    int dizura = 0;
    Ref<obj_marker> crown;
    Ref<obj_marker> onlooker;               // Dizura during the battle
    Ref<obj_readable_room1> interactcrown;  // the text of the fallen crown
    FIELDS(type, con, secondtime, maxy)

    void create() override {
        // Just two rooms start the object; in any other it stays idle and does nothing. In the
        // first room it also goes away if the plot is already past this scene.
        const bool first = world::room() == room_field_checkersboss;
        secondtime = world::room() == room_cc_6f;
        if (first && global::plot >= plot::behind_the_curtain) destroy();
        if (!first && !secondtime) return;
        // The scene itself is left to step(), because watch_crown() can set `type` only after the
        // object has been made.
        con = begins;
        xscale = yscale = 2;
    }

    void step() override {
        if (con == begins) begin();
        // The meeting ends when its cutscene is gone, and then the battle starts. The test for the
        // type keeps a falling crown from starting a battle of its own.
        if (con == plays && type == meeting && !exists<obj_cutscene_master>()) fight();
        if (con == battle) watch_crown();
        if (con == battle && global::fighting == 0 && the<obj_mainchara>()->visible) part();  // the party has run back
    }

    void begin() {
        con = plays;
        scr_cutscene_make(this);
        if (type == meeting) meet();
        if (type == crown_falls) lose_crown();
    }

    // --- Before the battle ---

    void meet() {
        // Plain lines run at once, while calls that begin with c_ queue steps that are played
        // later. Whatever depends on how things stand at that later time must therefore go into a
        // c_script().
        hold_player(*this);
        x = camerax() + 800;
        sprite = spr_smallchecker_front;
        frame_speed = 0.2;
        scr_depth(this);
        cast = scr_maincharacters_actors();
        dizura = add_actor(cast, 500, the<obj_mainchara>()->y, "dizura");
        party_arrives();
        dizura_warns_party();
        party_walks_on();
        c_say(little_one);
        piece_is_crowned();
        piece_grows();
        c_wait(30);
        c_say(crushes);
        // Dizura has moved since the scene was queued, so his place is looked up now. The marker
        // stands in for him during the battle, and part() puts a new actor where it stands.
        c_script([this] {
            const Ref<> he = scr_findactorinstance("dizura");
            onlooker = scr_dark_marker_depth(he->x, he->y, layer::flat, spr_dizura_rt);
        });
        c_party_back("r");
    }

    // c_walk() doesn't wait, so those in the list walk side by side. The caller has to add the
    // wait: 5 for 28 frames moves each by 140, and c_wait(28) lets them arrive.
    void walk_right(std::initializer_list<int> slots, double speed, int frames) {
        for (const int slot : slots) {
            c_sel(slot);
            c_walk("r", speed, frames);
        }
    }
    // The last slot of the list stays selected, so a caller that goes on with someone else has to
    // select them first.
    void face(std::initializer_list<int> slots, Facing direction) {
        for (const int slot : slots) {
            c_sel(slot);
            c_facing(direction);
        }
    }

    void party_arrives() {
        scr_actor_facing(scr_findactorinstance("dizura").as<obj_actor>(), "l");  // at once: the room is already visible
        // The three start at -100, -50 and 0, outside the room or at its edge. After the 140 of
        // the walk they stand at 40, 90 and 140, Rova in front.
        cast.daroz_actor->put(-100, cast.daroz_actor->y);
        cast.duzazi_actor->put(-50, cast.duzazi_actor->y);
        cast.rova_actor->put(0, cast.rova_actor->y);
        walk_right({cast.rova, cast.daroz, cast.duzazi}, 5, 28);
        c_wait(28);
        c_mus_free_all();
        c_wait(15);
    }

    void dizura_warns_party() {
        c_say(greeting, {nearest_entry(group_names, global::flag[flag_group_name])()});
        c_sel(dizura);
        c_autofacing(false);  // he still faces left when he moves up, out of the party's way
        // Each warning sounds a little higher than the one before: 1, 1.0625, 1.125. Each step
        // moves Dizura by 30, so he ends 90 further left.
        double pitch = 1;
        for (const Talk& warning : warnings) {
            c_soundplay_x(snd_swing, 1, pitch);
            pitch += 1 / 16.0;
            c_walk_wait("l", 10, 3);
            c_wait(15);
            c_say(warning);
        }
    }

    void party_walks_on() {
        c_sel(dizura);
        // His depth is fixed before he moves up; otherwise it would go on changing with his place.
        c_autodepth(false);
        c_depth(layer::flat);
        c_walk("u", 2, 20);
        walk_right({cast.rova, cast.daroz, cast.duzazi}, 5, 96);
        const Ref<obj_mainchara> player = the<obj_mainchara>();  // the view follows the player, not the actor
        // Every frame the hidden player is set to the x of Rova's actor, for the whole 96 frames
        // of the walk.
        const Repeated with_the_actor = c_script_repeat(player, 1, [this, player] { player->x = cast.rova_actor->x; });
        c_wait(96);
        // The copying has to end before the view is panned by hand, or the player would stay tied
        // to the actor.
        c_script_stop(with_the_actor);
        c_mus_free_all();
        c_pannable(true);
        c_panspeed_wait(5, 0, 16);
        face({dizura}, "r");
    }

    void piece_is_crowned() {
        piece_rolls_in();
        c_wait(30);
        c_soundplay(snd_flash);
        c_script(tiles_light_up);
        c_wait(20);
        c_script([this] {
            crown = scr_dark_marker_depth(x + 8, cameray() - 20, depth - 1, spr_smallchecker_crown);
            crown->vspeed = 4;
        });
        // The crown is still falling when this wait ends. It needs no stop, because piece_swells()
        // destroys it right afterwards.
        c_wait_until([this] { return crown->y >= y - 10; });
    }

    void piece_rolls_in() {
        c_script([this] {
            sprite = spr_smallchecker_idle;
            hspeed = 2;
        });
        // Waits for the right edge of the piece and not for its x. The next step then sets it to
        // exactly 480 in the view, so it stands in the same place however wide its picture is.
        c_wait_until([this] { return x + width() > camerax() + 520; });
        c_script([this] {
            sprite = spr_smallchecker_front;
            x = camerax() + 480;
            hspeed = 0;
        });
    }

    static void tiles_light_up() {
        for (const draw::Point at : {draw::Point{880, 240}, {840, 280}, {800, 320}}) {
            const Ref<obj_marker> tile = scr_dark_marker_depth(at.x, at.y, layer::flat, spr_checkerboard_tile);
            tile->alpha = 0;
            scr_lerpvar(tile, &Instance::alpha, 0, 1, 10);
            scr_script_delayed(tile, 10, [tile] { scr_lerpvar(tile, &Instance::alpha, 1, 0, 10); });
            // Ten frames to light up and ten to fade make 20, so the tile is removed one frame
            // after it has gone dark.
            scr_doom(tile, 21);
        }
    }

    void piece_grows() {
        piece_swells();
        c_wait(40);
        c_soundplay(snd_impact);
        c_shake();
        c_script([this] { stand_big(); });
        friends_are_shocked();
    }

    void piece_swells() {
        c_soundplay(snd_twinkle);
        c_script([this] {
            crown->destroy();
            sprite = spr_smallchecker_transform;
            frame = frame_speed = 0;
        });
        c_wait(50);
        c_soundplay(snd_drumroll);
        c_var_lerp_instance(this, &Instance::frame_speed, 0, 0.5, 50);
        // The shaking takes 50 frames to reach its full speed and goes on for another 60. The
        // change of speed doesn't hold up the scene, so both parts are waited for here.
        c_wait(50 + 60);
        c_script([this] {
            sprite = spr_smallchecker_transform2;
            frame = 0;
            frame_speed = 0.334;
        });
        // At 0.334 a frame, picture 4 is reached after 12 frames. The next step stops it there,
        // before the animation can start again.
        c_wait_until([this] { return frame >= 4; });
        c_var_instance(this, &Instance::frame_speed, 0);
    }

    // The big picture needs another corner than the small one, so the piece is moved left and up
    // as it changes. Its depth is set again because it has moved.
    void stand_big() {
        sprite = spr_checkers_idle;
        x -= 18;
        y -= 90;
        frame_speed = 0.2;
        scr_depth(this);
    }

    void friends_are_shocked() {
        for (const auto& [slot, shocked] : {std::pair{cast.daroz, spr_daroz_shock_r}, {cast.duzazi, spr_duzazi_shocked_right}}) {
            // Walking pictures are switched off first, so that they don't replace the shocked one.
            c_sel(slot);
            c_autowalk(false);
            c_sprite(shocked);
        }
    }

    void fight() {
        // Leaves `plays` at once, so that step() can't open the battle a second time.
        con = battle_opens;
        type = aftermath;
        // The flag has to be set around scr_battle() alone: before it, so that the song chosen
        // here is used, and back again after it, so that later battles choose their own.
        global::flag[flag_battle_music] = battle_music::by_caller;  // scr_battle() opens no song itself
        global::batmusic[0] = snd_init("checkers.ogg");
        const Ref<obj_marker> checker = scr_dark_marker(x, y, sprite);  // moves to the enemy's place
        checker->frame_speed = frame_speed;
        visible = false;
        constexpr int encounter = 12;
        scr_battle(encounter, battle_end::runs_back, {checker});
        global::flag[flag_battle_music] = battle_music::by_battle;
        // For 90 frames `con` stays at battle_opens. If it changed at once, step() could take the
        // time before the fighting for the end of the battle and go on to the farewell.
        scr_delay_var(this, &obj_checker_animtest::con, battle, 90);
    }

    // Makes another of these objects, which shows how the crown falls.
    void watch_crown() const {
        // The enemy may be missing, so it is tested first. The exchange clears its request as it
        // is read, which makes one falling crown for each request and not one in every frame.
        const Ref<obj_checkers_enemy> enemy = the<obj_checkers_enemy>();
        if (!enemy || !std::exchange(enemy->crown_comes_off, false)) return;
        const Ref<obj_checker_animtest> fall = make<obj_checker_animtest>(enemy->x, enemy->y);
        fall->type = crown_falls;
        enemy->falling_crown = fall;
    }

    // --- After the battle ---

    void part() {
        // Set first, so that step() calls this once. The actors of the meeting are not used again:
        // the cast is made anew, and `dizura` gets the slot that belongs to it.
        con = parting;
        scr_cutscene_make(this);
        hold_player(*this);
        cast = scr_maincharacters_actors();
        dizura = add_actor(cast, onlooker->x, onlooker->y, "dizura");
        onlooker->destroy();
        face({dizura}, "r");
        c_wait(15);
        c_say(did_we);
        dizura_calls_party_heroes();
        c_say(quarrel);
        c_wait(60);
        c_say(steps_down);
        daroz_changes_sides();
        rova_and_duzazi_go_on();
        // Queued as the last step. Called directly, it would change the room before a word of the
        // farewell was spoken.
        c_script([this] { go_on(); });
    }

    void dizura_calls_party_heroes() {
        c_sel(dizura);
        c_walk_wait("r", 18, 20);
        c_facing("l");
        c_wait(15);
        c_say(heroes);
        face({cast.rova, cast.duzazi}, "l");
    }

    void daroz_changes_sides() {
        c_sel(cast.daroz);
        c_walkdirect_speed_wait(camerax() + 460, 0, 12);
        c_facing("l");
        face({cast.rova, cast.duzazi}, "r");
        c_say(bad_guy);
        c_wait(20);
        c_mus_initloop("dizura.ogg");
        c_mus_volume(0.6, 0);
        c_say(welcome);
        c_mus_volume(0, 50);
        c_soundplay(snd_rush);
        // The music fades for 50 frames while the two walk for 70, so it is silent before they
        // stop.
        walk_right({dizura, cast.daroz}, 12, 70);
        c_wait(70);
    }

    void rova_and_duzazi_go_on() {
        c_sel(cast.duzazi);
        c_walk_wait("r", 6, 20);
        c_mus_free_all();
        c_sel(cast.rova);
        c_facing("u");
        c_say(kindness);
        // The walk lasts 40 frames. The fade starts after 10 and takes 30, so the picture is dark
        // just as the two take their last step.
        walk_right({cast.rova, cast.duzazi}, 8, 40);
        c_wait(10);
        c_fadeout(30);
        c_wait(30);
    }

    void go_on() {
        // The plot moves forward or stays as it is. A later visit with a higher value neither
        // turns it back nor touches the puzzle piece.
        if (global::plot < plot::behind_the_curtain) {
            global::plot = plot::behind_the_curtain;
            if (global::flag[flag_puzzle_piece_gone] == 1) global::flag[flag_puzzle_piece_remembered] = 1;
        }
        // The party is changed in this order, so that Duzazi is added after the others have been
        // taken out.
        scr_losechar();
        scr_getchar(who::duzazi);
        make<obj_persistentfadein>();
        enter_room(*this, room_after(world::room()), "A");
    }

    // --- At the end of the battle ---

    void lose_crown() {
        const Pace pace = secondtime ? rematch : first_time;
        sprite = spr_smallchecker_transform3;
        frame = frame_speed = 0;
        // The floor is the lower edge of the big piece. It must be known before crown_flies()
        // waits for the crown to reach it.
        maxy = y + height();
        crown = scr_dark_marker_depth(x + 24, y + 10, depth - 1, spr_smallchecker_crown);
        c_wait(30);
        crown_is_blown_off(pace);
        piece_winds_up(pace);
        c_wait(pace.rest);
        small_one_jumps_out(pace);
        c_wait(pace.rest);
        piece_rolls_away(pace);
        c_terminatekillactors();
    }

    void piece_winds_up(const Pace& pace) {
        c_soundplay(snd_wobble);
        c_var_lerp_instance(this, &Instance::frame_speed, 0.25, 0.5, pace.wind_up);
        c_wait(pace.wind_up);
        // The piece holds still in one picture before the jump. From here on maxy is the landing
        // place of the small checker, 30 higher than the floor, so the crown must be down already.
        c_script([this] {
            frame = 1;
            frame_speed = 0;
            maxy = y + height() - 30;
        });
    }

    void piece_rolls_away(const Pace& pace) {
        // `pace` is captured by value because it is a local of lose_crown(), which has long
        // returned when these steps are played. The piece rolls by 3 a frame and turns by 5
        // degrees, or by 6 and 10 in the rematch.
        c_script([this, pace] { hspeed = 3 * pace.speed; });
        c_script_repeat(this, 1, [this, pace] { angle -= 5 * pace.speed; });
        // Nothing stops the turning by itself; it goes on until the piece is past 720 in the view
        // and is destroyed.
        c_wait_until([this] { return x >= camerax() + 720; });
        c_script([this] { destroy(); });
    }

    void crown_is_blown_off(const Pace& pace) {
        c_soundplay(snd_wing);
        c_var_lerp_instance(crown, &Instance::hspeed, 0, 3, pace.push);
        c_wait(pace.push);
        crown_flies();
        c_script([this] { crown_lands(); });
        c_wait(pace.rest);
        c_script([this] {
            crown->hspeed = 0;
            // The readable exists in the rematch alone, hence the test. It has to stop together
            // with the crown.
            if (interactcrown) interactcrown->hspeed = 0;
        });
    }

    void crown_flies() {
        c_script([this] {
            crown->angle = -45;
            // The 10 taken off here are given back in crown_lands(). The wait ends 10 above the
            // floor for the same reason, and the crown comes to rest about where its lower edge
            // meets it.
            crown->y -= 10;
            crown->hspeed = 5;
            crown->gravity = 0.5;
            crown->friction = 0.2;
        });
        c_wait_until([this] { return crown->y >= maxy - crown->height() - 10; });
    }

    void crown_lands() {
        crown->angle = 0;
        crown->y += 10;
        crown->gravity = crown->friction = crown->vspeed = 0;
        // It slides on slowly until crown_is_blown_off() stops it after the rest: about 30 the
        // first time and 10 in the rematch.
        crown->hspeed = 1;
        if (!secondtime) return;
        interactcrown = make<obj_readable_room1>(crown->x, crown->y);
        interactcrown->xscale = 1.6;
        // The same speed as the crown's, so that the text stays where the crown is.
        interactcrown->hspeed = 1;
    }

    void small_one_jumps_out(const Pace& pace) {
        c_script([this, pace] {
            // The small checker is drawn from another corner than the big piece, so it is shifted
            // to appear inside it before it jumps.
            x += 40;
            y += 46;
            sprite = spr_smallchecker_legtuck;
            frame = 0;
            frame_speed = 0.25 * pace.speed;
            vspeed = -3 * pace.speed;
            gravity = pace.speed;
        });
        // The picture moves at 0.25 times the speed, so 8 / speed frames come to two pictures at
        // either pace: 8 frames at 0.25, or 4 at 0.5. That is why it can be held at picture 2
        // afterwards.
        c_wait(8 / pace.speed);
        c_script([this] {
            frame = 2;
            frame_speed = 0;
        });
        // A falling piece moves by several units a frame and may miss maxy itself. The wait
        // therefore ends from 4 above it on, and the next step sets the exact height and stops the
        // fall.
        c_wait_until([this] { return y >= maxy - 4; });
        c_script([this] {
            y = maxy;
            vspeed = gravity = 0;
        });
    }
};
