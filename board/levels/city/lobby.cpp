// The tower's lobby, with an elevator that needs a key card. Once the party has tried it, the way to the stairs opens.
#include "board/effects.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/text_box.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "pictures/city.hpp"
#include "show/bubbles.hpp"
#include "sounds/carrying.hpp"

// Starts the tower's music and the host's welcome on the first visit, then lets an attempt on the
// elevator open the way past the railing. The elevator check puts up a wall that answers when the
// party tries it; its sequence shows the refusal, lets the host speak and sets delbanister on the
// railing. The railing polls that flag in its own step and then removes itself and its wall.
struct obj_b3lobby : Object<obj_b3lobby, QuietScreen> {
    obj_b3lobby() { frames_until_stroll = 10; }
    void entered() override {
        if (visit > 1) return;
        snd_free_all();
        mus_rise(mus_initloop("board_quest.ogg"), 60);
        story = couch({{14, "darud", {"Finally!! Welcome to TV tower,#our premier dungeon!", "board3_tower_welcome"}, 90}});
    }
    Spot spot() const override { return {static_cast<double>(chance::whole(7, 8)), 5, facing::up}; }
};

// --- The elevator ---------------------------------------------------------------------------------------------------------------

// A railing, from wall to wall.
struct obj_b3elevator : Object<obj_b3elevator, obj_board_parent> {
    bool delbanister = false;
    FIELDS(delbanister)

    obj_b3elevator() { sprite = spr_board_city_banister; }
    void create() override {
        wall = make<obj_board_solid>(x, y);
        wall->yscale = 2;
    }
    void step() override {
        if (!delbanister) return;
        for (const double row : {0, 1}) board_puff(x, y + row * board::cell);
        snd_play(snd_break);
        wall->destroy();
        destroy();
        // Comes last, when the wall is already destroyed, so the reset grid no longer has to count
        // with it.
        scr_board_gridreset();
    }

private:
    Ref<obj_board_solid> wall;
};

const Talk locked = {"board3_elevator_locked", {"THE ELEVATOR IS LOCKED WITH \\cYTHE MOONCLOUD KEY CARD\\cW."}};

struct obj_board_b3_elevatorcheck : Object<obj_board_b3_elevatorcheck, obj_board_event> {
    void create() override {
        Parent::create();
        wall = answering_wall(x, y, 2, 2, [this] {
            // While the refusal is running, another try is ignored; assigning story again would
            // drop the running sequence halfway.
            if (!story.over() || global::interact != 0) return;
            take_player();
            story = refuse();
        });
    }

private:
    Ref<obj_board_solid> wall;

    Sequence refuse() {
        co_await bw_say(locked, box_at::top);
        while (exists<obj_couchwriter>()) co_await frames(1);
        free_player();
        // The player can walk again from here on, so cantleave stays set until the railing has
        // been told to go.
        rova->cantleave = true;
        co_await frames(5);
        co_await said("darud", {"Oh no! Looks like you need the key card first.", "board3_card_first"}, 90);
        // Not awaited, unlike the line before it: the railing breaks about ten frames into this
        // sentence instead of after it.
        remark("darud", {"But don't worry... You can take the stairs!", "board3_stairs"}, 90);
        co_await frames(10);
        the<obj_b3elevator>()->delbanister = true;
        rova->cantleave = false;
        wall->destroy();
        destroy();
    }
};
