// Daroz's drink. It stands before the television until Rova takes it.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "flags/shelter.hpp"
#include "overworld/answers/interactable.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "pictures/reradi_direre.hpp"
#include "sounds/items.hpp"
#include "text/dialoguer.hpp"
#include "text/talk.hpp"

namespace {
const Talk found = {"night_drink_found", {"* (You found a \\cYFlatSoda\\cW.)"}};
}

// The flag carries the drink's state: 1 while it stands here, 2 once taken. With any other value
// than 1 the object removes itself on creation, so a taken drink doesn't come back.
struct obj_swordroute_event_darozsoda : Object<obj_swordroute_event_darozsoda, obj_interactable> {
    obj_swordroute_event_darozsoda() {
        sprite = spr_flat_soda;
        depth = layer::before_the_glass;
        colour = colour::grey;
    }
    void create() override {
        scr_darksize(this);
        if (global::flag[flag_drink_in_the_dark] != 1) destroy();
    }

    void addressed() override {
        begin_talk();
        const Gift gift = scr_itemget_anytype_text(item::flat_soda, "item");
        // The line about the find comes first and the gift's message is added behind it, both
        // before d_make() opens the dialogue.
        found.set_messages();
        go_on(gift.message);
        mydialoguer = d_make();
        myinteract = interaction::on;
        // Without room the flag stays 1 and the drink visible, so Rova can try again later.
        if (gift.noroom) return;
        snd_play(snd_item);
        global::flag[flag_drink_in_the_dark] = 2;
        visible = false;
    }
    void step() override {
        // Invisible means taken, but the object must outlive the talk to release the player. The
        // release is tested first because it is also needed when the drink stays.
        if (release_after_talk(*this) && !visible) destroy();
    }
};
