// The preview room, with posters of what is on next. A Zezeruv sells a false S rank here.
#include "core/border.hpp"
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "cutscene/speak_up.hpp"
#include "cutscene/verbs.hpp"
#include "flags/board.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/temporary.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/scenery.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/borders.hpp"
#include "pictures/green_room.hpp"
#include "pictures/halls.hpp"
#include "pictures/heroes.hpp"
#include "pictures/people.hpp"
#include "pictures/studio.hpp"
#include "pictures/tv_world.hpp"
#include "pictures/zezeruv.hpp"
#include "rooms/studio.hpp"
#include "scenes/shut_doors.hpp"
#include "show/halls/snow.hpp"
#include "show/point_display.hpp"
#include "show/ranks.hpp"
#include "sounds/carrying.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

namespace {

constexpr double price = 1500;
constexpr draw::Point up_the_carpet{1127, 560}, to_the_green_room[] = {{1030, 256}, {780, 256}, {530, 256}, {280, 256}};  // places of arrows on the floor

bool is_second_board() { return ranked_board() == 1; }
// The flag that records a purchase for the board being ranked now. The result changes when
// ranked_board() does, so callers that test it and set it must mean the same board.
Flag false_rank() { return is_second_board() ? flag_false_rank_2 : flag_false_rank_1; }
// The ranks lie in consecutive flags, so board is an offset from flag_board_rank: 0 reads that
// flag itself, 1 the one after it.
int rank_of(int board) { return static_cast<int>(global::flag[flag_board_rank + board]); }  // board: 0 or 1

// True if the seller is there: the player has no S for this board, neither earned nor bought. After the second board, the player must have had one for
// the first.
bool sells_a_rank() {
    // The window is half open: the seller may appear from first_round_over on, and is gone as soon
    // as third_board is reached.
    if (global::plot < plot::first_round_over || global::plot >= plot::third_board) return false;
    // This looks at the current board alone. A rank bought for the first board leaves false_rank()
    // at 0 on the second, so he can sell again there.
    if (has_s_rank() || global::flag[false_rank()] != 0) return false;
    // On the first board the answer is true at this point. On the second, a player with no
    // purchase and a first rank below S gets false, while either of the two is enough for true.
    return !is_second_board() || global::flag[flag_false_rank_1] != 0 || rank_of(0) >= rank::S;
}

const Talk another_channel = {"preview_another_channel",
                              {{"daroz", '6', "* Dude.^1 Where'd the green room go?"},
                               {"duzazi", 'J', "* He changed the channel!^1 I think ours is one to the left."},
                               {"daroz", '2', "* C'mon.^1 That guy's got more buttons."}}};
const Talk way_home = {"preview_way_home",
                       {{"daroz", '1', "* Even the ropes quit."},
                        {"duzazi", 'd', "* The green room is to the left^1, and behind it the door that was taped."},
                        {"daroz", 'D', "* And then the snow.^1 C'mon."}}};
const Talk way_back = {"preview_way_back",
                       {{"duzazi", 'K', "* But we've just come from out there..."}, {"daroz", 'D', "* The green room^1, dude.^1 The door with the tape."}}};
const Talk counts = {"preview_counts", {"* ...1498^1, 1499^1, 1500.^1 And not one of them sticky.^1 Deal."}};
const Talk an_s = {"preview_an_s", {"* One S^1, coming up.^1 Don't look.^1 Artists hate that."}};
const Talk here_it_is = {
    "preview_here_it_is",
    {"* Here.^1 Still warm.^1 Wear it on your back^1, where nobody asks questions.", "* Good luck!^1 You never saw me!^1 I never saw an S!"}};

}  // namespace

// Sets up the room for the current state of the plot and runs the sale of the false rank. create()
// places people, props and walls once; step() then plays the arrival talk and watches con. The
// choice handler of the buys dialogue sets con to has_paid, step() turns that into running and
// starts the cutscene, and when the cutscene is over it goes back to idle and records the
// purchase.
struct obj_room_tvland_preview : Object<obj_room_tvland_preview> {
    // has_paid means that the points are taken but the scene has not begun; running lasts from the
    // start of the scene until step() finds the cutscene master gone.
    enum { idle = -1, has_paid = 10, running = 20 };
    Con con = idle;
    FIELDS(con)

    void create() override {
        // arrival holds one talk, so a later assignment below replaces this one.
        if (exists<obj_tvturnoff_reroriz>()) arrival = speak_up(*this, another_channel);  // the guard's sneeze has changed the channel
        if (global::plot == plot::alone_with_host && global::entrance == entrance_number("J") && !global::tempflag[temp::way_home_is_told]) {
            // Set before the talk has been played, so that coming back through the same door does
            // not start it again.
            global::tempflag[temp::way_home_is_told] = 1;
            arrival = speak_up(*this, way_home);
        }
        if (global::plot == plot::alone_with_host && global::entrance == entrance_number("A") && !global::tempflag[temp::open_door_is_told]) {
            global::tempflag[temp::open_door_is_told] = 1;
            arrival = speak_up(*this, way_back);
        }
        // This branch and set_up_after_show() divide the plot at encore_off. Each puts its own
        // figure at 820, 74, so the two must keep the same limit, or there would be two of them or
        // none.
        if (global::plot < plot::encore_off) {
            shut_doors(room_dw_teevie_dust, "preview_ropes");
            scr_sizeexact(make<obj_solidblock>(1076, 744), 128, 40);  // from the ropes to the door
            add_npc(820, 74, "vovazo", spr_npc_vovazo_talk);
        }
        add_npc(1084, 134, "vending", spr_dw_tvland_preview_vending);
        // The curtain is there before had_enough, zavuvo from then until encore_off, and neither
        // of them afterwards. The order of the tests matters, because the second relies on the
        // first having failed.
        if (global::plot < plot::had_enough) add_npc(50, 650, "curtain", spr_dw_teevie_preview_curtain)->normalanim = obj_npc_room::never;
        else if (global::plot < plot::encore_off) add_npc(92, 650, "zavuvo", spr_npc_zavuvo);
        // Made at every stage of the plot, and before the next line, because set_up_after_show()
        // changes the marker returned here.
        const Ref<obj_marker> friend_of_his = gambler(948, 134, "zezeruv");
        if (global::plot >= plot::encore_off) set_up_after_show(friend_of_his);
        if (global::plot == plot::alone_with_host) show_the_way();
        // Leaves zezeruv_cheater_marker unset. That is fine for the scene, which can start only
        // through the zezeruv_cheater tag placed below.
        if (!sells_a_rank()) return;
        // The tag decides the conversation. A rank of Z or lower leads to the refusal, which has
        // no choices and so no way to pay; a higher one leads to the offer. The scene later looks
        // for zezeruv_cheater by name to clear his place.
        zezeruv_cheater_marker = gambler(1100, 488, rank_of(ranked_board()) <= rank::Z ? "zezeruv_z_rank" : "zezeruv_cheater");
    }

    void step() override {
        arrival.step();
        // Payment happens inside a dialogue, so the scene waits until the text box is gone and the
        // player is free. Otherwise it would take hold of the player while the dialogue still had
        // them.
        if (con == has_paid && global::interact == 0 && !exists<obj_dialoguer>()) {
            // Changed before the scene is built, so that this block runs once for each payment.
            con = running;
            zezeruv_makes_s_rank();
        }
        // Passing this line means that the scene was started and its cutscene master has gone. In
        // the frame of the start, the new master makes step() return here.
        if (con != running || exists<obj_cutscene_master>()) return;
        con = idle;
        free_player(*this);
        global::facing = facing::down;
        // The points went at the moment of choice, but the purchase is recorded here. From now on
        // sells_a_rank() is false for this board, so the next create() places no seller, and the
        // vovazo dialogue switches to saw_it.
        global::flag[false_rank()] = 1;
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        rova->usprite = spr_rovau_dark_cool;
        rova->onebuffer = 5;
    }

private:
    // Set in create() when there is a sale to make, and used by the scene to move and animate the
    // seller.
    Ref<obj_marker> zezeruv_cheater_marker;
    // Kept as a member because the talk runs over many frames, one step() at a time.
    Sequence arrival;

    // From plot::encore_off on, the Vovazo is a stone, his Zezeruv friend shows his back, and the ropes are gone.
    static void set_up_after_show(Ref<obj_marker> friend_of_his) {
        add_npc(820, 74, "vovazo_stone", spr_npc_vovazo_stone);
        friend_of_his->sprite = spr_npc_zezeruv_back;
        // Zero speed holds him on image 0 of the new sprite; gambler() had set him moving at 0.2.
        friend_of_his->frame = friend_of_his->frame_speed = 0;
        // The ropes are found by their picture, so they must already exist as scenery when
        // create() runs, and a change of that sprite has to be made here too.
        for (obj_scenery& it : each<obj_scenery>())
            if (it.sprite == spr_preview_ropes) it.destroy();
        start_snowfall(layer::snow, true);
        if (const Ref<obj_border_controller> border = the<obj_border_controller>()) border->set_border(border_encore);
    }

    // Lays one turned arrow on the carpet and a row of four towards the green room. Called in the
    // alone_with_host state, where the arrival talks give the same directions in words.
    static void show_the_way() {
        // Returns the new arrow so that each caller can turn or mirror it; the picture and its
        // slow animation are shared.
        const auto put_arrow = [](const draw::Point& at) {
            const Ref<obj_marker> arrow = scr_dark_marker_depth(at.x, at.y, layer::flat - 1, spr_floor_arrow);
            arrow->frame_speed = 0.1;
            return arrow;
        };
        put_arrow(up_the_carpet)->angle = 90;
        // The negative scale mirrors the arrow, so it points the opposite way along the row, which
        // runs from x 1030 down to 280 in steps of 250.
        for (const draw::Point& it : to_the_green_room) put_arrow(it)->xscale = -2;
    }

    // Makes a Zezeruv that can be addressed from all sides.
    static Ref<obj_marker> gambler(double x, double y, const char* tag) {
        // One gambler is three separate objects: this marker is what is seen, the readable takes
        // the conversation, and the block stops the player. Moving the marker moves neither of the
        // others, so the scene has to remove them itself when he leaves.
        const Ref<obj_marker> it = scr_dark_marker(x, y, spr_npc_zezeruv);
        it->frame_speed = 0.2;
        scr_depth(it);
        const Ref<obj_readable_room1> place = make<obj_readable_room1>(x + 8, y + 58);  // from further above, the text box would hide him
        place->extflag = tag;
        place->xscale = 3, place->yscale = 3;
        // For the seller at 1100, 488 the block starts at 1100, 546 and measures 80 by 40. The
        // readable starts 8 further right at the same height, and this overlap is how the scene
        // finds the block through the readable.
        scr_sizeexact(make<obj_solidblock>(x, y + 58), 80, 40);
        return it;
    }

    // The party stands behind the seller, and has to come to his front.
    static void c_walk_around(const Cast& cast, const Instance& seller) {
        // For the seller at 1100, 488 this gives x 1030 to his left and y 574 below him.
        const double beside = seller.x - 70, before = seller.y + 86;
        // Two legs, sideways first and then down, so that nobody walks straight through him. Each
        // leg sets one coordinate and passes 0 for the other.
        for (const auto& [x, y] : {draw::Point{beside, 0}, {0, before}}) {
            for (const int slot : {cast.rova, cast.daroz, cast.duzazi}) {
                c_sel(slot);
                c_walkdirect(x, y, 10);
            }
            // As long as the walks above, so the second leg starts when the first has ended.
            c_wait(10);
        }
    }

    // Writes the whole scene as a list of cutscene commands and returns; the c_ calls play later,
    // in order, while step() waits. Plain assignments here take effect at once, so a change meant
    // for the middle of the scene must go through a c_ call. The player is held here and freed in
    // step().
    void zezeruv_makes_s_rank() {
        const Ref<obj_marker> he = zezeruv_cheater_marker;
        // Both heights are read now, before any movement, so each lerp below can name its exact
        // start and end: 488 and 478 for the seller placed by create().
        const double stands = he->y, ducks = stands - 10;
        hold_player(*this);
        global::facing = facing::down;
        scr_cutscene_make(this);
        const Cast cast = scr_maincharacters_actors();
        he->frame = he->frame_speed = 0;
        // With the seller at y 488, a party at y 400 is behind him and walks around first; one at
        // y 600 goes straight to its places.
        if (cast.rova_actor->y < he->y) c_walk_around(cast, *he);
        c_sel(cast.rova);
        c_walkdirect(1124, 574, 15);
        c_sel(cast.daroz);
        c_walkdirect(1171, 581, 15);
        c_sel(cast.duzazi);
        // The three walks last 15 frames each and start together, so waiting for the last one is
        // enough for all.
        c_walkdirect_wait(1077, 585, 15);
        c_all_look(cast, "u");
        c_msgside("top");
        c_say(counts);
        c_var_lerp_instance(he, &Instance::y, stands, ducks, 5);
        c_wait(5);
        c_sel(cast.rova);
        c_shakeobj();
        c_soundplay(snd_grab);
        c_soundplay(snd_coins);
        c_var_lerp_instance(he, &Instance::y, ducks, stands, 5);
        c_wait(30);
        c_say(an_s);
        c_var_lerp_instance(he, &Instance::y, stands, ducks, 5);
        c_var_instance(he, &Instance::sprite, spr_zezeruv_spin);
        c_var_instance(he, &Instance::frame_speed, 0.5);
        c_wait(15);
        c_soundplay(snd_drumroll);
        c_wait(60);
        // He gets his normal picture back, standing still, before he rises again.
        c_var_instance(he, &Instance::sprite, spr_npc_zezeruv);
        c_var_instance(he, &Instance::frame_speed, 0);
        c_var_lerp_instance(he, &Instance::y, ducks, stands, 10);
        c_wait(30);
        c_soundplay(snd_item);
        c_say(here_it_is);
        c_var_lerp_instance(he, &Instance::y, stands, ducks, 5);
        // One frame longer than the lerp above, so that it has finished with his y before the jump
        // takes over.
        c_wait(6);
        c_soundplay(snd_jump);
        // Runs in the middle of the scene, long after this function has returned, so he is
        // captured by value.
        c_script([he] {  // he jumps over the party and the ropes, and runs away
            scr_jump_to_point(he, 1101, 674, 60, 15);
            he->depth = layer::before_the_room;
            for (obj_readable_room1& it : each<obj_readable_room1>()) {
                if (it.extflag != "zezeruv_cheater") continue;
                // Must come before the readable is destroyed, since the wall is found by touching
                // it.
                if (const Ref<obj_solidblock> wall = touching<obj_solidblock>(it)) wall->destroy();  // the party can walk where he stood
                it.destroy();
            }
        });
        c_wait(5);
        c_all_look(cast, "d");
        c_wait(30);
        c_soundplay(snd_slide_start);
        // Starts 35 frames after the jump began, so that the two movements do not both set his y.
        // It takes him down to 1020.
        c_var_lerp_to_instance(he, &Instance::y, 1020, 30);
        c_wait(25);
        // The camera is released for the pan back to rova_actor, and fixed again after 20 frames,
        // the length of the pan.
        c_pannable(true);
        c_panobj(cast.rova_actor, 20);
        c_wait(20);
        c_pannable(false);
        c_party_back();
    }
};

namespace {

// --- What they say ----------------------------------------------------------------------------------------------------------------

const Talk ropes = {"preview_ropes", {"* (\"TV WORLD^1, COMING SOON\"^1, says a sign on the ropes.)", "* (The sign has been dusted^1, many times.)"}};
const Talk poster_1 = {"preview_poster_1", {"* (A poster.^1 \"THE PHYSICAL CHALLENGE 2:^1 MORE PHYSICAL\".)"}};
const Talk poster_2 = {"preview_poster_2", {"* (A poster.^1 \"LOVE^1, WEATHER AND OTHER DISASTERS\".)", "* (Somebody cried on it.^1 In a very small area.)"}};
const Talk poster_3 = {"preview_poster_3", {"* (A poster.^1 \"THIS SPACE COULD BE YOU\".)", {"duzazi", '5', "* I would rather it were not."}}};
const Talk trailer = {"preview_trailer", {"* (A trailer.^1 It shows the chase^1, the kiss and the sunset.)", {"daroz", '0', "* Cool.^1 Seen it."}}};
const Talk still_on = {"preview_trailer_later", {"* (The trailer is still on.)", "* (\"COMING SOON\"^1, it says.)"}};
// The plot is read each time the screen is addressed, so the text follows it without the object
// being replaced.
const Says big_screen{room_dw_teevie_preview, "trailer", [](Addressable&, int) -> Reply { return global::plot >= plot::encore_off ? still_on : trailer; }};
const Talk from_behind = {"preview_tv_1", {"* (A television.^1 It shows three people from behind^1, watching television.)"}};
const Talk from_the_front = {"preview_tv_2", {"* (This one shows three people from the front.)", "* (They wave back^1, a bit late.)"}};
const Talk cactus = {"preview_cactus", {"* (It's the original cactus.^1 It's suing the copies.)"}};
const Talk other_cactus = {"preview_cactus_other", {"* (It's the original cactus.^1 The other one says so^1, too.)"}};
const Talk judge = {"preview_cactus_judge", {"* (This cactus is the judge.)"}};

const Talk closest_pal = {
    "preview_vovazo",
    {"* See this Zezeruv beside me?^1 My closest pal.", "* He cheats.^1 I arrest cheaters.^1 We have lunch at one.", "* He's nice^1, though."}};
const Talk only_one = {"preview_vovazo_later", {"* He's the only one I trust.^1 I count my fingers after."}};
const Talk worried = {"preview_vovazo_worried", {"* They come from Card Castle^1, those gamblers.", "* What if he turns to stone?^1 He owes me a game."}};
const Talk saw_it = {"preview_vovazo_saw_it", {"* I saw what you bought.^1 Only a FOOL is tricked by that.^1 Congrats on your S!"}};
// A purchase on either board comes first and hides the other answers, even on the second board.
// Without one, the second board gives worried, and on the first the answer depends on whether he
// has been talked to before.
const Says vovazo{room_dw_teevie_preview, "vovazo", [](Addressable&, int talked) -> Reply {
                      if (global::flag[flag_false_rank_1] != 0 || global::flag[flag_false_rank_2] != 0) return saw_it;
                      if (is_second_board()) return worried;
                      return talked ? only_one : closest_pal;
                  }};
const Talk stone = {"preview_vovazo_stone", {"* (It's a statue.^1 One hand is still held out.)"}};
const Says statue{room_dw_teevie_preview, "vovazo_stone", stone};

const Talk plays_fair = {"preview_zezeruv", {"* I play fair now.^1 Since I met him^1, cheating feels like cheating.", "* It's terrible."}};
const Talk still_fair = {"preview_zezeruv_later", {"* I lost twelve games today.^1 He was so happy."}};
const Talk far_off = {
    "preview_zezeruv_far_off",
    {"* When this show is over^1, we'll go and see what's behind those ropes.", "* Just him and me^1, and one marked deck.^1 For old times' sake."}};
const Talk a_ticket = {"preview_zezeruv_ticket", {"* You wouldn't have a ticket to spare^1, would you?"}};
const Talk our_game = {"preview_zezeruv_our_game",
                       {"* We were in the middle of a game^1, him and me.", "* He held out his hand for a card^1, and turned to stone.",
                        "* He had the better cards^1, too.^1 I looked.^1 I can't help it."}};
const Talk his_turn = {"preview_zezeruv_his_turn", {"* It's still his turn.", "* I can wait."}};
// Tested from the latest stage back to the earliest, each with a first and a repeated answer. The
// order matters because is_second_board() does not look at the plot, and could otherwise win after
// encore_off.
const Says zezeruv{room_dw_teevie_preview, "zezeruv", [](Addressable&, int talked) -> Reply {
                       if (global::plot >= plot::encore_off) return talked ? his_turn : our_game;
                       if (is_second_board()) return talked ? a_ticket : far_off;
                       return talked ? still_fair : plays_fair;
                   }};

const Talk purple_cliffs = {"preview_curtain",
                            {"* Before the show^1, this was all purple cliffs.^1 Couch after couch.", "* Nothing but dust^1, and nobody around to sneeze."}};
const Talk his_light = {"preview_curtain_later",
                        {"* Nobody could see a thing^1, till the host switched himself on.", "* So whatever we see^1, we see it by him.",
                         "* Thank him for me^1, would you?^1 I'm attached to a rod."}};
const Says curtain{room_dw_teevie_preview, "curtain", [](Addressable&, int talked) -> Reply { return talked ? his_light : purple_cliffs; }};

const Talk before_the_theatre = {"preview_zavuvo",
                                 {"* I took pictures of this place^1, before.^1 Purple cliffs.^1 A frozen waste.^1 A desert.",
                                  "* Then they put one little theater on top.", "* It grew.^1 I used to have a view."}};
const Talk black_and_white = {"preview_zavuvo_later",
                              {"* Some folks left^1, back in the black-and-white days.", "* I have a picture of the goodbye party.^1 It's mostly chairs."}};
const Says zavuvo{room_dw_teevie_preview, "zavuvo", [](Addressable&, int talked) -> Reply { return talked ? black_and_white : before_the_theatre; }};

// Answers with a dialogue number in place of a Talk written here.
const Says machine{room_dw_teevie_preview, "vending", 1298};

// --- The false S --------------------------------------------------------------------------------------------------------------------

const Talk not_for_z = {"preview_not_for_z",
                        {"* Psst!^1 I sell...^1 Wait.^1 You got a Z?", "* Listen.^1 I'm a cheater.^1 Not a magician.", "* Nobody would EVER believe it."}};
const Says refuses{room_dw_teevie_preview, "zezeruv_z_rank", not_for_z};

const Talk offer = {"preview_offer",
                    {"* Psst!^1 Want to get in behind the star door?^1 That takes an S-rank.", "* I know a way.^1 It's quick^1, it's clean^1, and it's wrong.",
                     "* All I need is 1500 POINTs.", "* That's fifteen^1 hundred^1 POINTs."},
                    {"#Give#1500 POINTs", "#No thanks"}};
const Talk too_few = {"preview_too_few", {"* Let's see...^1 ten^1, twenty^1, a button...", "* That's not 1500.^1 Too late now.^1 My trust is gone."}};
const Talk your_loss = {"preview_your_loss", {"* Your loss.^1 Literally.^1 That's what the other letters stand for."}};
// The first function opens the conversation and the second handles the choice, counted from 0: 0
// gives the points, 1 declines.
const Dialogue buys{1300,
                    []() -> Reply {
                        // Made before the offer, so that the player sees their points while
                        // choosing.
                        make<obj_pointdisplay>();
                        return offer;
                    },
                    [](int choice) -> Reply {
                        if (choice != 0) return your_loss;
                        // Exactly 1500 is enough and leaves 0; 1499 gets too_few and nothing is
                        // taken.
                        if (global::flag[flag_points] < price) return too_few;
                        global::flag[flag_points] -= price;
                        // Just leaves word for the room. The scene cannot start here, because this
                        // dialogue is still open; step() picks it up once the box has closed.
                        the<obj_room_tvland_preview>()->con = obj_room_tvland_preview::has_paid;
                        return nothing;
                    }};
const Says cheater{room_dw_teevie_preview, "zezeruv_cheater", buys};

}  // namespace
