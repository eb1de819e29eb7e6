// The checkpoint: a guard, a lamp and a short lane with one POINT in it. The guard asks the caught party whether they are cheaters. If they say yes,
// they choose where he takes them, and one of the places is nowhere.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sequence.hpp"
#include "flags/consoles.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/followers.hpp"
#include "party/keyitems.hpp"
#include "party/recruits.hpp"
#include "pictures/people.hpp"
#include "rooms/backstage.hpp"
#include "rooms/studio.hpp"
#include "show/stealth/guards.hpp"
#include "show/stealth/searchlight.hpp"
#include "show/stealth/stealth.hpp"
#include "show/stealth/vovazo_arrives.hpp"
#include "show/stealth/zones.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"

namespace {

// Catches the party in a searchlight lane and sends it where its answers lead. `watch` waits for
// the alarm and then makes an unseen guard object, which the dialogue functions look up to store
// the answer and the target room; the entrance goes through a global. The room called nowhere has
// its own controller, which waits for a flag from its guard's dialogue and then sends the party
// back.
constexpr int by_the_hatch = 7, from_nowhere = 9;  // entrances G and I
// Below 4, flag_book lets the guard offer "Nowhere" as a third way. From 4 on there are only two.
constexpr double book_is_done = 4;

// --- What he asks ---------------------------------------------------------------------------------------------------------------

const Talk cheater = {"checkpoint_cheater", {"* You's a cheater^1, ain't ya."}, {"#Cheater", "#Not Really"}};
const Talk no_business = {"checkpoint_no_business", {"* Then we's got no business!"}};
const Talk honesty = {"checkpoint_honesty", {"* Now^1, honesty^1, that'll take you somewhere.", "* Where you headed?"}};
// Has options but no lines, because the question before them comes from `honesty`.
const Talk three_ways = {"checkpoint_ways", {}, {"#Where I#came from", "#Here", "Nowhere"}};
const Talk two_ways = {"checkpoint_ways_again", {}, {"#Where I#came from", "#Here"}};
const Talk to_the_entrance = {"checkpoint_entrance", {"* The entrance...? That can be arranged."}};
const Talk to_here = {"checkpoint_here", {"* That can be arranged."}};
const Talk to_nowhere = {"checkpoint_nowhere", {"* You's was already heading that way^1, weren't ya^1, Rova?"}};

// Needs an obj_chaseenemy_vovazo in the room, since the answer is stored there. `watch` makes one
// and gives it 1312 as its question, so the two numbers belong together.
const Dialogue are_they_cheaters{1312, cheater, [](int choice) -> Reply {
                                     if (choice == 1) {
                                         the<obj_chaseenemy_vovazo>()->answer = obj_chaseenemy_vovazo::lets_go;
                                         return no_business;
                                     }
                                     // Puts the lines of `honesty` ahead of the returned Talk, so
                                     // one choice leads to both the remark and the next options.
                                     go_on(honesty);
                                     return global::flag[flag_book] < book_is_done ? three_ways : two_ways;
                                 }};
// Takes no argument and reads global::choice instead. The values follow the order in three_ways: 0
// is the entrance, 1 is here, and 2 is what remains at the end. two_ways has no third option, so
// it can't lead to nowhere.
const Dialogue where_to{1314, []() -> Reply {
                            obj_chaseenemy_vovazo& guard = *the<obj_chaseenemy_vovazo>();
                            guard.answer = obj_chaseenemy_vovazo::sends_away;
                            if (global::choice == 0) {
                                guard.roomtarg = room_dw_teevie_dust_south;
                                global::entrance = by_the_hatch;
                                global::facing = facing::up;
                                return to_the_entrance;
                            }
                            if (global::choice == 1) {
                                // The target is the current room. The entrance is left alone, so
                                // global::entrance keeps the value it had.
                                guard.roomtarg = world::room();
                                return to_here;
                            }
                            guard.roomtarg = room_dw_b3bs_vovazo_d;
                            global::entrance = 0;  // beside the guard
                            return to_nowhere;
                        }};

}  // namespace

struct obj_b3bs_vovazo_c : Object<obj_b3bs_vovazo_c> {
    void create() override {
        visible = false;
        // Leaves before `stealth` and `act` are set. `step` goes on running, but it touches only
        // the empty `act`, and `watch`, which needs `stealth`, never starts.
        if (scr_enemylostcheck("vovazo")) return destroy_all<obj_dw_ch3_b3bs_vovazohead>();  // no Vovazo is left to ask
        stealth = make<obj_b3bs_stealth>();
        const Ref<obj_dw__backstagelight> light = make<obj_dw__backstagelight>(242, 60);
        light->type = obj_dw__backstagelight::beam;
        light->movetype = obj_dw__backstagelight::up_and_down;
        light->rate = 80;
        light->timer = 420;
        scr_stealth_drawmarkers();
        make<obj_b3bs_stealthSolid>(200, 280)->xscale = 5;  // along the pit
        act = watch();
    }
    void step() override { act.step(); }

private:
    Ref<obj_b3bs_stealth> stealth;
    Sequence act;

    // Runs once per visit, because only `create` assigns it. The frame-by-frame waits are what let
    // the rest of the game go on meanwhile.
    Sequence watch() {
        while (stealth->alert != obj_b3bs_stealth::caught) co_await frames(1);
        stealth->dir = obj_b3bs_stealth::to_right;
        // `seen` is the guard on the screen. The questions wait until he has landed, and he stays
        // until vovazo_leaves at the end.
        const Ref<obj_vovazo_arrives> seen = vovazo_jumps_out();
        while (!seen->landed) co_await frames(1);

        // The questions are asked by the type that all guards use for a caught party.
        const Ref<obj_chaseenemy_vovazo> asks = make<obj_chaseenemy_vovazo>(350, 200);
        // Hidden because `seen` is already visible; this one only carries the question, the answer
        // and the target room.
        asks->visible = false;
        asks->question = 1312;
        asks->state = obj_chaseenemy_vovazo::asks;
        while (asks->state == obj_chaseenemy_vovazo::asks) co_await frames(1);

        hold_player(*this);
        asks->destroy();
        // The light and the solids go while the player is held, so nobody is caught again during
        // the guard's exit.
        destroy_all<obj_dw__backstagelight>();
        destroy_all<obj_b3bs_stealthSolid>();
        co_await vovazo_leaves(seen);
        end_stealth();
        global::facing = facing::down;
        // Comes last and undoes hold_player above. Without it the player would stay held after the
        // guard has gone.
        free_player(*this);
    }
};

// --- Nowhere: a lamp, and a guard who waits until Rova wants to go back ------------------------------------------------------------

struct obj_b3bs_vovazo_d : Object<obj_b3bs_vovazo_d> {
    // Set by the dialogue and acted on in `step`, so that the party leaves only after the guard's
    // last text is closed.
    bool wants_back = false;
    FIELDS(wants_back)

    void create() override {
        visible = false;
        const Ref<obj_npc_room> guard = make<obj_npc_room>(190, 198);
        // Has to equal the string in guard_of_nowhere below, which finds him by it and not by his
        // sprite.
        guard->extflag = "vovazo";
        guard->sprite = spr_npc_vovazo_talk;
        make<obj_dw__backstagelight>(132, 338)->lightpos = 200;
    }
    void step() override {
        if (!wants_back || d_ex()) return;
        // Cleared before the party is sent, so the next step doesn't send it again.
        wants_back = false;
        send_party_to(room_dw_b3bs_vovazo_c, from_nowhere);
    }
};

namespace {

const Talk all_done = {"nowhere_all_done", {"* Rova^1, all done?"}, {"#Yes", "#Not Yet"}};
const Talk way_back = {"nowhere_way_back", {"* That can be arranged..."}};
const Talk that_ticket = {"nowhere_ticket", {"* Rova^1, what's that TICKET? Nevermind^1, hurry or Mr. Darud's gonna get mad."}};
const Talk not_arranged = {"nowhere_not_yet", {"* Good. I hadn't arranged the way back yet."}};

const Dialogue back_from_nowhere{1317, all_done, [](int choice) -> Reply {
                                     if (choice == 1) return not_arranged;
                                     the<obj_b3bs_vovazo_d>()->wants_back = true;
                                     // The ticket changes only the words. The way back is already
                                     // requested by the line above in both cases.
                                     return scr_keyitemcheck(key::trip_ticket) ? that_ticket : way_back;
                                 }};
const Says guard_of_nowhere{room_dw_b3bs_vovazo_d, "vovazo", back_from_nowhere};

}  // namespace
