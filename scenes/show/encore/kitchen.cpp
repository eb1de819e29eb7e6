// The encore's kitchen: the host remembers better times, and forgets the instructions.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"
#include "minigames/chef/lone_cook.hpp"
#include "minigames/chef/screen.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/kitchen_pipes.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "show/stage/capsule.hpp"
#include "show/stage/screen_wipe.hpp"
#include "sounds/host.hpp"
#include "text/dialoguer.hpp"

namespace {

// The scene waits for some messages by their number, counted from 1, to change the host's pose. A
// line added to or taken from cartoons, college or pipes shifts those changes.
const Talk your_brother = {
    "encore_kitchen_brother",
    {{"darud", "* Ahhh..^1. Rova^1, remember when your brother was here?"}, {"darud", "* You used to spend so^1, so^1, much time with him."}}};
const Talk with_me = {"encore_kitchen_with_me", {{"darud", "* With me."}}};
const Talk cartoons = {"encore_kitchen_cartoons", {{"darud", "* Watching cartoons. Playing games."}, {"darud", "* Smiling. Laughing. Crying."}}};
const Talk why = {"encore_kitchen_why", {{"darud", "* Why?"}, {"darud", "* Why don't you two do that anymore...?"}}};
const Talk college = {"encore_kitchen_college",
                      {{"darud", "* What!? He went to COLLEGE?"},
                       {"darud", "* Well..^1. why'd he have to go do THAT!?"},
                       {"darud", "* You.^4 Can learn.^4 ANYTHING^1!^4 On TV^1!"},
                       {"darud", "* Ahahahah!!!"}}};
const Talk instructions = {"encore_kitchen_instructions", {{"darud", "* Yes. The instructions. Right. The INSTRUCTIONS!!!!"}}};
const Talk pipes = {"encore_kitchen_pipes",
                    {{"darud", "* They're coming out of the pipes."},
                     {"darud", "* They're crawling out of the pipes."},
                     {"darud", "* Where are they going...!?"},
                     {"darud", "* Hahaha..^1. I..^1. don't..^1. KNOW!!"}}};
const Talk he_laughs = {"encore_kitchen_laughs", {{"darud", "* Ahahahahahaha!!!"}}};

// host_beyond_view is a distance from the right edge, and host_y is added to cameray(). host_x is
// used as it stands, without the camera.
constexpr double host_beyond_view = 200, host_x = 433, host_y = 420;
constexpr double pipes_y = 380, arrows_y = 300;

}  // namespace

// Guests that come out of one pipe and walk into the other.
struct obj_encore_guests : Object<obj_encore_guests> {
    // Set by play_game() when the game is over. Nothing sets it back, so the guests then stay
    // where they are.
    bool stopped = false;

    // The four guests wait at the same spot, 45 pixels beyond the right edge; step() lets them go
    // one after another.
    void create() override {
        for (Ref<obj_marker>& guest : guests) {
            guest = scr_dark_marker_animated(camerax() + camerawidth() + 45, 430, spr_chefs_guest_walk, 0.1);
            guest->colour = colour::black;
            guest->depth = layer::standing_at(600);
        }
    }
    void step() override {
        constexpr int frames_between_guests = 90, hop_time = 30;  // frames
        constexpr double pace = 2, beyond_view = 45;
        timer++;
        for (int i = 0; i < static_cast<int>(guests.size()); i++) {
            obj_marker& guest = *guests[static_cast<std::size_t>(i)];
            if (stopped) guest.frame_speed = 0;
            // Guest i sets out once timer reaches 90 * i, so at 0, 90, 180 and 270. At 2 pixels a
            // frame this puts 180 pixels between neighbours.
            if (stopped || timer < frames_between_guests * i) continue;
            guest.x -= pace;
            // The jump back happens out of view, from 45 pixels beyond the left edge to 45 beyond
            // the right. In a view 640 wide, one crossing takes 730 / 2 = 365 frames.
            if (guest.x <= camerax() - beyond_view) guest.x = camerax() + camerawidth() + beyond_view;
            if (timer % hop_time != 0) continue;
            // Neighbours squat in turn. At timer 60, 60 / 30 % 2 is 0, so guest 0 becomes wide and
            // low; at 90 the result is 1, so guest 1 squats and guest 0 stands up again.
            const bool squat = timer / hop_time % 2 == i % 2;
            // Each change starts from the present scale and takes 10 of the 30 frames until the
            // next one.
            scr_lerpvar(guest, &Instance::xscale, guest.xscale, squat ? 2.4 : 2, 10, ease::elastic);
            scr_lerpvar(guest, &Instance::yscale, guest.yscale, squat ? 1.8 : 2, 10, ease::elastic);
        }
    }

private:
    int timer = 0;
    std::array<Ref<obj_marker>, 4> guests;
};

// Plays the kitchen scene through one coroutine, cook(), which step() drives frame by frame. It
// queues the host's cutscene, waits for its signal, runs the game and wipes back to the show.
// While con is negative, before the scene and after it, step() does nothing.
struct obj_room_chef_empty : Object<obj_room_chef_empty> {
    Con con = -1;  // 10: the scene and its game, 20: it is over
    Sequence story;
    // cook() begins the game only when this is 1 and game_active is true. The cutscene sets
    // game_active with the command just before c_waitcustom().
    int customcon = 0;
    bool game_active = false;
    FIELDS(con, customcon, game_active)

    void create() override {
        // The cover is made in any case. Before plot::locked_up the method stops after it: con
        // stays at -1, and step() does not touch story.
        blackall = cover(colour::black, layer::behind_all_boxes);
        if (global::plot < plot::locked_up) return;
        con = 0;
        story = cook();
    }

    void step() override {
        if (con < 0) return;
        // The sine is added to the height, not set as the height, so the arrows swing: with steps
        // of 0.2 a full swing takes 6.28 / 0.2, about 31 frames, and spans about 10 pixels.
        arrow_siner += 0.2;
        // The arrows are null until set_up() has made them, which is after the first frames of
        // step().
        for (const Ref<obj_marker>& it : arrow)
            if (it) it->y += std::sin(arrow_siner);
        story.step();
    }

private:
    Ref<obj_marker> blackall;
    std::array<Ref<obj_marker>, 2> pipe, arrow;
    Ref<obj_ch3_b4_chef_controller> game;
    Ref<obj_encore_guests> guests;
    Sound ambience;
    Cast cast;
    int host = 0;
    double arrow_siner = 0;

    Sequence cook() {
        con = 1;
        hold_player(*this);
        co_await frames(1);

        con = 10;
        // These three calls queue the whole cutscene and return without waiting for it; set_up()
        // also makes its objects at once. The loop after them then waits until the cutscene has
        // set game_active, customcon is 1 and d_ex() is false.
        set_up();
        host_remembers();
        host_explains();
        while (!game_active || customcon != 1 || d_ex()) co_await frames(1);
        begin_game();
        co_await play_game();

        con = 19;
        co_await frames(30);
        con = 20;
        while (d_ex()) co_await frames(1);
        leave();
    }

    // Leaves the actor selected, so commands queued after a call still apply to it, as c_autodepth
    // and c_depth do for Rova in set_up().
    static void stand(int who, double x, double y, Sprite sprite) {
        c_sel(who);
        c_autowalk(false);
        c_sprite(sprite);
        c_imagespeed(0);
        c_setxy(x, y);
    }

    void set_up() {
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        host = add_host(cast, camerax() + camerawidth() + host_beyond_view, cameray() + host_y);
        stand(cast.rova, 320, 280, spr_rova_chef);
        c_autodepth(false);
        c_depth(layer::standing_at(500));
        // A negative slot means that this partner is not in the cast, and then the ball is left
        // out as well. Rova has no such test and must be there.
        if (cast.daroz >= 0) {
            stand(cast.daroz, 121, 152, spr_daroz_trapped_sulk);  // her ball stands on her stool
            capsule_for(cast.daroz_actor, obj_ch3_GSC07_gacha::daroz, layer::standing_at(300))->set_pos(121, 198);
        }
        if (cast.duzazi >= 0) {
            stand(cast.duzazi, 519, 156, spr_duzazi_trapped);
            const Ref<obj_ch3_GSC07_gacha> ball = capsule_for(cast.duzazi_actor, obj_ch3_GSC07_gacha::duzazi, layer::standing_at(290));
            ball->set_pos(519, 198);
            ball->ball_angle = 0;  // he sits upright
        }
        // Needed because the last one selected is Rova or a partner, depending on who is in the
        // cast.
        c_sel(host);
        c_autodepth(false);
        c_depth(layer::standing_at(600));
        c_script([this] {  // from here on it only dims the background
            // 400 lies between the partners' balls, at 300 and 290, and Rova, the host and the
            // pipes, at 500 to 700. The balls are dimmed with the background, the others are not.
            blackall->depth = layer::standing_at(400);
            blackall->alpha = 0.5;
        });
        // Side 0 is left and side 1 right, where the negative scale mirrors the pipe. The pipes
        // start 80 pixels out of view and the arrows transparent; host_explains() brings in both.
        for (const std::size_t side : {0, 1}) {
            pipe[side] = scr_dark_marker(side ? camerax() + camerawidth() + 80 : camerax() - 80, pipes_y, spr_kitchen_pipe);
            pipe[side]->xscale = side ? -2 : 2;
            pipe[side]->depth = layer::standing_at(700);
            arrow[side] = scr_dark_marker(side ? 574 : 14, arrows_y, spr_kitchen_arrow);
            arrow[side]->xscale = arrow[side]->yscale = 4;
            arrow[side]->colour = colour::yellow;
            arrow[side]->alpha = 0;
            arrow[side]->depth = layer::standing_at(700);
        }
    }

    // Only starts the movement; a caller that needs him in place must add a c_wait(). to_x is a
    // place in the room, so slide_off() adds the camera itself.
    void slide(double to_x, int frames) const {
        c_soundplay(snd_host_leap);
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, to_x, frames, ease::cubic, ease::out);
    }
    void slide_off(int frames) const { slide(camerax() + camerawidth() + host_beyond_view, frames); }

    // --- Words --------------------------------------------------------------------------------------------------------------------------

    void host_remembers() {
        c_msgside("top");
        c_wait(60);
        c_darud_preset(stance::presenting);
        slide(host_x, 15);
        c_wait(30);
        c_say(your_brother);

        c_darud_preset(stance::at_rest);  // he comes closer to the camera
        c_darud_sprite(spr_darud_lonely);
        c_sel(host);
        // He arrives after 30 of the 60 frames waited below. Only then is he stretched, and in
        // width alone, while he says the next line.
        c_var_lerp_to<Instance>(&Instance::x, 390, 30, ease::quad, ease::out);
        c_var_lerp_to<Instance>(&Instance::y, 485, 30, ease::quad, ease::out);
        c_wait(60);
        c_var_lerp_to<Instance>(&Instance::xscale, 3.2, 7, ease::quad, ease::out);
        c_say(with_me);
        // Place and width return within 7 frames, inside the wait of 15, so the next pose starts
        // from his usual spot.
        c_var_lerp_to<Instance>(&Instance::x, host_x, 7, ease::quad, ease::out);
        c_var_lerp_to<Instance>(&Instance::y, cameray() + host_y, 7, ease::quad, ease::out);
        c_var_lerp_to<Instance>(&Instance::xscale, 2, 7, ease::quad, ease::out);
        c_wait(15);

        c_darud_sprite(spr_darud_pose);
        // c_say_on lets the queue go on during the text. c_wait_box then waits for one message and
        // c_wait_talk for the end, so the laugh starts with the second message and its animation
        // stops when the talk is over.
        c_say_on(cartoons);
        c_wait_box(cartoons.message(2));
        c_darud_sprite(spr_darud_laugh);
        c_sel(host);
        c_imagespeed(0.2);
        c_wait_talk();
        c_imagespeed(0);
        c_wait(30);
        c_darud_sprite(spr_darud_listening);
        c_darud_preset(stance::trembling);
        c_say(why);
        c_wait(15);

        c_darud_preset(stance::at_rest);
        c_darud_sprite(spr_darud_refused);
        c_sel(host);
        c_shakeobj();
        // The poses follow the messages: trembling at the second, pointing up at the third, frozen
        // in a laugh at the fourth. The waits must stay in rising order, because the text does not
        // go back.
        c_say_on(college);
        c_wait_box(college.message(2));
        c_host(stance::trembling, spr_darud_grasp);
        c_wait_box(college.message(3));
        c_host(stance::pointing_up);
        c_wait_box(college.message(4));
        c_host(stance::frozen, spr_darud_laugh);
        c_sel(host);
        c_imagespeed(0.4);
        c_wait_talk();
        // He is out of view after 15 frames. The rest of the 60 is an empty stage before
        // host_explains() brings him back.
        slide_off(15);
        c_wait(60);
    }

    void host_explains() {
        c_host(stance::leaning, spr_darud_pose);
        slide(host_x, 15);
        c_say(instructions);
        // scr_lerpvar starts at once when called, so it sits in a script to wait for its turn.
        // Pipes and arrows both take 30 frames, and he goes on after 15 of them.
        c_script([this] {
            for (const std::size_t side : {0, 1}) {
                scr_lerpvar(pipe[side], &Instance::x, pipe[side]->x, side ? 642 : 0, 30, ease::cubic);
                scr_lerpvar(arrow[side], &Instance::alpha, 0, 1, 30, ease::quad);
            }
        });
        c_wait(15);
        c_host(stance::pointing_wildly, spr_darud_pose);
        c_say_on(pipes);
        c_wait_box(pipes.message(3));
        c_host(stance::at_rest, spr_darud_grasp);
        c_wait_box(pipes.message(4));
        c_host(stance::frozen, spr_darud_laugh);
        c_sel(host);
        c_imagespeed(0.4);
        c_wait_talk();
        // The arrows fade in the same 30 frames in which he slides away, and his last text already
        // begins during them.
        c_script([this] {
            for (const Ref<obj_marker>& it : arrow) scr_lerpvar(it, &Instance::alpha, 1, 0, 30, ease::quad);
        });
        slide_off(30);
        c_say(he_laughs);
        // The signal for cook(). It is queued behind the last text, so the game cannot begin while
        // that is still to come.
        c_var_instance(this, &obj_room_chef_empty::game_active, true);
        c_waitcustom();
    }

    // --- The game ---------------------------------------------------------------------------------------------------------------------------

    void begin_game() {
        game_active = false;
        game = make<obj_ch3_b4_chef_controller>();
        // The game's Rova appears where the actor stands. The actor is hidden, not destroyed, as
        // it provides the position.
        make<obj_ch3_b4_chef_rova>(cast.rova_actor->x, cast.rova_actor->y);
        cast.rova_actor->visible = false;
        the<obj_dw_chef_screen_empty>()->start_countdown();
    }

    // The game's time begins after the countdown.
    Sequence play_game() {
        const Ref<obj_dw_chef_screen_empty> screen = the<obj_dw_chef_screen_empty>();
        while (screen->countdown) co_await frames(1);
        // Started here and freed in leave(), so a new way out of the game would have to pass
        // through there too.
        ambience = snd_init("alley_ambience.ogg");
        mus_loop(ambience);
        game->start_game();
        for (const Ref<obj_marker>& it : pipe) it->frame = 1;
        guests = make<obj_encore_guests>();
        // time counts frames, 30 to each unit of timer_max: if that were 40, the bar would show 1
        // - 300 / 1200 = 0.75 after 300 frames. gameover ends the loop, not the bar, and the bar
        // gets its last value before that test.
        for (int time = 1;; time++) {
            screen->set_progress(1 - time / (30.0 * obj_ch3_b4_chef_controller::timer_max));
            if (game->gameover) break;
            co_await frames(1);
        }
        guests->stopped = true;
    }

    void leave() {
        // From the next frame on step() returns at once, so nothing here moves or resumes during
        // the wipe.
        con = -1;
        snd_free(ambience);
        const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
        // Back in the encore, room_start() sets is_back, and that lets leave_for() go on.
        wipe->target_room = room_ch3_gameshowroom;
        wipe->start = true;
    }
};
