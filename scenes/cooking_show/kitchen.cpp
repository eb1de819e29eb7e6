/*
 * Builds the kitchen anew at each visit from flag_cook, and draws the guests at the counter.
 * Before Rozozi is met, all guests exist but are out of sight or invisible, so the scenes can
 * fetch them; once he is gone, only the left bowl is set up. The guests choose their own depth and
 * picture in each frame, unless a scene has posed them.
 */
#include "scenes/cooking_show/kitchen.hpp"

#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/cooking_show.hpp"
#include "overworld/scenery/solids.hpp"
#include "party/recruits.hpp"
#include "pictures/chef.hpp"
#include "pictures/people.hpp"
#include "pictures/snacks.hpp"
#include "scenes/cooking_show/party.hpp"
#include "text/writer.hpp"

struct obj_rozozi_arrives;
struct obj_rozozi_challenges;
struct obj_savepoint;

namespace {

constexpr double counter_x = 80, counter_y = 236, bowls_y = 220, left_bowl_x = 940, right_bowl_x = 1454;
constexpr double dezoda_x = 894, rerozi_x = 1072, out_of_sight = -200;

Ref<obj_marker> put_bowl(double x) { return scr_dark_marker_depth(x, bowls_y, obj_room_teevie_chef::counter_depth - 10, spr_snack_bowl); }
Ref<obj_readable_room1> put_snacks(const Ref<obj_marker>& bowl) {
    const Ref<obj_readable_room1> snacks = make<obj_readable_room1>(bowl->x + 4, bowl->y + 4);
    snacks->extflag = "snacks";
    scr_sizeexact(snacks, 40, 60);
    return snacks;
}

Ref<obj_snack_guest> put_guest(double x, double y, const char* tag, Sprite look) {
    return make<obj_snack_guest>(x, y, [&](obj_snack_guest& it) {
        it.extflag = tag;
        it.sprite = look;
        it.frame = obj_snack_guest::sits;
    });
}

}  // namespace

void obj_snack_guest::begin_step() {
    scr_depth(this);
    // Smaller depths are in front. A guest is kept before the counter and its bowls, which are at
    // counter_depth - 10, except when he sinks behind it.
    depth = sinks_behind_counter ? obj_room_teevie_chef::counter_depth + 10 : std::min(depth, obj_room_teevie_chef::counter_depth - 20);
    if (posed) return;
    const Ref<obj_writer> writer = the<obj_writer>();
    // The mouth moves only while text is being typed and rests once the line is complete. A guest
    // with rest 1 alternates between pictures 2 and 3, four frames each.
    const bool speaks = (myinteract != interaction::off || has_word) && writer && writer->halt == obj_writer::typing;
    frame_speed = 0;
    if (sprite == spr_rozozi_chef) frame = world::frame() / 6 % 4;  // his flame
    else frame = speaks ? rest + 1 + world::frame() / 4 % 2 : rest;
}

// Draws only the part that is visible above the counter.
void obj_snack_guest::draw() {
    if (gravity > 0) return draw_self();  // in the air, without a shadow
    if (!sinks_behind_counter) return Parent::draw();
    // The counter's edge is at 240. With y at 185, 55 pixels of him show; at 280 the result would
    // be negative and becomes 0, so he is hidden. Dividing by the scale turns screen pixels into
    // rows of the picture.
    const double seen = std::clamp((counter_y + 4 - y) / yscale, 0.0, static_cast<double>(draw::sprite_height(sprite)));
    draw::sprite_part(sprite, frame, {0, 0, static_cast<double>(draw::sprite_width(sprite)), seen}, x - 20, y, look());
}

void obj_room_teevie_chef::create() {
    scr_dark_marker_depth(counter_x, counter_y, counter_depth, spr_snack_counter);
    if (scr_get_total_recruits(3) > 0) {
        make<obj_dw_teevie_party_controller>();
        destroy_all<obj_readable_room1>();  // the ovens' texts: the guests' steps hide the ovens
    }
    scr_depth(make<obj_savepoint>(526, 271));
    bowl = put_bowl(left_bowl_x);
    put_snacks(bowl);
    const Number progress = global::flag[flag_cook];
    // The guests and the right bowl stay empty references from here on.
    if (progress >= cook_is::gone) return;

    last_bowl = put_bowl(right_bowl_x);
    last_snacks = put_snacks(last_bowl);
    const double pair_y = progress == cook_is::at_the_counter ? seat_y : out_of_sight;
    dezoda = put_guest(dezoda_x, pair_y, "dezoda", spr_npc_dezoda_float_land_sit);
    rerozi = put_guest(rerozi_x, pair_y, "rerozi", spr_npc_rerozi_float_land_sit);
    rozozi = put_guest(rozozi_x, rozozi_y, "rozozi", spr_rozozi_chef);
    rozozi->visible = progress == cook_is::at_the_counter;
    block = make<obj_solidblocksized>(dezoda_x, 300);  // keeps the party from walking past behind them
    scr_sizeexact(block, 240, 60);
    if (progress == cook_is::not_met) make<obj_rozozi_arrives>();
    // Also made before he is met, because the challenge can follow in the same visit.
    make<obj_rozozi_challenges>();
}

// Leaves the room as a later visit would build it, with just the left bowl.
void obj_room_teevie_chef::clear_up() {
    for (const Ref<>& it : std::initializer_list<Ref<>>{rozozi, dezoda, rerozi, block, last_bowl, last_snacks})
        if (it) it->destroy();
}
