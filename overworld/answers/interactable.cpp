/*
 * Carries a press of confirm to the thing in front of the player, and gives control back
 * afterwards. scr_interact() marks the thing as begun and calls its addressed(), which usually
 * holds the player, opens a text box and sets `myinteract` to on. From then on the thing's step()
 * asks release_after_talk() in every frame whether the box is gone. Trigger areas leave out the
 * box and just raise `myinteract` for a scene to notice.
 */
#include "overworld/answers/interactable.hpp"

#include "core/globals.hpp"
#include "core/held.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/shapes.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/talk.hpp"

void scr_interact(Ref<> it) {
    // Addressable is no Instance, so this casts across to the other base class. Objects without it
    // are ignored. The mark is set before addressed(), which may replace it.
    Addressable* figure = dynamic_cast<Addressable*>(&*it);
    if (!figure) return;
    figure->myinteract = interaction::begun;
    figure->addressed();
}

void begin_talk() {
    clear_holders();
    global::msc = global::fc = global::fe = 0;
    global::msgno = -1;
    global::typer = style_of::narrator();
}

void release_player(Addressable& it, int confirm_buffer) {
    end_hold(it.body());
    it.myinteract = interaction::off;
    if (exists<obj_mainchara>()) the<obj_mainchara>()->onebuffer = confirm_buffer;
}

// Never shortens a wait that is already running: 2 becomes 5, but 8 stays 8. Unlike
// release_player(), it needs the player's figure to exist.
void free_player_after_press(const Instance& by) {
    free_player(by);
    the<obj_mainchara>()->onebuffer = std::max(the<obj_mainchara>()->onebuffer, 5);
}

bool release_after_talk(Addressable& it, int confirm_buffer) {
    // The reference is empty once the box has been destroyed. Releasing sets `myinteract` to off,
    // so the next call returns false.
    if (it.myinteract != interaction::on || it.mydialoguer) return false;
    release_player(it, confirm_buffer);
    return true;
}

void scr_npcdir(Ref<> it, int facing, const TalkSprites& sprites) {
    // In the order of `facing`: down, right, up, left. Other numbers leave the picture as it is.
    const Sprite by_facing[] = {sprites.dtsprite, sprites.rtsprite, sprites.utsprite, sprites.ltsprite};
    if (facing >= 0 && facing < 4) it->sprite = by_facing[facing];
}

static const Talk can_you_see_me = {"readable_placeholder", {"* Can you see me...?"}};

static void say_placeholder(Addressable& it) {
    hold_player(it.body());
    it.myinteract = interaction::on;
    it.mydialoguer = say(can_you_see_me);
}

obj_readable::obj_readable() { mask = shape_area; }
void obj_readable::addressed() { say_placeholder(*this); }
void obj_readable::step() { release_after_talk(*this); }

obj_interactablesolid::obj_interactablesolid() {
    visible = true;
    frame_speed = 0;
}
void obj_interactablesolid::create() {
    if (!sprite) return;  // an area without a picture
    // Without a mask the picture itself is the hitbox. An area without a picture has returned
    // above and keeps its mask.
    mask = Sprite();
    scr_depth(this);
}
void obj_interactablesolid::addressed() { say_placeholder(*this); }
void obj_interactablesolid::step() { release_after_talk(*this); }

obj_trigger_interact::obj_trigger_interact() {
    mask = shape_area;
    visible = false;
}

// The area itself doesn't block, so a separate wall does. It is made late, when `issolid` may have
// been set by the room, and copies place and shape in each frame to follow the area.
void obj_trigger_interact::end_step() {
    if (!issolid) return;
    if (!mysolid) mysolid = make<obj_solidblock>(x, y);
    obj_solidblock& wall = *mysolid;
    wall.x = x, wall.y = y;
    wall.mask = mask ? mask : sprite;
    wall.xscale = xscale, wall.yscale = yscale, wall.angle = angle;
}

void obj_trigger_interact::addressed() {
    // Indexed by the player's direction, which has to be 0 to 3. If the direction isn't allowed,
    // `myinteract` stays as scr_interact() left it, and a scene that waits for `on` doesn't start.
    const bool allowed[] = {face0allowed, face1allowed, face2allowed, face3allowed};
    if (allowed[global::facing] && (!strict || global::interact == 0)) myinteract = interaction::on;
}

void obj_trigger_interact::destroyed() {
    // The wall is an object of its own and would go on blocking the way.
    if (mysolid) mysolid->destroy();
}

void obj_event_room::create() { entrance = global::entrance; }
