// After a failed concert the host rises from below the screen.
#include "flags/minigames.hpp"
#include "minigames/results.hpp"
#include "rooms/challenges.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {

// Plays the host's scene after a lost concert: it waits for the host, lets him rise, shows a text
// and sends him away when the text is closed. The entry at the end ties this scene and the victory
// to the concert's room.
const Talk first_time = {"concert_lost_first",
                         {{"darud", "* Beautiful!^1 I cried!^1 Then I looked at the lamps^1, and cried AGAIN!"},
                          {"darud", "* They're all DARK^1, contestants!"},
                          {"darud", "* But the tape is still running^1, so...^1 from the top!"}}};
const Talk again = {"concert_lost_again", {{"darud", "* Psst.^1 Hit the notes when they TOUCH the line."}, {"darud", "* And...^1 ACTION!"}}};

}  // namespace

struct obj_gameover_band : Object<obj_gameover_band, obj_gameover_scene> {
    enum { waits, host_rises, host_talks, over };
    int con = waits;
    FIELDS(con)

    void step() override {
        // Made by end in band_challenge.cpp; its darud must be set before the rise can begin.
        const Ref<obj_gameover_minigame> host = the<obj_gameover_minigame>();
        if (con == waits && host->darud) raise(*host);
        if (con == host_talks && !d_ex()) {
            con = over;
            host->leave();
        }
    }
    void alarm0() override {
        con = host_talks;
        // Sequence 1 gets the long text, and other values get the short hint.
        say(gameover_sequence == 1 ? first_time : again);
    }

private:
    void raise(obj_gameover_minigame& host) {
        constexpr int rise_time = 36;  // frames
        con = host_rises;
        host.darud_arrive = true;
        // alarm0 starts the talk when these 36 frames are over.
        alarm[0] = rise_time;
    }
};

// Declared here so that type_of can name it; band_victory.cpp defines it.
struct obj_victory_rhythm;
static const Minigame concert{{.room = room_dw_rhythm,
                               .failure = &type_of<obj_gameover_band>(),
                               .victory = &type_of<obj_victory_rhythm>(),
                               .losses = flag_band_losses,
                               .entrance = 4,
                               .stays_visible = true}};
