// Dizura is stuck in a cactus behind a ditch. Once Daroz has strong arms, she throws Duzazi at him. If the ditch is dry, a push frees him. Until then
// the party can only feel sorry for him.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/health.hpp"
#include "board/layers.hpp"
#include "board/props/plates.hpp"
#include "board/props/pot.hpp"
#include "board/props/water.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/cast.hpp"
#include "pictures/desert_water.hpp"
#include "show/bubbles.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

// Runs the screen where Dizura sits in the cactus, from the first cry for help until he is in the
// inventory. The cactus notes each press, and the screen's event reads those notes in shown(),
// together with the switch, the ditch and Daroz's strength, to choose the next story. A new story
// starts when the last one is over, while the pots, the friends' places and the pity scene run
// beside it. Both ways of freeing him set solved early and end in join(); left() takes solved back
// if the party goes before that. The visitor in the studio's corner is a separate object with a
// sequence of its own.
struct obj_b1spring;

namespace {

// The first three are board cells; sign_at and in_cactus are pixel offsets from the cactus.
constexpr draw::Point darozs_cell{4, 5}, duzazis_cell{6, 5}, landing{2, 5}, sign_at{74, -40}, in_cactus{32, -10};
constexpr draw::Point switch_pots[] = {{1, 5}, {1, 6}}, exit_pots[] = {{11, 3}, {11, 4}, {5, 7}, {6, 7}};
// hits_at and ditch are heights: the thrown Duzazi rises to y 136, hits the cactus and drops to y
// 192.
constexpr double hits_at = 136, ditch = 192, in_ditch_x = 292;  // pixels; in the dry ditch Duzazi lands beside the place where Daroz lifts Dizura
constexpr int frames_safe = 20, frames_until_exits_open = 240;

const Talk stuck = {"board1_dizura_stuck",
                    {{"dizura", "HELP^1! I'M STUCK IN THIS SPINY SEA OF GREEN!"}, {"dizura", "WILL NOBODY FREE A POOR^1, INNOCENT BOY!?"}}};
const Talk any_pot = {"board1_dizura_pot", {{"dizura", "COULD ANYONE THROW ME A CERAMIC POT? EVEN ONE WITHOUT SALSA?"}}};
const Talk rescued = {"board1_dizura_rescued", {{"dizura", "AHAHA^1! YOU RESCUED ME!"}}};
const Talk drained = {"board1_dizura_drained", {{"dizura", "THE ENDLESS DEPTHS ARE DRAINED^1! I'M FREE OF MY SPINY TORMENT!"}}};
const Talk offer = {"board1_dizura_offer", {{"dizura", "IN RETURN I'LL GIVE YOU EVERYTHING I HAVE!"}, {"dizura", "WHICH IS ME!"}}};
const Talk got_him = {"board1_got_dizura", {"YOU GOT \\cYDIZURA\\cW x1!&IS THERE SOMETHING HE CAN DIG?"}};

const Text cute_guy = {"Cute guy, in that#cactus! Save him!", "board1_peek"};
const Text watering_hole = {"Ah! My nostalgic#old watering hole!", "board1_watering_hole"};
const Text mud_hole = {"Ah! My nostalgic#old mud hole!", "board1_mud_hole"};

// The real Dizura looks in from the studio's lower corner, says something and leaves.
struct obj_dizura_looks_in : Object<obj_dizura_looks_in> {
    std::string remark;
    int delay = 0, frames_until_speech = 75, frames_until_exit = 180, sink_frames = 8;  // frames; `delay`: until he looks in
    int clears = obj_couchwriter::nobody;
    draw::Point bubble{100, 368};
    bool goes_to_spring = false;  // he leaves early when the spring is shown, because he is there
    // Built together with the object, while callers fill in remark, delay and the rest after
    // make() has returned. So look_in() reads them from the object as it goes and takes no
    // arguments.
    Sequence visit = look_in();

    void step() override {
        visit.step();
        // Destroying him is also the signal feel_sorry() waits for before the friends speak.
        if (visit.over()) destroy();
    }

private:
    static constexpr double hidden_y = 480, visible_y = 406;
    bool is_at_spring() const {
        // obj_b1spring is only declared above, so its active is read through obj_board_parent.
        // Without goes_to_spring the answer is false.
        const auto spring = Ref<>(the<obj_b1spring>()).as<obj_board_parent>();
        return goes_to_spring && spring && spring->active;
    }
    Sequence look_in() {
        co_await frames(delay);
        const Ref<obj_marker> him = scr_marker(62, hidden_y, spr_dizura_ut);
        him->xscale = him->yscale = 2;
        him->depth = layer::standing_at(499);
        scr_lerpvar(him, &Instance::y, hidden_y, visible_y, 8, ease::back);
        // Counted from the start of the rise, which runs meanwhile: of 75 frames the first 8 are
        // spent coming up.
        co_await frames(frames_until_speech);
        // An empty remark gives a silent visit. leave_cactus() uses this to hush him when he is
        // already on his way.
        if (!remark.empty()) scr_couchtalk(remark, "dizura", clears, 90, bubble.x, bubble.y);
        // frames_until_exit counts from the rise as well, so the loop starts at the frames already
        // spent: with 75 and 180 he stays 105 frames after speaking, or less if the spring is
        // shown.
        for (int now = frames_until_speech; now < frames_until_exit && !is_at_spring(); now++) co_await frames(1);
        if (is_at_spring()) scr_couchclear("dizura");
        scr_lerpvar(him, &Instance::y, visible_y, hidden_y, sink_frames, ease::back, ease::in);
        // The marker has to outlast the sinking, so it is destroyed after the same number of
        // frames.
        co_await frames(sink_frames);
        him->destroy();
    }
};
Ref<obj_dizura_looks_in> dizura_looks_in(const Text& remark) {
    const Ref<obj_dizura_looks_in> him = make<obj_dizura_looks_in>();
    him->remark = remark();
    return him;
}

void be_gone_in_smoke(std::vector<Ref<obj_board_grabbleObject>>& pots) {
    // Pots that are already gone leave empty references in the list, and these are skipped.
    for (const Ref<obj_board_grabbleObject>& pot : pots)
        if (pot) board_puff(pot->x, pot->y), pot->destroy();
    // An emptied list tells look_after_pots() that new pots may be put down. The grid is reset
    // last, when the pots are gone from the board.
    pots.clear();
    scr_board_gridreset();
}
// The number of pots comes from the array: two by the switch, four before the exits. New pots are
// added to the list, so callers start with an empty one.
template <std::size_t n>
void put_pots(std::vector<Ref<obj_board_grabbleObject>>& pots, const draw::Point (&cells)[n]) {
    for (const draw::Point cell : cells) {
        pots.push_back(instance_create_board<obj_board_grabbleObject>(cell.x, cell.y));
        pots.back()->active = true;
        board_puff(pots.back()->x, pots.back()->y);
    }
    scr_board_gridreset();
}

}  // namespace

struct obj_board_dizuracactus : Object<obj_board_dizuracactus, obj_board_interactable_solid> {
    bool triggered = false;  // it was addressed while the ditch was dry
    // Set by each press, wet or dry. look_back() uses it up once Dizura is out.
    bool asked = false;
    FIELDS(triggered)

    obj_board_dizuracactus() {
        sprite = spr_board_dizuracactus;
        mask = {};
        xscale = yscale = 2;
        depth = layer::board_things;
    }
    void addressed() override {
        asked = true;
        const Ref<obj_board_dizuramoat> moat = the<obj_board_dizuramoat>();
        // Decided anew with each press, so a press over the wet ditch sets it to false. With no
        // ditch at all it counts as dry.
        triggered = !moat || moat->wither;
    }
    void draw() override { draw_self_board(*this); }
};

struct obj_b1dizura : Object<obj_b1dizura, obj_board_event> {
    // Counts the cries for help. Above 0 the friends take their places, and the pity scene and
    // Daroz's hint become possible.
    int talks = 0;
    // Set while a rescue is still going on, not at its end. Dizura is safely with the party when
    // his marker is gone as well.
    bool solved = false;
    FIELDS(talks, solved)

    void create() override {
        Parent::create();
        visible = true;
        depth = layer::out_of_the_screen;
        cactus = the<obj_board_dizuracactus>();
        if (cactus) seat_dizura();
    }

    void entered() override {
        moat = the<obj_board_dizuramoat>();
        // Some switch is taken first, then replaced by the one marked "dizura" if there is one.
        button = the<obj_board_switchtile>();
        for (obj_board_switchtile& it : each<obj_board_switchtile>())
            if (it.extflag == "dizura") button = it;
        places = {};
        are_placed = false;
        if (solved && !mentioned.his_hole && the<obj_board_inventory>()->dizura) {
            const Ref<obj_dizura_looks_in> him = dizura_looks_in(global::flag[flag_oasis_dry] == 1 || moat->wither ? mud_hole : watering_hole);
            // With these numbers he rises after 13 frames, speaks 16 frames later, stays another
            // 120 and takes 20 to sink, unless the spring calls him away sooner.
            him->delay = 13, him->frames_until_speech = 16, him->frames_until_exit = 136, him->sink_frames = 20;
            him->clears = obj_couchwriter::everybody;
            him->bubble = {96, 356};
            him->goes_to_spring = true;
            mentioned.his_hole = true;
        }
    }

    void shown() override {
        // Pots, places and pity come before the return below because they go on during a story.
        look_after_pots();
        places.step();
        // The counter stands last, so it moves only in frames where all the other conditions hold.
        // It passes 60 once and isn't set back, so the scene starts a single time.
        if (talks > 0 && pots == no_use && !solved && global::flag[flag_daroz_can_lift] != 1 && ++frames_helpless == 60) pity = feel_sorry();
        pity.step();
        if (!story.over()) return;
        hint_at_throwing();
        // The flag is touched only after the first talk. entered() clears it, so the friends go to
        // their cells once in each visit.
        if (talks > 0 && !std::exchange(are_placed, true)) places = take_places();
        if (solved) look_back();
        if (solved || global::interact != 0) return;
        const bool is_strong = global::flag[flag_daroz_can_lift] == 1;
        // The order matters: a press on the cactus over a dry ditch comes before another cry for
        // help, and a strong Daroz goes straight to the rescue even if she hasn't tried the pots.
        // The exchange uses up the press on the ditch, so one press gives one talk.
        if (cactus->triggered) story = leave_cactus();
        else if (std::exchange(moat->myinteract, interaction::off) || (talks == 0 && is_on_trigger(rova, "dizuracactus"))) story = cry_for_help();
        else if (button->pressed && is_strong) story = rescue();
        else if (button->pressed && pots == untried) story = wonder();
    }

    void left() override {
        story = {}, places = {}, pity = {};  // no talk goes on without the party
        // Otherwise the state would stay at daroz_wonders, where neither wonder() nor the pity
        // scene can start.
        if (pots == daroz_wonders) pots = no_use;
        be_gone_in_smoke(small_pots);
        be_gone_in_smoke(gate);
        // From here to carried, this puts back what a rescue changes in the two friends, at
        // whatever point it stopped.
        daroz->graballpots = false;
        duzazi->follow = true;
        duzazi->visible = daroz->visible = true;
        daroz->fun = 0;
        if (carried) carried->destroy();
        if (!dizura || !solved) return;  // a broken-off rescue begins again: he sits in the cactus
        // Reached when solved is set but join() hasn't yet destroyed the marker. It may hang in
        // mid-flight, so a new one is seated in the cactus.
        dizura->destroy();
        seat_dizura();
        solved = moat->is_still = false;
    }

    void draw() override {
        // The blink counter moves only when the sign is allowed at all. It shows for counts 0 to
        // 19 of every 30 and is hidden from 20 to 29.
        if (!active || solved || !cactus || !board_idle() || bw_ex() || global::interact != 0 || ++blink % 30 >= 20) return;
        draw::sprite(spr_board_dizuracactus_help, is_japanese(), scr_even(cactus->x + sign_at.x), scr_even(cactus->y + sign_at.y), {2, 2});
    }

private:
    Ref<obj_board_dizuracactus> cactus;
    Ref<obj_board_dizuramoat> moat;
    Ref<obj_board_switchtile> button;
    Ref<obj_board_marker> dizura, carried;
    std::vector<Ref<obj_board_grabbleObject>> small_pots, gate;  // by the switch; before the exits
    Sequence places, pity;
    enum { untried, daroz_wonders, no_use } pots = untried;  // Daroz's opinion of the pots by the switch
    struct {
        bool his_hole = false, button = false;
    } mentioned;              // each only once
    bool are_placed = false;  // the friends, in this visit
    // Starts as true so that a switch still held down from the rescue draws no remark; it must be
    // let go and pressed again.
    bool was_pressed = true;  // the switch, a frame ago
    int frames_helpless = 0, frames_strong = 0, frames_gate = 0, blink = 0;

    void seat_dizura() { dizura = scr_board_marker(cactus->x + in_cactus.x, cactus->y + in_cactus.y, spr_board_dizura_down, 0, cactus->depth - 10); }
    static bool is_japanese() { return global::lang == "ja"; }

    // Remarks on the cactus and the switch, which are of no use any more.
    void look_back() {
        // The exchange comes first, so a press made while a bubble is up is used up without an
        // answer.
        if (std::exchange(cactus->asked, false) && !exists<obj_couchwriter>())
            scr_couchtalk(Text{"It's empty, Rova. Dizura is OUT already!", "board1_cactus_empty"}(), "duzazi", obj_couchwriter::same_speaker, 100);
        if (button->pressed && !was_pressed && !std::exchange(mentioned.button, true))
            scr_couchtalk(Text{"That one's done. No more pots.", "board1_no_more_pots"}(), "daroz", obj_couchwriter::same_speaker, 100);
        was_pressed = button->pressed;
    }

    // Until Dizura is free, there are pots beside the switch while a piece stands on it.
    void look_after_pots() {
        // The list stays filled even when the pots themselves are broken, so new ones come only
        // after the switch has been let go and pressed again.
        if (button->pressed && small_pots.empty() && !solved) put_pots(small_pots, switch_pots);
        if (!button->pressed && !small_pots.empty()) be_gone_in_smoke(small_pots);
        // The time at the exits stands still during a story. The 240 frames begin when the rescue
        // has ended.
        if (gate.empty() || !story.over()) return;
        if (++frames_gate >= frames_until_exits_open) be_gone_in_smoke(gate);  // whatever Daroz has left of them
    }

    Sequence take_places() {
        duzazi->follow = false;
        co_await frames(4);
        scr_pathfind_to_point("daroz", darozs_cell.x, darozs_cell.y, facing::up);
        co_await frames(4);
        scr_pathfind_to_point("duzazi", duzazis_cell.x, duzazis_cell.y, facing::up);
    }

    // Takes the player but doesn't give control back: whoever calls this must free the player, or
    // go on to join(), which does.
    Sequence says(const Talk& talk, int side) {
        take_player();
        scr_boarddizura_voice();
        co_await bw_say(talk, side);
    }
    Sequence remark(int after, const Text& text) { return couch({{after, "daroz", text, 120}}); }
    Sequence pause(int length) {  // confirm or the menu button ends it early
        for (int now = 0; now < length; now++) {
            // Confirm counts from the second frame, so the press that ended one pause doesn't end
            // the next with it. The menu button counts while held, but from the seventh check:
            // pause(60) then lasts 6 frames, and pause(5) isn't shortened by it.
            if ((now > 0 && button1_p()) || (now > 5 && button3_h())) co_return;
            co_await frames(1);
        }
    }

    // Daroz's hint, once she is strong.
    void hint_at_throwing() {
        if (talks == 0 || solved || moat->wither || global::flag[flag_daroz_can_lift] != 1 || exists<obj_couchwriter>() || global::interact != 0) return;
        // The test for exactly 30 gives the hint once, as the count isn't set back between visits.
        if (++frames_strong == 30) scr_couchtalk(Text{"Hmm. Could I throw something...?", "board1_throw_something"}(), "daroz", obj_couchwriter::same_speaker);
    }

    // --- Without strength ---------------------------------------------------------------------------------------------------------

    Sequence cry_for_help() {
        // Raised before the talk, so a first talk that is broken off counts too and the next one
        // asks for a pot.
        const bool is_first = talks++ == 0;
        co_await says(is_first ? stuck : any_pot, box_at::bottom);
        free_player();
        if (is_first && global::flag[flag_daroz_can_lift] != 1) co_await remark(0, {"Is that Dizura?! We gotta save him!", "board1_its_dizura"});
    }

    Sequence wonder() {
        // Leaving untried at once keeps shown() from starting this again, and tells left() that
        // she was in the middle of it.
        pots = daroz_wonders;
        co_await walk("daroz", 2, 5, facing::left);
        co_await frames(10);
        co_await remark(0, {"Do these pots DO anything?", "board1_do_pots"});
        pots = no_use;  // from now on Dizura may look in: he doesn't talk over her
        while (button->pressed) co_await frames(1);
        scr_pathfind_to_point("daroz", darozs_cell.x, darozs_cell.y, facing::up);
    }

    Sequence feel_sorry() {
        const Ref<obj_dizura_looks_in> him = dizura_looks_in(cute_guy);
        while (him) co_await frames(1);
        co_await frames(15);
        scr_couchtalk(Text{"I fear there is nothing we can do for now...", "board1_nothing_for_now"}(), "duzazi", obj_couchwriter::same_speaker, 120);
        co_await frames(120);
        scr_couchtalk(Text{"Yeah. Sorry, cactus guy.", "board1_sorry_cactus_guy"}(), "daroz", obj_couchwriter::same_speaker, 90);
    }

    // --- With strength --------------------------------------------------------------------------------------------------------------

    Sequence rescue() {
        // Stops take_places() and keeps it from starting later, since both friends are sent to
        // their cells from here.
        are_placed = true;
        places = {};
        duzazi->follow = false;
        scr_pathfind_to_point("duzazi", duzazis_cell.x, duzazis_cell.y, facing::up);
        co_await walk("daroz", darozs_cell.x, darozs_cell.y, facing::up);
        while (duzazi->is_moving) co_await frames(1);
        // Nothing is marked as solved yet, so the next press on the switch begins the rescue
        // again.
        if (!button->pressed) co_return;  // the piece on the switch didn't wait for her
        put_pots(gate, exit_pots);
        frames_gate = 0;
        daroz->facing = facing::left;
        co_await frames(30);
        // From here on the sign, the pots by the switch and further stories are off. left() undoes
        // this if the party goes away too soon.
        solved = true;
        moat->is_still = true;  // Dizura is out, so nobody is left to talk to over it
        scr_couchtalk(Text{"Hmmmmm...", "board1_hmm"}(), "daroz", obj_couchwriter::same_speaker, 60);
        co_await pause(60);
        scr_couchtalk(Text{"I've got it!", "board1_got_it"}(), "daroz", obj_couchwriter::same_speaker, 80);
        co_await pause(30);
        co_await lift_duzazi();
        co_await throw_duzazi();
        co_await catch_dizura();
        co_await says(offer, box_at::top);
        co_await join();
        daroz->graballpots = true;
        duzazi->facing = facing::down;
        scr_pathfind_to_point("duzazi", 7, 5, facing::down);
    }

    void daroz_looks(Sprite picture) const {
        daroz->sprite = picture;
        daroz->frame = 0;
    }

    Sequence lift_duzazi() {
        co_await walk("daroz", duzazi->x - 28, duzazi->y, facing::right);
        // The real Duzazi is hidden and a marker plays his part until throw_duzazi() shows him
        // again. He keeps his old position meanwhile.
        duzazi->visible = false;
        // Stays at 1 as long as the scene sets her pictures by hand; catch_dizura() and left() set
        // it back to 0.
        daroz->fun = 1;
        daroz_looks(spr_board_daroz_walk_right_armsup);
        carried = scr_board_marker(daroz->x, daroz->y - board::cell, spr_board_duzazi_walk_down, 0.125, daroz->depth - 5);
        snd_play(snd_grab);
        global::flag[flag_friends_carried]++;
        scr_couchtalk(Text{"W-wait, you mean ME?!", "board1_you_mean_me"}(), "duzazi", obj_couchwriter::same_speaker, 70);
        co_await pause(40);
        daroz_looks(spr_board_daroz_walk_left_armsup);
        scr_lerpvar(daroz, &Instance::x, daroz->x, daroz->x - board::cell, 8);
        // Same distance and same 8 frames as Daroz, so he stays above her head.
        scr_lerpvar(carried, &Instance::x, carried->x, carried->x - board::cell, 8);
        co_await frames(8);
        daroz_looks(spr_board_daroz_walk_up_armsup);
    }

    Sequence throw_duzazi() {
        co_await pause(5);
        snd_play(snd_throw);
        daroz_looks(spr_board_daroz_walk_up);
        scr_jump_to_point_board(carried, carried->x, hits_at, 12, 10);
        co_await frames(10);
        snd_play(snd_impact);
        scr_shakeobj(cactus);
        // The throw can't take his last point: 5 becomes 4, but 1 stays 1.
        if (duzazi->myhealth > 1) duzazi->myhealth--;
        flash_health_bar(*duzazi);
        // Read once, so that the fall, the sound and the place where he gets up all agree.
        const bool is_dry = moat->wither;
        scr_jump_to_point_board(carried, is_dry ? in_ditch_x : carried->x, ditch, 12, 10);
        co_await frames(10);
        snd_play(is_dry ? snd_impact : snd_splash);
        carried->destroy();
        // After a dry fall he gets up where the marker landed. After a wet one he reappears 20
        // frames later at the place he was lifted from.
        if (is_dry) duzazi->x = in_ditch_x, duzazi->y = ditch;
        else co_await frames(20);
        duzazi->facing = is_dry ? facing::down : facing::left;
        duzazi->visible = true;
        duzazi->iframes = frames_safe;
        co_await frames(15);
        duzazi->facing = facing::left;
    }

    Sequence catch_dizura() {
        dizura->sprite = spr_board_dizura_spin;
        dizura->frame_speed = 0.5;
        dizura->depth = daroz->depth - 5;
        snd_play(snd_throw);
        scr_jump_to_point_board(dizura, daroz->x, daroz->y - board::cell, 12, 10);
        // As long as the jump itself, so the catch comes when he is above Daroz.
        co_await frames(10);
        snd_play(snd_grab);
        daroz_looks(spr_board_daroz_walk_up_armsup);
        dizura_stands(spr_board_dizura_down);
        co_await says(rescued, box_at::top);
        free_player();  // until Dizura has landed
        co_await frames(15);
        daroz_looks(spr_board_daroz_walk_left_armsup);
        dizura_stands(spr_board_dizura_left);
        const Ref<obj_board_marker> reticle = scr_board_marker(board_tilex(landing.x), board_tiley(landing.y), spr_board_throw_reticle);
        co_await frames(15);
        daroz->facing = facing::left;
        daroz->fun = 0;
        co_await fly_to_landing(12, 12);
        if (reticle) reticle->destroy();
        co_await frames(5);
    }

    void dizura_stands(Sprite picture) const {
        dizura->sprite = picture;
        dizura->frame = dizura->frame_speed = 0;
    }
    // The length is both the jump's duration and the wait. The jump call takes speed and length
    // the other way round.
    Sequence fly_to_landing(int length, double speed) {
        dizura->sprite = spr_board_dizura_spin;
        dizura->frame_speed = 0.5;
        snd_play(snd_throw);
        scr_jump_to_point_board(dizura, board_tilex(landing.x), board_tiley(landing.y), speed, length);
        co_await frames(length);
        scr_boarddizura_voice();
        dizura_stands(spr_board_dizura_right);
        scr_depth_board(dizura);
    }

    // --- With a dry ditch he only needs a push ------------------------------------------------------------------------------------------

    Sequence leave_cactus() {
        solved = true;
        pity = {};
        for (obj_dizura_looks_in& him : each<obj_dizura_looks_in>()) him.remark.clear();  // else he would ask the party to save him
        // shown() won't call leave_cactus() twice in one visit, but triggered isn't cleared: if
        // the escape is broken off, it starts again on return.
        be_gone_in_smoke(small_pots);
        take_player();
        snd_play(snd_impact);
        scr_shakeobj(cactus);
        scr_shakeobj(dizura);
        co_await frames(15);
        co_await says(drained, box_at::bottom);
        for (const Ref<obj_mainchara_board>& piece : {rova, daroz, duzazi}) piece->facing = facing::left;
        co_await fly_to_landing(20, 24);
        co_await frames(10);
        co_await says(offer, box_at::top);
        co_await join();
        rova->facing = daroz->facing = facing::down;
        // Here he follows again at once, while after a throw he stays behind until left().
        duzazi->follow = true;
        scr_board_caterpillar_interpolate_duzazi(this);
    }

    // --- Dizura joins the party ---------------------------------------------------------------------------------------------------------

    Sequence join() {
        const Ref<obj_board_inventory> bag = the<obj_board_inventory>();
        take_player();
        board_puff(dizura->x, dizura->y);
        snd_play(snd_jump, 1, 1.4);
        dizura->depth = layer::out_of_the_screen;
        dizura->sprite = spr_board_dizura_spin;
        scr_lerpvar(dizura, &Instance::frame_speed, 0.05, 0.25, 30);
        // The two axes ease differently, so he flies to his place in the inventory in a curve.
        scr_lerpvar(dizura, &Instance::x, dizura->x, bag->x + bag->dizuras_place.x, 45, ease::back, ease::in);
        scr_lerpvar(dizura, &Instance::y, dizura->y, bag->y + bag->dizuras_place.y, 45, ease::back);
        co_await frames(45);
        // No frame passes between this and bag->dizura, so left() finds him either still as a
        // marker or already in the inventory.
        dizura->destroy();
        cactus->asked = false;  // that press was meant for him
        bag->dizura = 1;
        snd_play(snd_board_start);
        co_await bw_say(got_him, box_at::top);
        free_player();
    }
};
