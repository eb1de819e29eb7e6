/*
 * Lets the party leave certain battles when left is held on one row of the list of ACTs. step()
 * counts the frames, and draw() moves the soul by the same count. Once the count is high enough,
 * escape() shows the message and starts the fade; the counter then starts again and leads to
 * arrive(), which changes the room.
 */
#include "battle/trip_ticket.hpp"

#include "battle/controller.hpp"
#include "battle/layers.hpp"
#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/fact.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/members.hpp"
#include "party/keyitems.hpp"
#include "pictures/effects.hpp"
#include "sounds/battle.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {
constexpr int ways_out[] = {125, 126, 131};                          // encounters
constexpr int row = 2;                                               // in the list of ACTs
// The fade ends 30 frames before the arrival, so the room changes behind a covered screen.
constexpr int far_enough = 28, fades_for = 90, arrives_after = 120;  // frames
constexpr draw::Point soul{6, 415};
constexpr int no_page = -999;
}  // namespace

obj_tripticket::obj_tripticket() { depth = layer::panel - 1; }

void offer_trip_ticket() {
    if (std::ranges::find(ways_out, global::encounterno) != std::end(ways_out) && scr_keyitemcheck(key::trip_ticket)) make<obj_tripticket>();
}

void obj_tripticket::step() {
    if (escaping) {
        // While escaping, the controller isn't looked for any more, so the escape goes on without
        // it.
        if (++triptickettimer == arrives_after) arrive();
        return;
    }
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    if (!battle) return destroy();
    // The phase is tested first because charturn is a party slot only while a menu is open.
    const bool on_row = scr_isphase(Phase::menu) && global::bmenuno == page::acts && battle->menuc[page::acts][global::charturn] == row;
    // Letting go takes back one frame per step, leaving the row takes back all. From 0, the escape
    // needs 29 frames of holding, the first count above 28.
    triptickettimer = !on_row ? 0 : left_h() ? triptickettimer + 1 : std::max(0, triptickettimer - 1);
    if (triptickettimer > far_enough) escape();
}

void obj_tripticket::escape() {
    escaping = true;
    triptickettimer = 0;
    global::bmenuno = no_page;
    snd_free_all();
    snd_play(snd_escape);
    // Clears the text on display before the message about the escape is written.
    destroy_all<obj_writer>();
    msgsetloc(0, "* Escaped.../%", "battle_escaped");
    scr_battletext_default(*the<obj_battlecontroller>());
    scr_fadeout(fades_for)->depth = layer::cards;
    if (const Ref<obj_border_controller> border = the<obj_border_controller>()) border->hide_border(0.01);
}

static const Fact<double> trip_ends{"trip_ends"};

// Rova arrives alone in another place.
void obj_tripticket::arrive() {
    global::fighting = 0;
    hold_player(*this, player_is::leaving_the_room);
    global::entrance = 0;
    global::facing = facing::left;
    scr_losechar();
    // The ticket is used up on arrival, not when the escape begins.
    scr_keyitemremove(key::trip_ticket);
    make<obj_persistentfadein>();
    world::go_to(trip_ends.where());
}

void obj_tripticket::draw() {
    if (escaping || !scr_isphase(Phase::menu) || global::bmenuno != page::acts) return;
    // One pixel to the left per counted frame: at 28 the soul has gone from 6 to -22, past the
    // screen's edge. Its picture changes every 4 frames.
    if (draws_soul()) draw::sprite(spr_heartgtfo, triptickettimer / 4, camerax() + soul.x - triptickettimer, cameray() + soul.y);
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().colour = colour::red;
    draw::text(camerax() + langopt(156, 168), cameray() + 405, stringsetloc("X", "battle_way_out"));  // on the last letter of CroakOnX
}
