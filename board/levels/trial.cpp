// A board for trying boards out: remarks on the couch tell what there is to do, and the menu button switches to another piece.
#include "board/effects.hpp"
#include "board/props/block.hpp"
#include "board/props/dig_spot.hpp"
#include "board/props/npc.hpp"
#include "board/props/plates.hpp"
#include "board/props/tree_gate.hpp"
#include "board/screen_event.hpp"
#include "core/sounds.hpp"
#include "engine/placing.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {

// Holds the pieces of a practice board: a table of remarks by place, a shopkeeper's answer, a
// block puzzle and a digging scene. obj_trial looks up its extflag in the table on the first
// visit, and nothing_to_say checks maps against the same table, so a new place needs just a new
// row. The puzzle and the island wait in shown() for their condition, a pressed plate or Rova on
// the mark, and then start their story.
const struct {
    std::string_view place, who;
    Text text;
} remarks[] = {
    {"start", "daroz", {"Menu button's MINE. There's coins in that grass.", "trial_start"}},
    {"shop", "darud", {"Everything in here has a PRICE!#Even the CANDY!", "trial_shop_price"}},
    {"photo", "duzazi", {"I don't think that block likes being looked at.", "trial_photo"}},
    {"raft", "duzazi", {"A raft! May I stand in the middle, please?", "trial_raft"}},
    {"cactus", "darud", {"Who hugs the cactus goes on TV!#Briefly!", "trial_cactus"}},
    {"bridge", "daroz", {"A plank and some water. I see where this is going.", "trial_bridge"}},
    {"chaser", "duzazi", {"Rova, there is somebody with a hat behind you!", "trial_chaser"}},
};

const Talk price_list = {"trial_shop", {"A KEY IS 10 POINTS^1, A CANDY IS 5. LOOKING IS FREE^1, FOR NOW."}};
const BoardSays shopkeeper{"trial_shop", spr_board_npc_darud, [](obj_board_npc&) -> Reply { return price_list; }};

}  // namespace

struct obj_trial : Object<obj_trial, obj_board_event> {
    void entered() override {
        // Comes before the test of visit, so the pieces get it on later visits too and not just on
        // the first.
        for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.switchchar = true;
        if (visit > 1) return;
        // With the extflag "raft" the fourth row matches and Duzazi speaks. An extflag without a
        // row starts no story, which is the case that nothing_to_say reports.
        for (const auto& it : remarks)
            if (it.place == extflag) story = couch({{10, it.who, it.text, 100}});
    }
};
static const WrongInMaps<obj_trial> nothing_to_say{[](const obj_trial& it) -> std::string {
    const bool is_known = std::ranges::any_of(remarks, [&](const auto& one) { return one.place == it.extflag; });
    return is_known ? "" : fmt::format("nobody has a remark for '{}'", it.extflag);
}};

// A block on a plate opens the way.
struct obj_trial_puzzle : Object<obj_trial_puzzle, obj_board_event> {
    void create() override {
        Parent::create();
        // Shut from the start, because shown() takes is_shut() to mean that the puzzle is still
        // unsolved.
        trees.shut(*this, {{11, 3}, {11, 4}});
    }
    void shown() override {
        // exchange clears the request while reading it, so one reset begins anew once. active is
        // tested first, so a tile that isn't active keeps its request.
        for (obj_board_resettile& tile : each<obj_board_resettile>())
            if (tile.active && std::exchange(tile.reset, false)) begin_anew();
        // A plate stays pressed while the block lies on it. Opening the trees makes is_shut()
        // false, so the chime and the remark come once.
        for (obj_board_blocktrig& plate : each<obj_board_blocktrig>())
            if (plate.active && plate.pressed && trees.is_shut()) {
                trees.open();
                snd_play(snd_board_chime);
                story = couch({{10, "daroz", {"Huh. That was the whole puzzle?", "trial_puzzle"}}});
            }
    }

private:
    TreeGate trees;
    // Clears the blocks but leaves the trees alone, so a way that has been opened stays open after
    // a reset.
    void begin_anew() {
        for (obj_pushableblock_board& block : each<obj_pushableblock_board>()) {
            if (!block.active) continue;  // it lies on another screen
            board_puff(block.x, block.y);
            block.destroy();
        }
    }
};

// When Rova stands on the mark, the player steers Dizura until he has dug it up.
struct obj_trial_island : Object<obj_trial_island, obj_board_event> {
    void shown() override {
        // dizura is set for as long as the scene lasts, which keeps it from starting twice. After
        // send_away the Ref is empty again, and another mark can start it anew.
        if (!dizura && rova->controlled && touching<obj_board_treasuremarker>(*rova)) story = dig();
    }
    // If the screen is left in the middle of digging, the extra piece must go and Rova must get
    // control back, or the player would steer nobody.
    void left() override {
        if (dizura) send_away();
    }

private:
    Ref<obj_mainchara_board> dizura;

    void send_away() {
        // Has to be read before destroy(), while the piece still exists.
        if (dizura->controlled) rova->controlled = true;  // unless another piece was given control meanwhile
        dizura->destroy();
    }

    Sequence dig() {
        // Kept for the whole scene, since Rova walks off the mark. The wait below ends when the
        // mark is gone, that is, when it has been dug up.
        const Ref<obj_board_treasuremarker> mark = touching<obj_board_treasuremarker>(*rova);
        dizura = make<obj_mainchara_board>(mark->x, mark->y, [](obj_mainchara_board& it) { it.name = "dizura"; });
        board_puff(dizura->x, dizura->y);
        // Control leaves Rova before Dizura gets it, so the buttons don't steer both. The target
        // 4, 4 is small enough to be read as a cell, not as pixels.
        rova->controlled = false;
        scr_pathfind_to_point("rova", 4, 4, facing::right);
        dizura->controlled = true;
        const std::vector<Remark> cheers = {{5, "darud", {"L marks the spot! DIG, little card, DIG!", "trial_island"}, 80}};
        co_await couch(cheers);
        while (mark) co_await frames(1);
        co_await frames(15);
        board_puff(dizura->x, dizura->y);
        send_away();
    }
};
