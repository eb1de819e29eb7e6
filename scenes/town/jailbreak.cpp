// Officer Vazore strikes her desk, and the keys on it fly into the cell's lock. Five dogs escape, and the deputy has to sound the alarm.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/town.hpp"
#include "gfx/markers.hpp"
#include "gfx/shake.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/walking/followers.hpp"
#include "party/lightitems.hpp"
#include "pictures/cast.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/shapes.hpp"
#include "pictures/town_rooms.hpp"
#include "scenes/town/police.hpp"
#include "sounds/town.hpp"
#include "text/dialoguer.hpp"

namespace {

// Builds the cell and the desk to suit flag_prisoners, and plays the two scenes that change that
// flag. create() sets up either the locked cell with its dogs or the open, empty one. break_jail()
// and raise_alarm() each put a coroutine into act, which step() advances; during the escape the
// keys move in a second one, flight. The escape needs the objects made by set_up_prisoners(), so
// it must start only while the flag is in_the_cell. It leaves the flag at escaped, and the
// deputy's walk sets it to alarm_rings.
constexpr double desk_x = 128, desk_y = 97, cell_x = 177, cell_y = 35, deputy_x = 92, deputy_y = 84;

const Talk a_dark_world = {"vazore_a_dark_world",
                           {{"vazore", 0, "* A dark world."}, {"vazore", 7, "* A DARK..."}, {"vazore", 5, "* HA HA HA HA!^1 A DARK WORLD!"}}};
const Talk sit = {"vazore_sit", {{"vazore", 2, "* WAIT!^1 STOP!^1 SIT!"}}};
const Talk third_desk = {"vazore_third_desk", {{"vazore", 2, "* AGAIN!^1 That's the THIRD desk!"}}};
const Talk catch_them = {"vazore_catch_them", {{"vazore", 4, "* Now I have to catch them all over again."}}};
const Talk her_teacher = {"vazore_her_teacher",
                          {{"vazore", 0, "* Hey^1, kid.^1 That woman with the yellow glasses."},
                           {"vazore", 2, "* Is she your TEACHER?"},
                           {"vazore", 7, "* I've met her bike."},
                           {"vazore", 7, "* At thirty miles an hour."},
                           {"vazore", 1, "* Could you give her this?"},
                           "* (You got a heart-shaped box of candy.)",
                           "* (The tag says \"GET WELL\"^1, and then^1, in a hurry^1, \"YOUR BIKE\".)",
                           {"vazore", 1, "* The store had nothing ELSE!"},
                           {"vazore", 2, "* If you open it^1, you're under ARREST!"},
                           {"vazore", 1, "* Wait^1, I'll put that in writing."},
                           {"vazore", 2, "* There!^1 Go!^1 I'm gone!"},
                           "* (You got the box^1, with a note on it.)"}};

void wall(double x, double y, double width, double height) { scr_sizeexact(make<obj_solidblock>(x, y), width, height); }
// The pieces cover x 180 to 220 and 255 to 275, which leaves an opening between them for the
// cell's door.
void wall_off_the_cell() {
    wall(180, 98, 40, 7);
    wall(255, 98, 20, 7);
}
// Stands in that opening at x 223 to 230, where the opened door is, so the way in remains free
// from 230 to 255.
void wall_off_cell_door() { wall(223, 95, 7, 19); }

}  // namespace

// --- The deputy ---------------------------------------------------------------------------------------------------------------

struct obj_npc_zarezoraroz_cop : Object<obj_npc_zarezoraroz_cop, obj_npc_room> {
    bool is_busy = false;  // true while he sounds the alarm: he can't be addressed
    FIELDS(is_busy)

    void addressed() override {
        // Drops the request, so that it doesn't stay pending until he is free again.
        if (is_busy) myinteract = interaction::off;
        else Parent::addressed();
    }
    void step() override {
        // While he is busy, deputy_goes_to_wall() alone sets his picture and his y.
        if (!is_busy) Parent::step();
    }
};

// --- A dog that runs, from corner to corner, out of the door ---------------------------------------------------------------------

struct obj_running_dog : Object<obj_running_dog> {
    struct Leg {
        enum { right, left, down } way;
        double until;
    };
    // The front leg is the one being run. Finished legs are removed, and the dog destroys itself
    // when none is left.
    std::vector<Leg> legs;
    int shoves_in = 0;  // number of last legs in which the dog pushes the party aside

    obj_running_dog() { frame_speed = 0.5; }
    void step() override {
        constexpr double pace = 8, by_the_wall = 122;
        // A loop, because the next leg may already be fulfilled where the last one ended; a dog
        // must not take a step for such a leg.
        while (!legs.empty() && arrived(legs.front())) {
            legs.erase(legs.begin());
            depth = 0;  // it has left the cell
        }
        if (legs.empty()) return destroy();
        const auto way = legs.front().way;
        (way == Leg::down ? y : x) += way == Leg::left ? -pace : pace;
        // Legs are counted from the end: with shoves_in at 2 and five legs, the pushing begins
        // once three legs are done.
        if (shoves_in == 0 || static_cast<int>(legs.size()) > shoves_in || !player()) return;
        // The player is pushed first, and the followers only when the player is out of the way.
        // From x 150 it takes four frames: 142, 134, 126, 118.
        const bool in_the_way = player()->x > by_the_wall;
        global::facing = in_the_way ? facing::up : facing::down;
        if (in_the_way) player()->x -= pace;
        else if (!shove_followers(pace, by_the_wall)) shoves_in = 0;
    }

private:
    static bool shove_followers(double pace, double by_the_wall) {
        bool somebody = false;
        // Moves every follower still beyond the limit by one step. False means that nobody was
        // left to move, and the caller then stops pushing for good.
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            if (it.x <= by_the_wall) continue;
            it.x -= pace;
            somebody = true;
        }
        return somebody;
    }
    // Compares with >= and <= because steps of 8 rarely hit the target exactly: from y 59, a leg
    // down to 90 ends at 91.
    bool arrived(const Leg& leg) const { return leg.way == Leg::right ? x >= leg.until : leg.way == Leg::left ? x <= leg.until : y >= leg.until; }
};

// --- What stands in the room -------------------------------------------------------------------------------------------------------

void obj_npc_police::create() {
    boombox = scr_marker(75, 68, spr_boombox);
    deputy = make<obj_npc_zarezoraroz_cop>(deputy_x, deputy_y);
    // Both alarm_rings and escaped, like any other value than in_the_cell, get the empty cell.
    global::flag[flag_prisoners] == in_the_cell ? set_up_prisoners() : set_up_empty_cell();
    if (global::flag[flag_prisoners] != alarm_rings) return;
    for (obj_doorparent& it : each<obj_doorparent>()) it.doorFadeMusic = true;
    // One frame's delay, so that alarm1() comes after the room's own music has started and can
    // replace it.
    alarm[1] = 1;
}
// The room has started the town's song, which ends here.
void obj_npc_police::alarm1() {
    snd_free_all();
    mus_initloop("haunt_alarm.ogg");
}

void obj_npc_police::set_up_prisoners() {
    const auto prisoner = [](double x, double y, Sprite picture) {
        const Ref<obj_npc_sign> it = make<obj_npc_sign>(x, y);
        it->sprite = picture;
        it->setdepth = 0;
        it->depth = layer::flat + 100;  // behind the bars, even when they are open
        return it;
    };
    const Ref<obj_npc_sign> eye = prisoner(186, 56, spr_npc_prisoner_dog_eye), lesser = prisoner(233, 59, spr_npc_prisoner_dog_lesser);
    const Ref<obj_marker> first = scr_marker(177, 40, spr_npc_prisoner_dog_m), second = scr_marker(202, 40, spr_npc_prisoner_dog_f),
                          third = scr_marker(211, 40, spr_npc_prisoner_dog_m);
    // A greater depth lies further back: the first two stand behind the third, and the third
    // behind the dogs made by prisoner().
    first->depth = second->depth = eye->depth + 20;
    third->depth = eye->depth + 10;
    // This is the order in which dogs_run() lets them go, and the first entry gets the route into
    // Rova.
    dogs = {lesser, third, eye, second, first};

    desk = scr_marker(desk_x, desk_y, spr_vazore_police_table);
    wall(129, 131, 70, 30);
    before_desk = make<obj_npc_sign>(154, 143);
    beside_desk = make<obj_npc_sign>(154, 120);
    // Two unseen areas at the desk that share one tag, so both lead to the same answer. They last
    // until the lock opens.
    for (const Ref<obj_npc_sign>& it : {before_desk, beside_desk}) {
        it->extflag = "officer";
        it->mask = shape_area;
        it->visible = false;
    }
    keys = scr_marker(180, 135, spr_cell_keys);
    bars = scr_marker(cell_x, cell_y, spr_cell_bars);
    // One block across the whole front. The escape swaps it for the two side pieces of
    // wall_off_the_cell() at its very end.
    cell_front = make<obj_solidblock>(179, 77);
    scr_sizeexact(cell_front, 80, 20);
}

void obj_npc_police::set_up_empty_cell() {
    bars = scr_marker(cell_x, cell_y, spr_cell_bars_open);
    wall_off_the_cell();
    wall_off_cell_door();
    desk = scr_marker(desk_x, desk_y, spr_lw_police_table_broken);
    wall(129, 131, 70, 30);
}

void obj_npc_police::sort_depths() const {
    constexpr double in_the_cells_door = 60, in_front_of_player = 5000;
    scr_depth(boombox);
    // Until she has a marker of her own, she is part of the desk's picture. Afterwards
    // vazore_runs_after_dogs() layers the desk by hand, and sorting would undo that.
    if (!vazore) scr_depth(desk);
    // The reference is empty once the keys are gone, and in an empty cell they were never made. In
    // flight they take depth 0 instead of following the desk.
    if (keys) keys->depth = flight.over() ? desk->depth - 10 : 0;
    if (bars->sprite != spr_cell_bars_open) return scr_depth(bars);
    // With the dogs out and the player at y 60 or less, the open bars get depth 5000; at y 61 they
    // go back to layer::flat. During the escape the flag is still in_the_cell, so they stay flat.
    const bool all_before = global::flag[flag_prisoners] == in_the_cell || !player() || player()->y > in_the_cells_door;
    bars->depth = all_before ? layer::flat : in_front_of_player;
}

void obj_npc_police::step() {
    constexpr int pound_every = 20;
    // Comes before the sequences, so that a depth set by one of them in this frame isn't
    // overwritten in the same frame.
    sort_depths();
    act.step();
    flight.step();
    // The counter goes up only while pounds is true, and every twentieth such frame makes a knock.
    // The comma keeps the reset and the sound under the same condition.
    if (pounds && ++pounded_for == pound_every) pounded_for = 0, snd_play(snd_knock_hard);
}

// --- Officer Vazore strikes her desk until it gives way, and the dogs escape ------------------------------------------------------------

// Officer Vazore remembers a present for Viduru, and then runs on.
struct obj_police_gift : Object<obj_police_gift, obj_story_scene> {
    void play() override {
        const int vazore = add_actor(cast, x, y, "vazore");
        actor_called("vazore")->sprite = spr_vazore_exasperated;  // the first word comes a frame later
        c_sel(vazore);
        c_pose(spr_vazore_exasperated);
        c_say(third_desk);
        c_pose(spr_vazore_dt);
        c_halt();
        c_say(catch_them);
        c_pose(spr_vazore_walk_up, 0, 0.25);
        c_walk_wait("u", 3, 20);
        c_pose(spr_vazore_walk_left);
        c_sel(cast.rova);
        c_facing("r");
        c_say(her_teacher);
        c_sel(vazore);
        c_pose(spr_vazore_walk_down, 0, 0.25);
        c_walk_wait("d", 8, 30);
        c_actortorova();
        c_actortocaterpillar();
        c_terminatekillactors();
    }
    // The scene turned Rova to the right for the talk; this faces the player down again.
    void over() override { global::facing = facing::down; }
};

// Replaces whatever act held, so it mustn't be called while another sequence of this object is
// running.
void obj_npc_police::break_jail() { act = dogs_escape(); }

Sequence obj_npc_police::dogs_escape() {
    const auto desk_shows = [this](Sprite picture, double frame, double speed = 0) { desk->sprite = picture, desk->frame = frame, desk->frame_speed = speed; };
    // Lets the text that led here close before the desk changes.
    co_await box_closed();
    desk_shows(spr_vazore_police_table_laugh, 0, 0.1);
    pounds = true;
    say(a_dark_world);
    co_await held(20);
    co_await box_closed();
    pounds = false;
    desk_shows(spr_vazore_police_table_break, 0);
    co_await held(8);
    snd_play(snd_knock_hard);
    scr_shakescreen();
    desk_shows(spr_vazore_police_table_break, 1);
    // Runs beside this sequence, so that the desk can change its picture while the keys are still
    // in the air.
    flight = into_the_lock();
    co_await held(15);
    desk_shows(spr_vazore_police_table_surprise, 0);
    while (!flight.over()) co_await held(1);
    co_await dogs_run();
    co_await vazore_runs_after_dogs();
    scr_litemget(light::heart_candy);
    const Ref<obj_police_gift> gift = make<obj_police_gift>(vazore->x, vazore->y);
    // The hold passes from this object to the gift's scene, so the player doesn't get a turn
    // between the two.
    free_player(*this);
    hold_player(*gift);
    co_await frames(1);
    vazore->visible = false;  // in the frame in which the gift's scene shows her
    while (gift->con != obj_police_gift::done) co_await frames(1);
    // Set only now, because sort_depths() goes by the old value for as long as the dogs are
    // running.
    global::flag[flag_prisoners] = escaped;
    // The front could stay solid until here, since the dogs set their positions directly and no
    // block stops them.
    cell_front->destroy();
    wall_off_the_cell();
}

Sequence obj_npc_police::into_the_lock() {
    constexpr int flies_for = 25, first_turn = 40, last_turn = 25, pause = 30;
    scr_jump_to_point(keys, 250, 75, 10, flies_for);
    co_await frames(flies_for);
    snd_play(snd_key_turns);
    // The desk shows the surprised picture by now, set 15 frames into this flight of 25. Were it
    // set later, it would put the desk's frame back to 0.
    keys->frame = desk->frame = 1;
    co_await frames(first_turn);
    snd_play(snd_key_turns);
    keys->frame = 2;
    co_await frames(last_turn);
    // The delayed part isn't awaited: flight is over as soon as it is scheduled, and dogs_escape()
    // goes on while the lock is still shut.
    scr_script_delayed(this, pause, [this] {
        // The list needs a single element type, hence the conversion of all three to Ref<>.
        for (const Ref<>& it : {Ref<>(keys), Ref<>(before_desk), Ref<>(beside_desk)}) it->destroy();
        snd_play(snd_unlocked);
        bars->sprite = spr_cell_bars_open;
        wall_off_cell_door();
    });
}

// One dog every ten frames. The first one runs into Rova.
Sequence obj_npc_police::dogs_run() {
    constexpr int first_dog_after = 100, frames_between_dogs = 10;
    using Leg = obj_running_dog::Leg;
    // Each target is a line to cross, not an exact point. The second dog starts at (211, 40), and
    // its corners are (227, 40), (227, 72), (195, 72), (195, 120) and (139, 120).
    const std::vector<Leg> into_rova{{Leg::down, 90}, {Leg::left, 215}, {Leg::down, 135}, {Leg::left, 155}, {Leg::down, 250}},
        past_the_desk{{Leg::right, 220}, {Leg::down, 65}, {Leg::left, 195}, {Leg::down, 120}, {Leg::left, 145}, {Leg::down, 250}},
        after_them{{Leg::right, 230}, {Leg::down, 80}, {Leg::left, 205}, {Leg::down, 130}, {Leg::left, 160}, {Leg::down, 250}};
    // Must outlast the pause of 30 in into_the_lock(), or the dogs would run through closed bars.
    // With 100, about 70 frames remain after the lock opens.
    co_await held(first_dog_after);
    for (std::size_t i = 0; i < dogs.size(); i++) {
        // A runner takes over the place and picture of the dog in the cell, which is destroyed in
        // the same frame, so the change doesn't show.
        const Ref<obj_running_dog> runner = make<obj_running_dog>(dogs[i]->x, dogs[i]->y);
        runner->sprite = dogs[i]->sprite;
        runner->legs = i == 0 ? into_rova : i == 1 ? past_the_desk : after_them;
        runner->shoves_in = i == 0 ? 2 : 0;
        if (i > 0) runner->depth = dogs[i]->depth;  // the first one stands in the door
        dogs[i]->destroy();
        co_await held(frames_between_dogs);
    }
    co_await held(frames_between_dogs);
}

Sequence obj_npc_police::vazore_runs_after_dogs() {
    constexpr double pace = 7;
    constexpr int looks_for = 10;  // frames
    // A second picture of the broken desk. She stands between the two, 100 behind this one and 100
    // before the real one, and so appears behind the desk.
    const Ref<obj_marker> before_her = scr_marker(desk_x, desk_y, spr_lw_police_table_broken);
    before_her->depth = player()->depth + 10;
    vazore = scr_marker(147, 91, spr_vazore_dt);
    vazore->depth = before_her->depth + 100;
    desk->sprite = spr_lw_police_table_broken;
    // The surprised picture was left on frame 1.
    desk->frame = 0;
    desk->depth = before_her->depth + 200;
    say(sit);
    global::facing = facing::down;
    co_await held(looks_for);
    vazore->frame_speed = 0.25;
    // She goes round the desk from (147, 91): right to x 203, down to y 126, left to x 147, down
    // to y 182. That takes 8, 5, 8 and 8 frames.
    while (vazore->y < 180) {
        const bool around = vazore->y < 125 && vazore->x < 200, back = vazore->y >= 125 && vazore->x > 150;
        if (around) vazore->x += pace;
        else if (back) vazore->x -= pace;
        else vazore->y += pace;
        vazore->sprite = around ? spr_vazore_walk_right : back ? spr_vazore_walk_left : spr_vazore_walk_down;
        // Once she has turned the corner the front copy goes, and she passes before the desk that
        // remains.
        if (!around) before_her->visible = false;
        co_await held(1);
    }
    vazore->frame = vazore->frame_speed = 0;
    // Her shout may still be on the screen, and the gift's scene brings texts of its own.
    co_await box_closed();
}

// --- The alarm ----------------------------------------------------------------------------------------------------------------------------

void obj_npc_police::raise_alarm() {
    // Set here and not in the sequence, so that he is out of reach even while the last text box is
    // still open.
    deputy->is_busy = true;
    act = deputy_goes_to_wall();
}

Sequence obj_npc_police::deputy_goes_to_wall() {
    constexpr double steps = 20;
    constexpr int walks_for = 15, breath = 5;
    co_await box_closed();
    global::flag[flag_prisoners] = alarm_rings;
    for (obj_doorparent& it : each<obj_doorparent>()) it.doorFadeMusic = true;
    deputy->sprite = spr_npc_zarezoraroz_police_up;
    scr_lerpvar(deputy, &Instance::y, deputy_y, deputy_y - steps, walks_for);
    // Fifteen frames for the walk from y 84 to 64, and five at the wall before the music stops.
    co_await held(walks_for + breath);
    snd_free_all();
    co_await held(breath);
    mus_initloop("haunt_alarm.ogg");
    co_await held(breath);
    scr_lerpvar(deputy, &Instance::y, deputy_y - steps, deputy_y, walks_for);
    co_await held(walks_for);
    deputy->sprite = spr_npc_zarezoraroz_police_down;
    co_await held(walks_for);
    deputy->is_busy = false;
    // Clears a request left over from his walk, so that he doesn't start talking the moment he is
    // free.
    deputy->myinteract = interaction::off;
    free_player(*this);
}
