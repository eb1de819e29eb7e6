// After a defeat: the television has lost its picture, and asks whether to go on.
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/room_ids.hpp"
#include "save/chapter_file.hpp"
#include "save/heart_menu.hpp"
#include "save/neon.hpp"
#include "save/television.hpp"
#include "sounds/answers.hpp"
#include "sounds/tv.hpp"

struct obj_failure : Object<obj_failure> {
    int choice = 0;
    bool leaving = false;
    FIELDS(choice, leaving)

    void create() override {
        television = make<obj_television>();
        television->least_snow = 0.14;
        hum = snd_loop(snd_channel_static);
        snd_volume(hum, 0.12);
        song = snd_init("game_over.ogg");
        mus_loop(song);
        text = stringsetloc("The picture is gone.\nThe story isn't.", "failure_text");
    }

    void step() override {
        // Once a choice is made, choose() isn't asked again, so a second press can't start another
        // switch_off.
        if (leaving || !choose(choice, 2)) return;
        leaving = true;
        television->switch_off([this] { choice == 0 ? go_on() : back_to_title(); });
    }

    // The hum is a loop and doesn't end by itself, so it has to be stopped along with the song.
    void clean_up() override {
        snd_stop(hum);
        snd_free(song);
    }

    void draw() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::centre;
        draw::state().colour = neon::violet;
        draw::text(glass::middle, glass::top + 46, text);
        draw_choices({stringsetloc("Go on", "failure_go_on"), stringsetloc("Back to the title", "failure_title")}, choice, glass::middle, glass::top + 134);
    }

private:
    // Tries the load while this object still exists, so that a failure can be told on the same
    // screen. The error is added below the text, and clearing leaving lets the player choose
    // again.
    void go_on() {
        const std::string wrong = scr_tempload();
        if (wrong.empty()) {
            make<obj_persistentfadein>();
            return;
        }
        text = stringsetloc("There is no way back there.", "failure_no_save") + "\n" + wrong;
        // Puts the heart on the way to the title, since going on has just failed.
        choice = 1;
        leaving = false;
        television->switch_on();
        snd_play(snd_refuse);
    }

    void back_to_title() { world::go_to(title_screen.where()); }

    Ref<obj_television> television;
    Sound hum, song;
    std::string text;
};
