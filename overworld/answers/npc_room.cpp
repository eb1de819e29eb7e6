/*
 * Gives NPCs their pictures, moves them and lets them talk. A table per room is registered at
 * start-up; in its first begin_step an NPC looks up its picture there and runs the room's extra
 * setup. After that, begin_step only animates, reading the state that addressed() leaves behind:
 * myinteract, frame_speed and remanimspeed. The animated variant skips all this and answers
 * through answer(). Scenes add both kinds with the functions at the end.
 */
#include "overworld/answers/npc_room.hpp"

#include <stdexcept>

#include "core/held.hpp"
#include "core/instances.hpp"
#include "gfx/shadows.hpp"
#include "overworld/answers/says.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/dozadov.hpp"
#include "text/dialoguer.hpp"
#include "text/writer.hpp"

namespace {

constexpr double talking_speed = 0.2;
constexpr int puff_every = 6;

const Talk nothing_to_say = {"npc_nothing_to_say", {"* The gash weaves down as if you cry."}};
const Talk nothing_but_pain = {"npc_animated_nothing_to_say", {"* The pain itself is reason why."}};

struct RoomPictures {
    std::vector<NpcPictures::Look> looks;
    NpcPictures::ExtraSetup extra_setup;
};
std::map<std::uint32_t, RoomPictures>& people() {
    static std::map<std::uint32_t, RoomPictures> all;
    return all;
}

// Goes through all rows without stopping, so a later match replaces an earlier one. A row with an
// empty tag checks only the place, even for an NPC that has a tag, so a row for everyone has to
// stand before the tagged ones. The bounds themselves are outside: with left = 100, an NPC at x =
// 100 doesn't fit.
Sprite look_of(const obj_npc_room& it, const RoomPictures& pictures) {
    Sprite sprite;
    for (const NpcPictures::Look& look : pictures.looks) {
        const bool stands_there = it.x > look.left && it.x < look.right && it.y > look.top && it.y < look.bottom;
        if (look.tag.empty() ? stands_there : look.tag == it.extflag) sprite = look.sprite;
    }
    return sprite;
}

}  // namespace

NpcPictures::NpcPictures(Room room, std::initializer_list<Look> looks, ExtraSetup extra_setup) {
    // The rows are copied, but their tags are only views, so the text of a tag must outlive the
    // table, as a string literal does.
    if (!people().emplace(room.hash, RoomPictures{looks, extra_setup}).second) throw std::logic_error("a room has two tables of people");
}

// Compares the pictures that the NPCs show now, so one whose picture has changed counts for the
// new picture. NPCs that are gone count no longer.
int talks_with(Sprite figure) {
    int talks = 0;
    for (const obj_npc_room& it : each<obj_npc_room>())
        if (it.sprite == figure) talks += it.talked;
    for (const obj_npc_room_animated& it : each<obj_npc_room_animated>())
        if (it.sprite == figure) talks += it.talked;
    return talks;
}

// A puff that rises and dissolves.
struct obj_cakesmoke : Object<obj_cakesmoke> {
    obj_cakesmoke() {
        sprite = spr_cakesmoke;
        frame_speed = 0.2;
        vspeed = -1;
    }
    // From full opacity this would take 25 frames to reach 0; the puff goes when its animation
    // ends, whether or not it has faded by then.
    void step() override { alpha -= 0.04; }
    void animation_end() override { destroy(); }
};

obj_npc_room::obj_npc_room() { mask = Sprite(); }  // its hitbox is its picture

void obj_npc_room::draw() {
    if (room_has_shadows()) draw_shadow_of(*this);
    draw_self();
}

void obj_npc_room::create() {
    // Only a figure with a scale of 1 or -1 is enlarged, so a size that was set on purpose stays,
    // and a mirrored figure is treated like any other.
    if (global::darkzone == 1 && same(std::abs(xscale), 1)) scr_darksize(this);
    if (!depthcancel) scr_depth(this);
}

// Finds its picture in its first frame, when its creator has set its tag.
void obj_npc_room::begin_step() {
    if (!std::exchange(is_dressed, true)) {
        if (const auto here = people().find(world::room().hash); here != people().end()) {
            // A picture that the room or a scene has set takes precedence over the table.
            if (!sprite) sprite = look_of(*this, here->second);
            if (here->second.extra_setup) here->second.extra_setup(*this);
        }
        if (gone()) return;  // `extra_setup` may have removed it
        // The picture may be new since create(), and the depth depends on the feet, so it is
        // worked out again.
        if (!depthcancel) scr_depth(this);
    }
    animate();
}

// Chooses picture and speed anew each frame from normalanim, so a change of normalanim takes
// effect in the next frame. A talk counts here only while a writer exists.
void obj_npc_room::animate() {
    const auto stand = [this](int picture) { frame = picture, frame_speed = 0; };
    const Ref<obj_writer> writer = the<obj_writer>();
    const bool talks = myinteract != interaction::off && writer, is_typing = talks && writer->halt == obj_writer::typing;
    switch (normalanim) {
        case mouth:
            if (is_typing) frame_speed = remanimspeed;
            else if (talks || myinteract == interaction::off) stand(0);
            break;
        case whole_talk:
            // Only the end is handled here: the speed comes from addressed() and stays until
            // myinteract is off again.
            if (myinteract == interaction::off) stand(0);
            break;
        // At a remanimspeed of 0.2 it moves by 0.2 pictures per frame, and by 0.1 while letters
        // appear. Before the first talk remanimspeed is 0, so it stands still unless something
        // else sets it.
        case always: frame_speed = is_typing ? remanimspeed / 2 : remanimspeed; break;
        case never: stand(0); break;
        // The bool serves as the picture's number: 1 during the talk, else 0.
        case second_pose: stand(talks); break;
        case second_pose_typing:
            // Outside a talk the picture is left alone, so a scene can choose it.
            if (talks) stand(is_typing);
            break;
        default: break;
    }
}

void obj_npc_room::addressed() {
    begin_talk();
    frame_speed = talking_speed;
    const Reply reply = reply_of(*this, talked, nothing_to_say);
    // Without messages there are three cases: a scene takes over and nothing more is done here, a
    // box that is already open becomes this NPC's box, or the player is freed at once.
    if (!reply.add_messages()) {
        if (reply.is_scene()) return;
        if (const Ref<obj_dialoguer> open = the<obj_dialoguer>()) myinteract = interaction::on, mydialoguer = open;  // the row has opened a box itself
        else free_player(*this);
        return;
    }
    // Read after the reply, which may have changed frame_speed. With its own box the speed is 0,
    // so the mouth stays still even while letters appear.
    remanimspeed = own_box ? 0 : frame_speed;
    myinteract = interaction::on;
    if (own_box) {
        mydialoguer = make(*own_box, 0, 0).as<obj_textbox>();
    } else {
        const Ref<obj_dialoguer> box = d_make();
        box->jpspecial = jpspecial;
        mydialoguer = box;
    }
    // Reached only when the NPC has opened the box here; the returns above leave the count as it
    // is, so such a reply comes again with the same number.
    talked++;
}

// Sets itself again each time, so one start gives a puff every 6 frames for as long as the NPC
// exists.
void obj_npc_room::alarm11() {
    alarm[11] = puff_every;
    make<obj_cakesmoke>(x + 40 + chance::below(10), y + 16 + chance::below(4))->depth = depth;
}

obj_npc_room_animated::obj_npc_room_animated() {
    mask = Sprite();
    frame_speed = talking_speed;
}
void obj_npc_room_animated::create() {
    if (global::darkzone == 1 && same(std::abs(xscale), 1)) scr_darksize(this);
    if (!depthcancel) scr_depth(this);
}
void obj_npc_room_animated::addressed() {
    answer(*this, talked, nothing_but_pain);
    talked++;  // counted afterwards, because questions depend on it
}

// --- Added by scenes -------------------------------------------------------------------------------------------------------------

template <class Npc>
static Ref<Npc> placed(double x, double y, const char* tag, Sprite looks) {
    const Ref<Npc> it = make<Npc>(x, y);
    it->extflag = tag;
    if (looks) it->sprite = looks;
    // The picture is set only now, after the NPC has been made, and the depth depends on it.
    scr_depth(it);
    return it;
}
Ref<obj_npc_room> add_npc(double x, double y, const char* tag, Sprite looks) { return placed<obj_npc_room>(x, y, tag, looks); }
Ref<obj_npc_room_animated> add_moving_npc(double x, double y, const char* tag, Sprite looks, double pace) {
    const Ref<obj_npc_room_animated> it = placed<obj_npc_room_animated>(x, y, tag, looks);
    // Replaces the speed from the constructor.
    it->frame_speed = pace;
    return it;
}
