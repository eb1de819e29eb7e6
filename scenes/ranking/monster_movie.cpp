// EXTRA GAME: a giant monster movie, starring Daroz. From the second time on, it begins without the introduction.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/closets.hpp"
#include "flags/encore.hpp"
#include "flags/minigames.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/pullers.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/arena.hpp"
#include "pictures/host.hpp"
#include "scenes/cover.hpp"
#include "scenes/ranking/monster_lines.hpp"
#include "scenes/ranking/monster_rules.hpp"
#include "scenes/show/take_card.hpp"
#include "show/stage/laugh_track.hpp"
#include "show/stage/title_card.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/host.hpp"
#include "sounds/impacts.hpp"
#include "text/funnytext.hpp"
#include "text/glyphs.hpp"

// The fire burns from the start of the news until the screen is white; host_is_interrupted both
// makes and destroys it.
struct obj_dw_zidoduduru_fire;

using namespace monster;

namespace {

// The host starts beyond_view pixels right of the visible edge, so he can leap in. The other two
// are heights in the room: where he lands as the statue, and where Daroz hangs both at the
// beginning and when the game takes over.
constexpr double beyond_view = 200, statue_y = 270, daroz_y = 200;

}  // namespace

// The rope that Daroz hangs on in the movie, and her shadow. Rova and Duzazi stay above her: from the centre, the rope would end at the host's nose.
struct obj_movie_rope : Object<obj_movie_rope> {
    // Must be set straight after the rope is made, since step and draw both use it without a
    // check.
    Ref<> daroz;
    void step() override { the<obj_zidoduduru_rovaandduzazi>()->x = daroz->x + obj_zidoduduru_player::middle_x; }
    void draw() override {
        obj_zidoduduru_player::draw_rope(daroz->x, daroz->y);
        obj_zidoduduru_player::draw_shadow(daroz->x, daroz->y);
    }
};

struct obj_ch3_GSC05 : Object<obj_ch3_GSC05, obj_story_scene> {
    // Sound and party are dealt with on both ways in. Only the first visit reaches Parent::create
    // and so the story; later ones start the game at once and destroy this object.
    void create() override {
        snd_free_all();
        hide_party();
        if (global::flag[flag_arena_opened] == 1) return play_again();
        Parent::create();
    }

protected:
    // The white cover starts transparent and lies nearer than layer::cards, the host's depth, so
    // it can hide him as well while he is exchanged. The arena is opened here but not started: the
    // scene already needs the positions of its figures, and its pullers to hold the rope.
    void prepare() override {
        black = cover(colour::black, layer::bubbles + 100);
        white = cover(colour::white, layer::cards - 100, 0);
        curtain = cover(colour::black, layer::behind_everybody + 40);
        game = open_arena();
        game->pullers->visible = true;
    }
    // The parts build on each other. The first one sets host, darud and rope, the interruption
    // turns the host into the statue, and each part leaves Daroz and the host where the next one
    // expects them.
    void play() override {
        set_the_stage();
        host_welcomes();
        host_is_interrupted();
        daroz_is_revealed();
        host_names_daroz();
        host_thanks_daroz();
        host_explains_darozs_part();
        c_ask(ready_or_rules, {[this] { host_explains_rules(); }, [] {}});
        begin_movie();
    }
    // Setting the flag here makes the next visit skip the introduction.
    void over() override {
        hide_party();
        clear_holders();
        global::flag[flag_arena_opened] = 1;
    }

private:
    Ref<obj_zidoduduru_gamecontroller> game;
    Ref<obj_marker> black, white, curtain;
    Ref<obj_actor_darud> darud;
    Ref<obj_movie_rope> rope;
    // Exists only while the rules are explained. The lesson destroys itself, and an empty
    // reference is how the scene learns that it is over.
    Ref<obj_zidoduduru_tutorial> lesson;
    // The same figure as darud: this number selects him for the c_ commands, while darud gives
    // direct access to his fields.
    int host = 0;
    bool has_overheard = false;  // the party knows how the host talks in private, which changes some texts

    // Shared by the introduction and the short way, so that both play the same kind of game and
    // carry over the losses so far. Starting it is left to the caller.
    static Ref<obj_zidoduduru_gamecontroller> open_arena() {
        const Ref<obj_zidoduduru_gamecontroller> arena = make<obj_zidoduduru_gamecontroller>(camerax(), cameray());
        arena->setup(obj_zidoduduru_gamecontroller::protect_statue);
        arena->loss_counter = static_cast<int>(global::flag[flag_arena_losses]);
        return arena;
    }
    void play_again() {
        mus_initloop("minigame_kart.ogg");
        const Ref<obj_zidoduduru_gamecontroller> arena = open_arena();
        arena->start();
        // Takes count from 1: after two losses, the card shows take 3.
        make<obj_gameover_retry>()->take = 1 + arena->loss_counter;
        destroy();
    }

    // --- The parts, in order ----------------------------------------------------------------------------------------------------------

    void set_the_stage() {
        has_overheard = global::flag[flag_host_overheard] > 0;
        make<obj_laugh_track>();
        host = add_host(cast, camerax() + camerawidth() + beyond_view, cameray() + 420);
        darud = the<obj_actor_darud>();
        // The arena's pullers show these two already, so their actors would be doubles. Either
        // reference may be empty.
        for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.duzazi_actor})
            if (actor) actor->visible = false;
        // The depth follows from her feet, not from her upper edge. The rope gets one more, which
        // puts it just behind her.
        const double darozs_depth = game->depth_at(daroz_y + obj_zidoduduru_player::feet);
        rope = make<obj_movie_rope>();
        rope->daroz = cast.daroz_actor;
        rope->depth = darozs_depth + 1;
        c_sel(cast.daroz);
        c_autowalk(false);
        c_autodepth(false);
        c_depth(darozs_depth);
        c_sprite(has_overheard ? spr_zidoduduru_daroz_idle : spr_zidoduduru_daroz_laugh);
        c_imagespeed(0.125);
        c_setxy(game->daroz->x, daroz_y);
        c_sel(host);
        c_autodepth(false);
        c_depth(layer::cards);
        c_wait(30);
    }
    // Returns only after the move has had its full time, and leaves the host selected. A move of
    // another figure begun just before it runs alongside.
    void slide(double to_x, int frames, double curve = ease::quad) const {
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, to_x, frames, curve, ease::out);
        c_wait(frames);
    }
    // The host stands where the game's own statue is, so that the exchange at the end doesn't
    // show.
    double middle() const { return game->statue->x; }

    void host_welcomes() {
        c_script([] { scr_funnytext_init(challenge, 0, -20, scr_loc_get_sprite("spr_funnytext_physical_challenge")); });
        c_host(stance::cheering);
        c_soundplay(snd_host_leap);
        slide(camerax() + 320, 12);
        c_msgside("top");
        c_say(extra_game);
        c_soundplay(snd_countdown);
        c_host(stance::at_rest, spr_darud_listening);
        c_say(interrupted);
    }

    void host_is_interrupted() {
        c_script([] {
            scr_funnytext_init(flames, 0, 0, scr_loc_get_sprite("spr_funnytext_flames"));
            make<obj_dw_zidoduduru_fire>();
        });
        c_mus_initloop("creepychase.ogg");
        c_host(stance::grasping);
        c_wait(30);
        c_say_on(news);
        // c_say_on lets the scene run on during the text, so the fright can come with the third
        // message. c_wait_talk then waits for the rest.
        c_wait_box(news.message(3));
        c_host(stance::at_rest, spr_darud_frightened);
        c_sel(host);
        c_shakeobj();
        c_mus_free_all();
        c_wait_talk();
        c_script([] {
            global::currentsong[0] = snd_init("neo_clip.ogg");
            global::currentsong[1] = mus_play(global::currentsong[0]);
            snd_pitch(global::currentsong[1], 0.667);
        });
        // White is complete after 80 of the 120 frames, so the exchange below happens unseen.
        c_var_lerp_to_instance(white, &Instance::alpha, 1, 80);
        c_wait(120);
        c_script([this] {  // from here on the host is the statue
            destroy_all<obj_dw_zidoduduru_fire>();
            darud->golden_mode = true;
            darud->preset = stance::at_rest;
            darud->sprite = spr_darud_point_up;
            darud->x = middle();
            darud->y = -300;
            darud->depth = game->depth_at(statue_y);
        });
        c_wait(30);
        // Black goes together with white, or it would show up behind it. The curtain stays until
        // Daroz has had her first line.
        for (const Ref<obj_marker>& it : {white, black}) c_var_lerp_to_instance(it, &Instance::alpha, 0, 5);
        c_wait(40);
    }

    void daroz_is_revealed() {
        c_msgside("bottom");
        c_say(has_overheard ? says_nothing : taunts);
        c_var_lerp_to_instance(curtain, &Instance::alpha, 0, 30);
        c_wait(60);
        c_soundplay(snd_host_leap);
        c_sel(cast.daroz);
        c_var_lerp_to<Instance>(&Instance::x, game->daroz->x - 200, 30, ease::back, ease::inout);
        c_var_lerp_to<Instance>(&Instance::y, 140, 30);
        c_wait(60);
        c_sel(host);
        // The start is given because the host waits at -300: he falls from -80 to 270 in 16
        // frames, with the impact halfway through.
        c_var_lerp<Instance>(&Instance::y, -80, statue_y, 16, ease::bounce, ease::out);
        c_wait(8);
        c_soundplay(snd_impact);
        c_shake();
        c_wait(8);
        if (!has_overheard) {
            c_sel(cast.daroz);
            c_sprite(spr_zidoduduru_daroz_shocked);
        }
        c_host(stance::pointing_up);
        c_mus_volume(0, 30);  // the clip's music, if the player was quick
        // As long as the fade, so the new music begins after the clip has died away.
        c_wait(30);
        c_mus_initloop("ch3_tvtime.ogg");
    }

    void host_names_daroz() {
        c_script([] {
            scr_funnytext_init(name, 0, 0, scr_loc_get_sprite("spr_funnytext_zidoduduru"));
            // Needed only by marathon in the next part, but it has to be ready before that text
            // starts.
            scr_funnytext_init(special, 0, 0, scr_loc_get_sprite("spr_funnytext_special"));
        });
        c_say(movie);
        c_sel(cast.daroz);
        c_sprite(spr_zidoduduru_daroz_idle);
        c_say(has_overheard ? call_me : costume);
        c_host(stance::cheering);
        c_say(star);
    }

    void host_thanks_daroz() {
        c_host(stance::laughing);
        c_sel(cast.daroz);
        c_sprite(spr_zidoduduru_daroz_laugh);
        c_wait(15);
        c_say_on(marathon);
        c_wait_box(marathon.message(2));
        c_host(stance::leaning, spr_darud_pose);
        c_wait_box(marathon.message(3));
        c_host(stance::trembling, spr_darud_point_at_screen);
        c_wait_talk();
        c_sel(cast.daroz);
        // Runs during the host's slide of the same 15 frames, so both make their move to the left
        // together.
        c_var_lerp_to<Instance>(&Instance::x, game->daroz->x - 240, 15, ease::back, ease::inout);
        slide(middle() - 100, 15);
        c_host(stance::at_rest, spr_darud_whisper);
        c_say(window);
        c_sel(cast.daroz);
        c_sprite(spr_zidoduduru_daroz_idle);
        c_var_lerp_to<Instance>(&Instance::x, game->daroz->x - 200, 30);
        c_wait(45);
    }

    void host_explains_darozs_part() {
        c_say_on(beat_you_up);
        c_wait_box(beat_you_up.message(2));
        c_host(stance::at_rest, spr_darud_frightened);
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, middle() + 80, 15, ease::quad, ease::out);
        c_wait_box(beat_you_up.message(3));
        c_host(stance::leaning_both_ways, spr_darud_pose);
        c_wait_box(beat_you_up.message(4));
        c_host(stance::trembling, spr_darud_pleading);
        c_wait_talk();
        if (has_overheard) c_say(make_the_most);
        c_host(stance::pointing_up);
        // Brings him back from 80 pixels right of the middle, where the rules and the start of the
        // movie expect him.
        slide(middle(), 15);
    }

    void host_explains_rules() {
        c_script([this] {
            lesson = make<obj_zidoduduru_tutorial>();
            lesson->depth = layer::before_the_room;
        });
        for (const Rule& rule : rules) {
            // The figures and the text take turns: the text waits for its step, and once it has
            // been read, advance lets the figures go on. The lesson clears advance before it
            // raises con to the step of the next rule, so no answer gets lost.
            c_wait_until([this, &rule] { return !lesson || lesson->con >= rule.step; });
            c_say(rule.words, {scr_get_input_name(button::confirm)});
            c_script([this] {
                if (lesson) lesson->advance = true;
            });
        }
        // The last answer only sends the figures away; they and the background need time to leave
        // before the movie can begin.
        c_wait_until([this] { return !lesson; });
    }

    void begin_movie() {
        c_host(stance::at_rest, spr_darud_point_at_screen);
        c_say(places);
        c_mus_free_all();
        c_host(stance::pointing_up);
        c_wait(30);
        c_title_card();
        c_sel(cast.daroz);
        c_var_lerp_to<Instance>(&Instance::x, game->daroz->x - 100, 30, ease::back, ease::inout);
        c_var_lerp_to<Instance>(&Instance::y, daroz_y, 30);
        // One frame more than the moves take, so she has arrived when her position is copied.
        c_wait(31);
        c_mus_initloop("minigame_kart.ogg");
        c_script([this] {  // the game's figures replace the actors
            // She is 100 pixels left of her place in the game, so the game's figure is put there
            // first and nobody sees a jump.
            setxy(game->daroz, cast.daroz_actor->x, daroz_y);
            game->start();
            // Its step sets the x of the pullers in every frame. If it stayed, it would tie them
            // to the hidden actor during the game.
            rope->destroy();
            cast.daroz_actor->visible = false;
            darud->destroy();
        });
        c_wait(30);
        c_terminatekillactors();
    }
};
