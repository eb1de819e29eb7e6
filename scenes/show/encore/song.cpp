// The encore's second challenge: Rova plays alone, and the song has one note.
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"
#include "minigames/band/band.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "rooms/show.hpp"
#include "scenes/cover.hpp"
#include "show/stage/capsule.hpp"
#include "show/stage/screen_wipe.hpp"
#include "sounds/host.hpp"
#include "text/dialoguer.hpp"
#include "text/writer.hpp"

namespace {
// The host enters from away_x and returns to it at the end; host_x is where he stops to speak.
constexpr double away_x = 840, host_x = 433, host_y = 386;
const Talk thats_right = {"encore_song_right", {{"darud", "* That's right^1! A MUSICAL CHALLENGE^1! And this time^1, it's..."}}};
const Talk oh_god = {"encore_song_coming", {{"darud", "* Oh God. Oh God^1, it's coming.^4^4%%"}}};
const Talk the_music = {"encore_song_music", {{"darud", "* The music is coming.^4^4%%"}}};
const Talk cant_stop = {"encore_song_cant_stop", {{"darud", "* I can't stop it...^4^4%%"}}};
}  // namespace

struct obj_room_rhythm_empty : Object<obj_room_rhythm_empty> {
    Con con = 0;  // 10: the scene and its song, 20: it is over
    // The cutscene raises game_start as a request, and step() turns it into game_active when the
    // song begins. shakey_text is raised and lowered by the cutscene around one text.
    bool game_start = false, game_active = false, shakey_text = false;
    FIELDS(con, game_start, game_active, shakey_text)

    void create() override { blackall = cover(colour::black, layer::behind_all_boxes); }

    // Resumes the coroutine first, then acts on the flags which the queued cutscene has set.
    void step() override {
        story.step();
        if (shakey_text)
            for (obj_writer& writer : each<obj_writer>()) writer.shake = 2, writer.rate = 2, writer.skippable = 0;
        // The request stays pending while d_ex() holds. Clearing it before start_song() means that
        // one request starts the song once.
        if (game_start && !d_ex()) {
            game_start = false;
            game_active = true;
            band->start_song();
        }
    }

private:
    // This member stands before band, cast and host, which are not yet initialised when sing() is
    // called. The coroutine may therefore touch them only after its first co_await.
    Sequence story = sing();

    Sequence sing() {
        con = 1;
        hold_player(*this);
        co_await frames(1);

        con = 10;
        // These three calls queue the cutscene and return without waiting. The loop after them is
        // what holds the coroutine until the song has started and the band reports it done.
        set_up();
        host_announces();
        host_is_afraid();
        while (!game_active || !band->song_done) co_await frames(1);

        con = 20;
        // With the song over, a text can still be open; the wipe is made only after d_ex() turns
        // false.
        game_active = false;
        while (d_ex()) co_await frames(1);
        con = -1;
        const Ref<obj_ch3_screen_wipe> wipe = make<obj_ch3_screen_wipe>();
        wipe->target_room = room_ch3_gameshowroom;
        wipe->start = true;
    }

    Ref<obj_marker> blackall;
    Ref<obj_rhythmgame> band;
    Cast cast;
    int host = 0;

    // Leaves this actor selected, so commands after the call still apply to it.
    static void stand(int who, double x, double y, Sprite sprite) {
        c_sel(who);
        c_autowalk(false);
        c_sprite(sprite);
        c_setxy(x, y);
    }

    void set_up() {
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        host = add_host(cast, camerax() + away_x, cameray() + host_y);
        // Rova is selected without a test, while the other two are placed only if their number in
        // the cast is not negative.
        c_sel(cast.rova);
        c_visible(false);
        if (cast.daroz >= 0) {
            stand(cast.daroz, 95, 260, spr_daroz_shock_r);
            const Ref<obj_ch3_GSC07_gacha> ball = capsule_for(cast.daroz_actor, obj_ch3_GSC07_gacha::daroz, layer::standing_at(400));
            ball->set_pos(95, 306);
            ball->hangs = true;
        }
        if (cast.duzazi >= 0) {
            stand(cast.duzazi, 487, 262, spr_duzazi_shocked_left);
            const Ref<obj_ch3_GSC07_gacha> ball = capsule_for(cast.duzazi_actor, obj_ch3_GSC07_gacha::duzazi, layer::standing_at(390));
            // The ball hangs 10 pixels right of and 44 below the actor's own position (487, 262).
            ball->set_pos(497, 306);
            ball->ball_angle = 0;  // he sits upright
            ball->hangs = true;
        }
        // Applies to whoever was selected last: Duzazi if he is in the cast, otherwise Daroz,
        // otherwise Rova.
        c_imagespeed(0.1);
        band = make<obj_rhythmgame>(camerax(), cameray());
        // Skipped if the new game already has darud_boss set, so the encore is not prepared on top
        // of it.
        if (!band->darud_boss) {
            band->prepare_encore();
            band->show_chart = 1;
        }
    }

    void host_announces() {
        c_wait(1);
        // Until now the black cover has hidden the placing of actors, capsules and band; the
        // one-frame wait before lets that finish.
        c_var_instance(blackall, &Instance::alpha, 0);
        c_wait(15);
        c_host(stance::cheering);
        c_soundplay(snd_host_leap);
        c_sel(host);
        // The slide takes 15 of the 30 frames waited for, so he stands still for 15 before he
        // speaks.
        c_var_lerp_to<Instance>(&Instance::x, host_x, 15, ease::quad, ease::out);
        c_wait(30);
        c_msgside("top");
        c_say(thats_right);
        c_wait(30);
        // Only a request: step() starts the song once no text is open.
        c_var_instance(this, &obj_room_rhythm_empty::game_start, true);
    }

    // Continues the same queue as host_announces(), so these texts come after the song has been
    // asked for and run alongside it.
    void host_is_afraid() {
        c_wait(30);
        c_host(stance::listening);
        c_msgside("bottom");
        c_say(oh_god);
        c_host(stance::leaning, spr_darud_frightened);
        c_wait(8);
        c_say(the_music);
        // While this is on, step() sets shake, rate and skippable on every writer in each step, so
        // a writer made later is caught too. It is lowered again after the one text that needs it.
        c_var_instance(this, &obj_room_rhythm_empty::shakey_text, true);
        c_darud_preset(stance::shivering);
        c_wait(15);
        c_say(cant_stop);
        c_var_instance(this, &obj_room_rhythm_empty::shakey_text, false);
        c_sel(host);
        c_var_lerp_to<Instance>(&Instance::x, away_x, 20);
        c_waitcustom();
    }
};
