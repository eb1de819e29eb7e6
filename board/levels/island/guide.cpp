// Tips for the way through the island, and a prompt for the new camera's button.
#include "board/levels/guide.hpp"

#include "board/camera.hpp"
#include "board/enemies/chaser.hpp"
#include "board/enemies/gunner.hpp"
#include "board/game_room.hpp"
#include "board/levels/island/bombs.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/lovers_peak.hpp"
#include "board/levels/remarks.hpp"
#include "board/points.hpp"
#include "board/props/npc.hpp"
#include "board/props/raft.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "flags/board.hpp"
#include "show/bubbles.hpp"
#include "text/button_prompt.hpp"

// Chooses the one tip that suits the party's progress, and shows the prompt for the photo button.
// current_tip() tests the late stages of the journey before the early ones and leaves the details
// to the way_to methods, which return the address of a constant tip, or null for none. step()
// notes whether the raft was ever used and follows the camera's frame from photo to photo. What it
// notes there also ends the prompt, and while the prompt is still due, way_to_photo() holds back
// its later tips.
struct obj_board_photoblock;

namespace {

using Screen = BoardGuide::Screen;
// Column and row of a screen. Columns grow to the east and rows to the south: {3, 11} is the
// screen north of {3, 12}, and {2, 12} the one west of it.
constexpr Screen blocks{3, 12}, west_of_blocks{2, 12}, torn_flower{3, 11}, bridge{5, 12}, cactus_dunes{8, 12}, beach{8, 11}, below_peak{4, 10};
constexpr Screen podiums{10, 1}, where_camera_lies{10, 0};  // both behind the first door

using Tip = BoardGuide::Tip;
// current_tip() hands out addresses of these constants, so they have to stay at namespace scope; a
// tip built inside a method would be gone when the method returns.
constexpr Tip footprints = {"duzazi", {"The footprints on the beach went LEFT, Rova!", "guide_footprints"}},
              sea = {"duzazi", {"I can hear the SEA, Rova! It's NORTH of that cactus!", "guide_sea"}},
              path = {"duzazi", {"That sandy PATH leads out of the trees, Rova!", "guide_path"}},
              hole = {"daroz", {"I blew a HOLE in that wall by the bombs. Let's USE it.", "guide_hole"}},
              camera = {"duzazi", {"There's a CAMERA over that first door! Shall we look inside?", "guide_camera"}},
              shy_blocks = {"daroz", {"Those blocks in the WEST hate photos. So take one.", "guide_blocks"}},
              west = {"daroz", {"What's in the WEST? Take the camera along.", "guide_west"}, true},
              north = {"duzazi", {"What grows NORTH of those shy blocks? Let's look!", "guide_north"}},
              flower = {"duzazi", {"They spoke of a torn FLOWER... NORTH of the shy blocks?", "guide_flower"}},
              flower_itself = {"duzazi", {"That FLOWER, torn in half... Let's take its photo!", "guide_flower_itself"}},
              east = {"duzazi", {"We haven't been EAST yet! Daroz can build bridges!", "guide_east"}, true},
              further_east = {"duzazi", {"Let's go on in the EAST! Daroz can build bridges!", "guide_further_east"}, true},
              antlion = {"daroz", {"Something RED digs in the sand, WEST of those blocks. Get its photo.", "guide_antlion"}},
              cactus = {"daroz", {"That cactus by the beach likes you. Take ITS photo.", "guide_cactus"}},
              cactus_in_petals = {"daroz", {"That cactus in the petals likes you. Take ITS photo.", "guide_cactus_in_petals"}},
              shrine = {"duzazi", {"Three photos! Let's put them behind the first door!", "guide_shrine"}},
              raft = {"daroz", {"There's a raft. At the start. Jump ON it.", "guide_raft"}},
              sniffs = {.who = "duzazi", .text = somebody_sniffles, .is_news = true},
              raft_on_ice = {"duzazi", {"We left our RAFT on the ice, Rova! Far up north!", "guide_raft_on_ice"}},
              by_raft = {"duzazi", {"Let's take our RAFT, Rova! To Lover's Peak!", "guide_by_raft"}},
              upriver = {"duzazi", {"Up the river, Rova! LEFT of the CAMERA's door!", "guide_upriver"}, true},
              peaks_dock = {"duzazi", {"That dock by the PINK trees! Lover's Peak!", "guide_peaks_dock"}, true},
              peak = {"daroz", {"They went up there. Come on.", "guide_peak"}}, rainbow = {"daroz", {"Rainbow. That way. Up.", "guide_rainbow"}};

}  // namespace

struct obj_b2guide : Object<obj_b2guide, BoardGuide> {
    void step() override {
        Parent::step();
        if (!rova) return;
        // Stays true after the first time aboard, even when Rova gets off again. It changes the
        // tip from raft to sniffs.
        has_sailed = has_sailed || rova->boat;
        watch_camera();
    }
    void draw_screen() override {
        constexpr double right = 508, top = 284;  // the television's lower right corner
        if (!rova || !rova->camera || !rova->controlled || has_photographed || global::interact != 0 || !board_idle()) return;
        // When the first 300 frames are used up, the prompt comes back only along with the
        // b2cantlift trigger, and still only until the first photo.
        if (camera_is_new <= 0 && !is_trigger_shown("b2cantlift")) return;
        if (exists<obj_couchwriter>()) return;  // speech bubbles can be in the same corner
        // Comes after all the returns, so only frames on which the prompt is really drawn are
        // counted. The trigger can take the number below zero, which is why the tests ask for <= 0
        // and > 0.
        camera_is_new--;
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::state().align = draw::Align::right;
        draw_button_prompt(right, top, button::confirm, "", " : " + stringsetloc("Photo", "guide_photo"));
    }

private:
    int camera_is_new = 300;  // frames
    bool has_sailed = false, has_photographed = false, is_of_nothing = false, was_told = false;

    // Comments on the first photo of nothing at all, and on each one that has missed the cactus.
    void watch_camera() {
        // As long as the frame exists, this only notes what it has caught. The comment has to wait
        // until the frame is gone, and the two flags carry the result over to that step.
        if (const Ref<obj_board_playercamera> frame = the<obj_board_playercamera>()) {
            has_photographed = has_photographed || frame->picturetaken;
            is_of_nothing = frame->picturetaken && !frame->special;
            return;
        }
        // Whatever already speaks, pays out or matters more than a wasted photo: speech bubbles, a
        // POINTs display, a photographed enemy, or one of the triggers.
        const bool somebody_minds = exists<obj_couchwriter>() || exists<obj_board_pointsGetDisplay>() || has_hit_enemy() || is_trigger_shown("b2cantlift") ||
                                    is_trigger_shown("b2bosstrig") || bw_ex();
        // The exchange has to stand first: it clears the flag even if somebody minds. A comment
        // that doesn't fit is therefore dropped and doesn't turn up later, out of place.
        if (!std::exchange(is_of_nothing, false) || somebody_minds || exists<obj_board_boat>()) return;
        // The advice about the cactus comes after each miss on that screen until its photo is
        // there. It doesn't use up was_told, so the general comment can still come once elsewhere.
        if (here == cactus_dunes && !has_cactus()) remark(cactus_in_petals.who, cactus_in_petals.text, 110);
        else if (!std::exchange(was_told, true)) remark("daroz", {"Nice. A photo of nothing. Find something WEIRD.", "guide_nothing"}, 110);
    }

    static bool has_hit_enemy() {
        for (const obj_board_shadowgunner& it : each<obj_board_shadowgunner>())
            if (it.phototaken) return true;  // the POINTs for his photo come a moment later
        for (const obj_chaseenemy_board& it : each<obj_chaseenemy_board>())
            if (it.freeze > 1) return true;
        return false;
    }

    // The wood and the ice begin six screens north of the first one. This object is on the first screen, and moves with the board.
    static constexpr double to_the_wood = 6 * board::height;
    // This object scrolls with the board: for each screen the party goes north, it moves down by
    // one board height. After six screens it is 6 * board::height below where it began. Going east
    // moves it left, so the test of x leaves out the screens to the east.
    bool is_up_north() const { return x >= board_tilex(0) && y >= board_tiley(0) + to_the_wood; }
    // True on screens that are five or more north of the first one, and not west of it: before the stadium, and in most of the rooms behind doors.
    bool is_behind_rainbow() const { return x <= board_tilex(0) && y >= board_tiley(0) + 5 * board::height; }
    // Compares the raft with this object and not with the visible screen, so it asks where the
    // raft was left, not where the party is.
    bool is_raft_up_north() const {
        const Ref<obj_board_boat> it = the<obj_board_boat>();
        return it && !it->engaged && it->y < y - to_the_wood;
    }

    // The first match wins, so the order is the priority: a raft left in the north comes before
    // the rainbow, and both before the search for photos. The cliff object has to exist, as do the
    // bombs' object while Darud is away and the inventory while he is here, since they are used
    // without a test.
    const Tip* current_tip() const override {
        const Ref<obj_b2loverscliff> cliff = the<obj_b2loverscliff>();
        if (ice_is_known() && is_up_north()) return nullptr;  // no cheerful tips up there
        if (is_raft_up_north()) return &raft_on_ice;
        if (cliff->con == obj_b2loverscliff::has_bridge) return is_behind_rainbow() ? nullptr : &rainbow;
        if (cliff->ready) return &peak;
        if (!darudhere()) return the<obj_b2bombfun>()->visited ? &hole : squabble_is_over() ? way_to_beach() : nullptr;
        if (the<obj_board_inventory>()->skyfriendo == obj_board_inventory::carried) return way_to_peak();
        if (exists<obj_board_boat>()) return has_sailed ? &sniffs : &raft;
        return way_to_photo();
    }
    // Off the raft, the tip is to take it. Aboard, it is the way up the river until the screen
    // below the peak has been seen, and from then on the dock.
    const Tip* way_to_peak() const { return !rova->boat ? &by_raft : has_seen(below_peak) ? &peaks_dock : &upriver; }
    // True while the prompt has frames left and no photo has been taken. way_to_photo() then keeps
    // quiet, so that the player can try the button first.
    bool is_trying_camera() const { return camera_is_new > 0 && !has_photographed; }
    static bool has_cactus() { return global::flag[flag_photos + 2] != 0; }
    const Tip* way_to_beach() const {
        // The cactus comes before the way to the beach only if its photo can still be of use: with
        // the camera at hand and too few photos for the raft.
        const bool leaves_cactus = has_seen(cactus_dunes) && !has_cactus() && rova->camera && special_photos().size() < photos_for_raft;
        if (leaves_cactus) return has_seen(beach) ? &cactus : &cactus_in_petals;
        // Asks for the furthest screen first. Having seen the beach gives the footprints, only the
        // dunes the sea, and neither the path.
        return has_seen(beach) ? &footprints : has_seen(cactus_dunes) ? &sea : &path;
    }
    const Tip* way_to_flower() const {
        if (has_seen(torn_flower)) return &flower_itself;
        // The tip that quotes somebody is given only if that text has been read; otherwise the way
        // north is suggested without it.
        for (const obj_board_npc& somebody : each<obj_board_npc>())
            if (somebody.extflag == "b2photohint1" && somebody.read > 0) return &flower;
        return &north;
    }
    const Tip* way_to_photo() const {
        if (special_photos().size() >= photos_for_raft) return shrine_shines() ? &shrine : &raft;
        // No tip on the two screens behind the first door, where the party is already close to the
        // camera.
        if (!rova->camera) return here == podiums || here == where_camera_lies ? nullptr : &camera;
        if (is_trying_camera()) return nullptr;
        const bool was_behind_blocks = has_seen(west_of_blocks) || has_seen(torn_flower);  // the blocks come back, and there are others
        // The blocks are called "those" only if their screen has been seen; before that, the tip
        // just points west.
        if (exists<obj_board_photoblock>() && !was_behind_blocks) return has_seen(blocks) ? &shy_blocks : &west;
        // From here on, one missing photo after the other: the flower, the antlion, and then the
        // cactus or the east. A photo already taken passes on to the next test.
        if (global::flag[flag_photos + 0] == 0) return way_to_flower();
        if (global::flag[flag_antlion_photo] == 0) return &antlion;
        return squabble_is_over() ? &cactus : has_seen(bridge) ? &further_east : &east;
    }
};
