// Treasure chests. The room's rules set their content: `has itemflag=flag.mystery_chest itemtype=item itemidchest=item.revive_mint`.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "engine/fact.hpp"
#include "engine/placing.hpp"
#include "flags/chests.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/trophies.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/scenery/depth.hpp"
#include "party/equipment.hpp"
#include "party/gifts.hpp"
#include "party/items.hpp"
#include "pictures/props.hpp"
#include "sounds/items.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

const Fact<double> its_flag{"itemflag", flag_light_maze_chest.number}, its_content{"itemidchest", armor::white_ribbon};  // defaults for rooms without a value
const Fact<double> its_secret{"chest_shows_with"};  // a flag's number; the chest is missing while the flag is 0 and once it is empty; 2: it holds a weapon
const Fact<std::string> its_kind{"itemtype", "armor", {"item", "armor", "weapon", "key", "money", "points"}};

const Talk empty = {"chest_empty", {"* (The chest is empty.)"}};

}  // namespace

// Whether it has been emptied is kept in a global flag, and `frame` merely shows it. addressed()
// opens the chest and a text box, the inherited step() frees the player once the box is gone, and
// begin_step() then shuts a chest whose content didn't fit.
struct obj_treasure_room : Object<obj_treasure_room, obj_interactablesolid> {
    enum { closed, open };
    int itemflag = static_cast<int>(its_flag.here());  // this flag is 1 once the chest has been emptied
    std::string itemtype = its_kind.here();
    int itemidchest = static_cast<int>(its_content.here());
    bool close = false;  // its content didn't fit into the bag: it closes again after the talk
    int talked = 0;
    FIELDS(itemflag, itemtype, itemidchest, close, talked)

    obj_treasure_room() {
        sprite = spr_treasurebox;
        mask = {};  // its hitbox is its picture
    }

    void create() override {
        if (global::darkzone == 1) scr_darksize(this);
        if (const Flag hidden(static_cast<int>(its_secret.here())); hidden.number > 0) {
            // Stands before the test that shows an open chest: a secret chest that has been
            // emptied disappears, while an ordinary one stays and is shown open.
            if (global::flag[hidden] <= 0 || is_empty()) return destroy();
            // Either flag replaces what the room has set. Type and number change together, because
            // a number means something only within its type.
            if (global::flag[flag_secret_boss_2] == 1 || global::flag[hidden] == 2) itemtype = "weapon", itemidchest = weapon::deziza_vovir;
        }
        if (is_empty()) frame = open;
        scr_depth(this);
    }

    bool is_empty() const { return global::flag[Flag(itemflag)] == 1; }

    void begin_step() override {
        // Waits until the talk has been released. Without this the lid would fall shut while the
        // text is still on the screen.
        if (myinteract != interaction::off || !close) return;
        frame = closed;
        close = false;
    }

    void addressed() override {
        // Has to come before the messages are set, since it resets the message number, the face
        // and the text style.
        begin_talk();
        frame = open;
        if (is_empty()) empty.set_messages();
        else give();
        // release_after_talk() takes `on` without a text box for a finished talk, so the box has
        // to be made in this same call.
        myinteract = interaction::on;
        mydialoguer = d_make();
        talked++;
    }

    // Tries to hand over the content and prepares the messages, which addressed() then shows. The
    // gift's own message tells how it went and follows the line about the chest.
    void give() {
        snd_play(snd_locker);
        const Gift gift = scr_itemget_anytype_text(itemidchest, itemtype);
        if (itemidchest == item::none) {
            empty.set_messages();
        } else {
            msgsetsubloc(0, "* (You opened the treasure chest.^1)&* (Inside was \\cY~1\\cW.)/", "chest_opened", gift.itemname);
            msgnext(gift.message);
        }
        close = gift.noroom;
        // With no room the flag stays 0, so the chest can be opened again later and doesn't count
        // for the trophy yet. Once the flag is 1, addressed() no longer comes here, and a chest
        // counts once.
        if (gift.noroom) return;
        report_trophy(trophy_for::chests, flag_chests_opened);
        global::flag[Flag(itemflag)] = 1;
    }
};
// Looks at type and number as a pair: a number that exists among the weapons may not exist among
// the items.
static const WrongInMaps<obj_treasure_room> unknown_thing{[](const obj_treasure_room& it) -> std::string {
    return is_anytype(it.itemidchest, it.itemtype) ? "" : fmt::format("there is no {} {}", it.itemtype, it.itemidchest);
}};

// --- A prank: five insects, the first time --------------------------------------------------------------------------------

struct obj_tinybug : Object<obj_tinybug> {
    obj_tinybug() {
        sprite = spr_tinybug;
        frame_speed = 0.5;
    }
    void outside_view() override { destroy(); }
};

// Gives nothing and opens no text box. `frame` alone remembers that it was opened, and no flag is
// written. That works because the base class sets frame_speed to 0, so the picture doesn't move on
// by itself.
struct obj_bug_treasure_chest : Object<obj_bug_treasure_chest, obj_interactablesolid> {
    obj_bug_treasure_chest() {
        sprite = spr_treasurebox;
        mask = {};
    }
    void create() override {
        if (global::darkzone == 1) scr_darksize(this);
        scr_depth(this);
    }

    void addressed() override {
        if (frame < 1) {
            snd_play(snd_locker);
            for (int i = 0; i < 5; i++) {
                const Ref<obj_tinybug> bug = make<obj_tinybug>(x + 20, y + 20);
                // The upper half circle: the insects fly up or aside, and destroy themselves once
                // they have left the view.
                bug->direction = chance::between(0, 180);
                bug->speed = chance::between(4, 6);
                bug->depth = depth - 1;
            }
        }
        frame = 1;
        // Not `on`, because there is no text box to wait for: the inherited step() would treat
        // `on` as a finished talk. The player is freed right here instead.
        myinteract = interaction::begun;
        free_player(*this);
    }
};
