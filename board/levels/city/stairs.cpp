// The end of the city: a door that wants twenty Qs, a host who praises the floors behind it, and a tube of yogurt. The cameras stop, and the party is
// sent to the green room to wipe the yogurt off.
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/layers.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/tree_gate.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/texts.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "party/healing.hpp"
#include "party/party.hpp"
#include "pictures/board.hpp"
#include "pictures/city.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/studio.hpp"
#include "rooms/backstage.hpp"
#include "rooms/board.hpp"
#include "show/bubbles.hpp"
#include "sounds/board_places.hpp"
#include "sounds/carrying.hpp"
#include "sounds/couch.hpp"
#include "sounds/moves.hpp"
#include "sounds/stage.hpp"
#include "sounds/things.hpp"
#include "text/dialoguer.hpp"

// Plays the end of the city board as one long scene and then gives the player control of the party
// in the studio. Entering the screen furnishes the studio and starts end_the_board(), which awaits
// its stages in order. The yogurt, the alarm and the guard at the left edge are sequences of their
// own, stepped from shown(), so they run beside the main scene and can outlive it. The stages
// share the actors' sprites and positions and are matched by frame counts, so a changed wait in
// one can upset another. Talking to the host cuts the main scene short through interrupt_host().
struct obj_doorAny;

namespace {

constexpr int light_fade_frames = 120;

// --- The host praises the tower --------------------------------------------------------------------------------------------------

struct Boast {
    // Frames until the next boast begins. The bubble gets a lifetime of 60 whatever this says.
    int length;
    double dx, dy;  // the host jumps by that much
    // Zero means that he stays where he is; dx and dy are then not used.
    int jump_frames;
    // A function, because the poses need different fields: some set a preset, others a sprite, and
    // a few a frame speed or a direction too.
    void (*pose)(obj_actor_darud&);
    Text text;
    draw::Point bubble, tail;
};
void point_up(obj_actor_darud& host) { host.preset = stance::pointing_up; }
void dance(obj_actor_darud& host) { host.preset = stance::dancing, host.frame_speed = 1; }
void sway(obj_actor_darud& host) { host.preset = stance::standing; }
void point_left(obj_actor_darud& host) { host.sprite = spr_darud_point_left; }
// The same picture as in point_left(); only facing tells the two apart.
void point_right(obj_actor_darud& host) { host.sprite = spr_darud_point_left, host.facing = "r"; }
void dance_wildly(obj_actor_darud& host) { host.sprite = spr_darud_dance_cabbage, host.frame_speed = 3; }

// clang-format off
constexpr Boast boasts[] = {
    {39,  20, -60, 8, point_up,     {"All your favorite#programs! All your#favorite tools!", "board3_boast_1"}, {454, 222}, {474, 270}},
    {40, -40, -40, 8, dance,        {"You kids are#gonna love the#VHS floor!", "board3_boast_2"},               {454, 182}, {458, 228}},
    {40,  60, -40, 2, sway,         {"The wood#panelled car#tournament!", "board3_boast_3"},                    {448, 162}, {468, 210}},
    {40, -60, -40, 2, point_left,   {"New powdered#drinks!", "board3_boast_4"},                                 {452, 122}, {452, 164}},
    {40,  80, -20, 2, dance_wildly, {"The unused#lawnmower puzzles!", "board3_boast_5"},                        {452, 111}, {512, 153}},
    {31,   0,   0, 0, point_right,  {"Don't adjust your#set, because#we're", "board3_boast_6"},                 {502, 104}, {502, 154}},
};
// clang-format on

void say_over(const Text& text, draw::Point at, draw::Point tail, int lifetime) { scr_darudbubble_xytail(text(), at.x, at.y, tail.x, tail.y, lifetime); }

// --- If the party leaves on the wrong side -----------------------------------------------------------------------------------------

const Talk wrong_ways[] = {{"board3_wrong_way_1", {{"darud", "* Wrong way^1! The green room is the other direction!!!"}}},
                           {"board3_wrong_way_2", {{"darud", "* Come on and work with me here^1, kids!"}}},
                           {"board3_wrong_way_3", {{"darud", "* That yogurt is starting to curdle!!!"}}},
                           {"board3_wrong_way_4", {{"darud", "* ..."}}}};

}  // namespace

struct obj_b3stairs : Object<obj_b3stairs, obj_board_event> {
    obj_b3stairs() {
        // draw() paints the alarm light over the screen, so this event has to be visible.
        visible = true;
        depth = layer::out_of_the_screen + 25;
    }
    void create() override {
        Parent::create();
        const auto [door_x, door_y] = board_place(*this, 4, 1);
        // Kept because tell_price() later switches this marker to its other frame.
        stairs_door = scr_board_marker(door_x, door_y, spr_board_city_stairs_door, 0, layer::board_marks);
    }
    void entered() override {
        furnish_studio();
        snd_free_all();
        // The board pieces stay uncontrolled for the rest of this scene; what the player gets back
        // in leave_the_couch() is the party in the studio.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
        story = end_the_board();
    }
    void shown() override {
        // All three are stepped from the start, but each gets its work later: yogurt in boast(),
        // alarm_bell when the cameras stop, way_out when the party is free.
        yogurt.step();
        alarm_bell.step();
        way_out.step();
        // Counts only while the light is on, so the pulse begins at sin(0), in the dark, and not
        // somewhere in the middle.
        if (has_red_light) siner++;
    }
    void draw() override {
        // One pulse takes 15 * pi, about 47 frames, and peaks near frame 24. lightfade is
        // subtracted, so at 0.5 only the upper half of each pulse is left, and at 1 nothing is.
        const double strength = std::abs(std::sin(siner / 15.0)) - lightfade;
        if (!has_red_light || strength <= 0) return;
        const draw::Keep keep;
        // Colours are added to the picture, so the black corners change nothing and the red runs
        // out towards them.
        draw::state().blend = draw::blend::add;
        const auto corner = [strength](double x, double y, Colour colour) { return draw::Vertex{x, y, colour, strength}; };
        // Every three corners make a triangle: one is red at the upper left, the other at the
        // upper right. They overlap along the top, between x 80 and 560.
        const draw::Vertex lights[] = {corner(0, 0, colour::red),   corner(560, 0, colour::black), corner(0, 480, colour::black),
                                       corner(640, 0, colour::red), corner(80, 0, colour::black),  corner(640, 480, colour::black)};
        draw::vertices(draw::Shape::triangles, lights);
    }

    // Called when the party has got up and talks to the host. It removes his bubbles, and cancels his last one if that hasn't appeared yet.
    void interrupt_host() {
        // Drops end_the_board() together with the stage it is waiting in, so the second flash of
        // the red light is cancelled too. way_out is a separate sequence and goes on guarding the
        // left edge.
        story = {};
        destroy_all<obj_darudtalkbubble>();
    }

private:
    Ref<obj_board_marker> stairs_door;
    Sequence yogurt, alarm_bell, way_out;
    bool has_red_light = false;
    double lightfade = 0;
    int siner = 0;

    static void furnish_studio() {
        const auto sign = [](double x, double y, const char* tag, double columns, double rows) {
            const Ref<obj_npc_sign> it = make<obj_npc_sign>(x, y);
            // The tag "darud" is the one that the host's answer at the end of the file names.
            it->extflag = tag;
            it->sprite = spr_board_triggerarea;
            it->xscale = columns, it->yscale = rows;
            it->visible = false;
            it->setdepth = 0;
            it->depth = layer::before_texts + 1;
        };
        sign(354, 320, "darud", 6, 5);
        sign(206, 318, "console", 5, 2.375);
        make<obj_solidblocksized>(0, 300)->xscale = 16;
        // obj_doorAny is only declared in this file, so its fields are set through the parent
        // type.
        const Ref<obj_doorparent> way_to_green_room(make<obj_doorAny>(634, 340).handle());
        way_to_green_room->yscale = 20;
        way_to_green_room->doorRoom = room_dw_b3bs_interstitial;
        way_to_green_room->doorEntrance = "A";
    }

    Sequence end_the_board() {
        co_await frames(15);
        co_await reveal();
        co_await tell_price();
        co_await boast();
        co_await spill();
        co_await stop_the_cameras();
    }

    Sequence reveal() {
        rova_real->sprite = rova_real->rsprite;
        duzazi_real->sprite = spr_duzazi_walk_right_unhappy;
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        co_await said("darud", {"There it is! The door to the stairs!!!", "board3_there_it_is"}, 60);
        duzazi_real->sprite = spr_duzazi_head_down_sad_right;
        co_await said("duzazi", {"Wait... why does that door have 2 Q's on it?", "board3_why_qs"}, 60);
        daroz_real->sprite = spr_daroz_shiver_stand;
        co_await said("daroz", {"Ugh, not more quizzes...", "board3_not_more"}, 60);
        co_await said("darud", {"2 Q'S!? What the -- it shouldn't look like that!", "board3_not_like_that"}, 80);
        // Not awaited: tell_price() begins at once, and its first wait of 80 frames lasts as long
        // as this line.
        remark("darud", {"Zova, the door please!!!", "board3_the_door_please"}, 80);
    }

    Sequence tell_price() {
        co_await frames(80);
        // The frame changes in the same step in which the puffs appear. Their places run from -10
        // to 102 across and from -10 to 74 down, counted from the door's origin, so they hide the
        // switch.
        stairs_door->frame = 1;
        for (int column = 0; column < 5; column++)
            for (int row = 0; row < 4; row++) board_puff(stairs_door->x - 10 + 28 * column, stairs_door->y - 10 + 28 * row);
        snd_play(snd_break);
        snd_play(snd_break, 0.6, 0.8);
        snd_play(snd_break, 0.6, 1.4);
        co_await frames(15);
        rova_real->sprite = rova_real->usprite;
        daroz_real->x += 20;
        daroz_real->sprite = spr_daroz_shocked_behind;
        duzazi_real->sprite = spr_duzazi_shocked_behind;
        scr_shakeobj(daroz_real);
        scr_shakeobj(duzazi_real);
        snd_play(snd_shock);
        snd_play(snd_shake);
        co_await frames(15);
        co_await said("darud", {"You need twenty Q's to open this door, folks!", "board3_twenty"}, 70);
        for (const char* who : {"daroz", "duzazi"}) scr_resetgameshowcharacter(who);
        rova_real->sprite = rova_real->rsprite;
        duzazi_real->sprite = spr_duzazi_shocked_standing_right;
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        co_await said("duzazi", {"2... 20 Q's!?", "board3_20_qs"}, 60);
        const Sound song = mus_initloop("ch3_board3.ogg");
        // The song begins at half pitch and climbs slowly towards double pitch while the host
        // explains and boasts. squeeze_yogurt() cuts it off.
        snd_pitch(song, 0.5);
        snd_pitch_time(song, 2, 690);
        co_await said("darud", {"That's right! As we speak, twenty more areas#have been unlocked in DE-rideriva!", "board3_more_areas"}, 90);
        duzazi_real->sprite = spr_duzazi_walk_right_unhappy;
        co_await said("darud", {"Backtrack and conquer each district's quiz,#then you'll unlock the stairs...", "board3_backtrack"}, 80);
        co_await said("darud", {"Allowing you to finally hunt#for that elevator card!", "board3_hunt"}, 60);
        co_await said("darud", {"On which one of TV tower's 100 floors#of fun could it be?!", "board3_which_floor"}, 60);
    }

    Sequence boast() {
        destroy_all<obj_couchwriter>();
        // Has to come before frame 168, when squeeze_yogurt() shows her with the tube; a later
        // change would wipe out that picture.
        scr_script_delayed(daroz_real, 129, [her = daroz_real] { her->sprite = spr_daroz_walk_right_dw; });
        // Started here and not awaited, so that it counts its frames beside the loop below.
        yogurt = squeeze_yogurt();
        for (const Boast& it : boasts) {
            it.pose(*darud);
            darud->bounce = 1;
            if (it.jump_frames > 0) {
                // Each jump starts from where the last one ended, so the offsets add up to 60
                // pixels right and 200 up over all boasts. The bubbles have fixed places, so a
                // changed jump needs changed bubbles from that row on. A jump must also be shorter
                // than its row's length, or two would pull at him at once.
                scr_lerpvar(darud, &Instance::x, darud->x, darud->x + it.dx, it.jump_frames, ease::back, ease::out);
                scr_lerpvar(darud, &Instance::y, darud->y, darud->y + it.dy, it.jump_frames, ease::back, ease::out);
            }
            say_over(it.text, it.bubble, it.tail, 60);
            co_await frames(it.length);
        }
    }

    // Runs while the host still praises his floors. The yogurt lands in the middle of his last sentence.
    Sequence squeeze_yogurt() {
        // The splat comes after 168 + 29 + 10 + 20 = 227 frames. The boasts last 39 + 4 * 40 + 31
        // = 230, and the last one starts at 199. If a length in the table changes, this wait has
        // to change with it.
        co_await frames(168);
        snd_play(snd_rummage);
        const Ref<obj_marker> tube = scr_dark_marker(daroz_real->x + 54, daroz_real->y + 38, spr_gameshow_yogurttube_centerpoint);
        tube->depth = rova_real->depth;
        daroz_real->sprite = spr_daroz_holdright;
        scr_shakeobj(tube, 4);
        co_await frames(29);
        snd_play(snd_throw);
        daroz_real->sprite = spr_daroz_tossup;
        tube->x -= 4, tube->y -= 22;
        // The tube rises for 12 / 0.8 = 15 frames and is back near the height of the throw after
        // 30. That is also when its drift and half turn end, and when the two waits below, 10 +
        // 20, let it be destroyed.
        tube->vspeed = -12, tube->gravity = 0.8;
        scr_lerpvar(tube, &Instance::x, tube->x, tube->x - 22, 30, ease::quad, ease::out);
        scr_lerpvar(tube, &Instance::angle, 0, 180, 30, ease::quad, ease::out);
        co_await frames(10);
        daroz_real->sprite = daroz_real->usprite;
        co_await frames(20);
        tube->destroy();
        // Silences the song and must stand before the splat, which it would cut off otherwise.
        snd_free_all();
        snd_play(snd_splat);
        rova_real->sprite = rova_real->lsprite;
        duzazi_real->sprite = duzazi_real->lsprite;
        darud->wobbleamt = 0;
    }

    Sequence spill() {
        // Not awaited, so the host's reaction follows 29 frames later, while her word is still up.
        remark("daroz", {"Oops.", "board3_oops"}, 60);
        co_await frames(29);
        darud->preset = stance::at_rest;
        darud->sprite = spr_darud_pose_headraised;
        darud->bounce = 1;
        say_over({"Huh?", "board3_huh"}, {424, 138}, {454, 164}, 60);
        co_await frames(60);
        destroy_all<obj_darudtalkbubble>();
        daroz_real->sprite = spr_daroz_confused_right;
        daroz_real->x += 2, daroz_real->y += 4;
        co_await said("daroz", {"Uhh... yogurt... got on my controller. ...", "board3_yogurt"}, 60);
        destroy_all<obj_couchwriter>();
    }

    Sequence stop_the_cameras() {
        for (const char* who : {"rova", "daroz", "duzazi"}) scr_resetgameshowcharacter(who);
        daroz_real->sprite = spr_daroz_walk_right_dw_unhappy;
        setxy(darud, 544, 376);
        darud->sprite = spr_darud_attack;
        scr_jump_to_point(darud, 394, 406, 32, 8);  // so low that a text box at the top leaves his eyes free
        // This wait and the next, 5 + 3, match the 8 frames given to the jump, so he strikes his
        // next pose as he lands.
        co_await frames(5);
        for (const char* who : {"rova", "daroz", "duzazi"}) scr_resetgameshowcharacter(who);
        co_await frames(3);
        darud->preset = stance::grasping;
        snd_play(snd_power_down);
        co_await frames(1);
        scr_shakeobj(darud);
        has_red_light = true;
        // Rings until leave_the_couch() empties alarm_bell.
        alarm_bell = ring();
        scr_board_marker(board_tilex(0), board_tiley(0), spr_board_city_emergency, 0, layer::board_pictures);
        scr_board_marker(board_tilex(1), board_tiley(2), scr_loc_get_sprite("spr_board_city_emergency_words"), 0.05, layer::board_pictures - 5, 1);
        say_over({"What the--!?#Emergency!! Stop#the cameras!!!", "board3_stop"}, {310, 142}, {350, 192}, 90);
        co_await frames(90);
        darud->preset = stance::pointing_wildly;
        darud->animchangetimer = 2;
        // Takes 90 frames and ends within the wait of 110 below. If it ran longer, it would
        // overwrite the speedscale of 1 that is set after that wait.
        scr_lerpvar(darud, &obj_actor_darud::speedscale, 0.8, 3, 90);
        say_over({"Commercial break!!!#Commercial break!!!", "board3_break"}, {346, 124}, {362, 170}, 110);
        co_await frames(110);
        // The light fades while the host gives his orders; shown() goes on counting siner, but the
        // strength sinks below zero.
        scr_lerpvar(this, &obj_b3stairs::lightfade, 0, 1, light_fade_frames, ease::quad, ease::out);
        darud->preset = stance::pointing_up;
        darud->bounce = 1;
        darud->speedscale = 1;
        darud->auto_depth = 1;  // they are going to walk in front of him
        say_over({"You kids get to the#green room and wipe#that down right now!", "board3_wipe"}, {346, 124}, {362, 170}, 120);
        cover_board();
        co_await frames(20);
        co_await leave_the_couch();
        co_await frames(95);
        // The first fade took 120 frames, and this point is 20 + 5 + 95 = 120 frames after its
        // start. Beginning again at 0 therefore brings the red light back for the last bubble and
        // fades it a second time.
        scr_lerpvar(this, &obj_b3stairs::lightfade, 0, 1, light_fade_frames, ease::quad, ease::out);
        say_over({"Everyone hurry,#take your controllers!#They could be#CONTAMINATED!!", "board3_contaminated"}, {346, 124}, {362, 170}, 120);
    }

    static void cover_board() {
        // At 10 below board_pictures it lies in front of the emergency picture at 0 and its words
        // at -5, so neither has to be removed.
        const Ref<obj_board_marker> black = scr_board_marker(board_tilex(0), board_tiley(0), spr_pixel_white, 0, layer::board_pictures - 10, 1);
        // The sprite is a single white pixel, stretched over the whole board and then coloured
        // black.
        black->xscale = board::width, black->yscale = board::height;
        black->colour = colour::black;
    }

    Sequence leave_the_couch() {
        the<obj_ch3_gameshow>()->wires->alpha = 0;
        snd_play(snd_grab);
        const std::vector<Ref<>> party{rova_real, daroz_real, duzazi_real};
        for (const Ref<>& it : party) it->frame_speed = 0.125;
        // Everyone rises 5 * 4 = 20 pixels, four in each frame. Rova then gets another 20 in one
        // go.
        for (int rising = 0; rising < 5; rising++) {
            co_await frames(1);
            for (const Ref<>& it : party) it->y -= 4;
        }
        for (const Ref<>& it : party) it->frame = it->frame_speed = 0;
        rova_real->y -= 20;  // Rova is on the carpet already
        // The two are handed back to following only now, because the loop above still moved them
        // by hand.
        for (const Ref<obj_caterpillarchara>& it : {daroz_real, duzazi_real}) {
            it->fun = it->ignoredepth = 0;
            it->follow = 1;
        }
        // ring() never ends by itself; emptying the member is what stops it.
        alarm_bell = {};
        rova_real->fun = rova_real->freeze = rova_real->ignoredepth = 0;
        global::facing = facing::down;
        // The plot and the flags are set before free_player(), so they already hold when the
        // player can first act.
        global::plot = plot::cameras_off;
        global::flag[flag_texts_take_their_time] = global::flag[flag_menu_shut] = 0;
        restore_heroes();
        free_player();
        // Held in a member of its own, because this stage belongs to story, which interrupt_host()
        // may drop at any time from here on.
        way_out = keep_from_leaving();
    }

    static Sequence ring() {
        for (int rings = 1;; rings++) {
            // Odd rings sound at 1.1 and even ones at 1.4, which makes a two-tone alarm with a
            // ring every 20 frames.
            snd_play(snd_board_alarm, 1, rings % 2 == 1 ? 1.1 : 1.4);
            co_await frames(20);
        }
    }

    // Turns the party back at the left edge, because the green room is on the right.
    Sequence keep_from_leaving() {
        constexpr double left_edge = 20;
        for (std::size_t tried = 0;; tried++) {
            while (rova_real->x >= left_edge) co_await frames(1);
            take_player();
            // There are four answers, so last is 3. Tries 0 to 2 give the first three, each with a
            // bounce; from try 3 on, the last one is repeated and he stays still.
            const std::size_t last = std::size(wrong_ways) - 1;
            if (tried < last) darud->bounce = 1;
            const Ref<obj_dialoguer> box = ::say(wrong_ways[std::min(tried, last)]);
            box->side = box_at::top;
            co_await box;
            // Puts Rova exactly on the edge. The waiting loop accepts that value, so the next
            // answer comes only after another step to the left; left beyond it, she would set off
            // the next one at once.
            rova_real->x = left_edge;
            global::facing = facing::right;
            free_player();
        }
    }
};

// --- What stands in the studio ---------------------------------------------------------------------------------------------------------

namespace {

const Talk hurry = {"board3_hurry", {{"darud", "* What are you waiting for^1? The green room^1! To the RIGHT!"}}};
const Says host{room_board_3, "darud", [](Addressable&, int) -> Reply {
                    the<obj_b3stairs>()->interrupt_host();
                    return hurry;
                }};
const Talk still_on = {"board3_console", {"* The console is still on."}};
const Says console{room_board_3, still_on};

}  // namespace
