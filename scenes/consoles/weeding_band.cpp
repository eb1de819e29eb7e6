// The band signed for jazz, but has to pull weeds on a television. When the player has mown the lawn, it takes a break and plays.
#include "board/levels/island/lawnmower.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/solids.hpp"
#include "party/recruits.hpp"
#include "pictures/halls.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/vezuroror.hpp"
#include "rooms/backstage.hpp"
#include "scenes/consoles/console_room.hpp"
#include "scenes/office/office.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int players = 6;
// Seats run from left to right at 256 + 78 * i, so the sixth and last musician sits at 646.
constexpr double first_seat = 256, seat_gap = 78, seat_y = 282, desk_y = 308;
constexpr draw::Point on_screen{12, -90};  // offset of a figure on the television from its musician
constexpr double lawn_y = 224, first_weed = 288, last_weed = 736;
constexpr int phrases = 12, frames_a_phrase = 20, frames_of_rest = 45;

const Talk small_print = {"consoles_poppins",
                          {"* Those guys?^1 They signed with the host^1, to play JAZZ.", "* They never read the small print.^1 It says \"JAZZ^1, OR WEEDS\".",
                           "* Guess which one he likes better."}};
const Talk false_name = {"consoles_poppins_again", {"* Me?^1 I signed^1, too.^1 As somebody else."}};
const Says poppins{room_dw_b3bs_sadvezurorors, "poppins", [](Addressable&, int talked) -> Reply { return talked ? false_name : small_print; }};
const Says player{room_dw_b3bs_sadvezurorors, "sadshad", answer_with_a_note};

}  // namespace

// Each musician exists twice, as a body at a desk in the room and as a figure on the television,
// and the two change pictures together. One endless sequence, stepped once a frame, drives them
// all.
struct obj_weeding_band : Object<obj_weeding_band, obj_console_room> {
    void create() override {
        // Once the recruit check reports them lost, nobody is seated and the band stays empty. The
        // lawn still grows and can be mown.
        if (!scr_enemylostcheck("vezuroror"))
            for (int i = 0; i < players; i++) seat(i);
        evening = weed();
    }
    void step() override { evening.step(); }

private:
    struct Player {
        Ref<obj_npc_room> body;
        Ref<obj_board_marker> figure;
    };
    std::vector<Player> band;
    Sequence evening;

    void seat(int i) {
        const double x = first_seat + seat_gap * i;
        const Ref<obj_marker> desk = scr_dark_marker_depth(x - 2, desk_y, layer::standing_at(300), spr_ch3_dw_b3bs_console_pc);
        desk->frame = 1, desk->frame_speed = 0;
        scr_sizeexact(make<obj_solidblock>(x - 2, desk_y + 16), 96, 30);
        const Ref<obj_npc_room> body = make<obj_npc_room>(x, seat_y);
        body->extflag = "sadshad";
        band.push_back({body, scr_board_marker(x + on_screen.x, seat_y + on_screen.y, spr_dw_b3bs_sadvezurorors, i % 2 ? 0.05 : 0.06, layer::tv_glass + 50)});
        bend_down(band.back());
    }

    static void bend_down(const Player& it) {
        it.body->sprite = spr_shadowman_playgamesad;
        it.figure->sprite = spr_dw_b3bs_sadvezurorors;
        it.figure->frame_speed = 0.05;
    }
    static void look_up(const Player& it) {
        it.body->sprite = spr_shadowman_playgameSurprised;
        it.figure->sprite = spr_dw_b3bs_sadvezurorors_surprised;
        it.figure->frame_speed = 0;
    }

    // Never returns. Each round plants a row, waits until no weed is left anywhere in the room,
    // and lets the band look up, play and bend down again.
    Sequence weed() {
        for (;;) {
            // Both ends are included: with cells of 32 pixels, 288 to 736 gives 15 weeds.
            for (double x = first_weed; x <= last_weed; x += board::cell) make<obj_board_weedmow>(x, lawn_y);
            while (exists<obj_board_weedmow>()) co_await frames(1);
            for (const Player& it : band) look_up(it);
            co_await frames(frames_of_rest);
            // Without this test an empty band would still be heard, because play() sounds the
            // saxophones whether or not anybody holds one.
            if (!band.empty()) co_await play();
            // Also takes the saxophones away again, since play() leaves the bodies with that
            // picture.
            for (const Player& it : band) bend_down(it);
            co_await frames(frames_of_rest);
        }
    }

    // Only the bodies get saxophones. The figures on the television keep the surprised picture
    // from look_up().
    Sequence play() {
        constexpr double blue[] = {1, 1.19, 1.33, 1.41};
        const Sound saxophones[] = {snd_sax_1, snd_sax_2, snd_sax_3};
        for (const Player& it : band) it.body->sprite = spr_shadowman_sax_a;
        for (int phrase = 0; phrase < phrases; phrase++) {
            // Three recordings against four pitches repeat only after twelve phrases, so each
            // pairing is heard once. Phrase 5, for example, is the third recording at 1.19.
            snd_play(saxophones[phrase % 3], 0.8, blue[phrase % 4]);
            // Even phrases last 24 frames and odd ones 16. A pair still takes 40, and the whole
            // piece 240.
            co_await frames(phrase % 2 ? frames_a_phrase - 4 : frames_a_phrase + 4);  // it swings
        }
    }
};
