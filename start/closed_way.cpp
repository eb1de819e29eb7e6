// Tells the player that the story isn't built any further, or that a room's file is damaged, and leads back to the title.
#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "rooms/menus.hpp"
#include "text/messages.hpp"

struct obj_closed_way : Object<obj_closed_way> {
    int shown_for = 0;  // frames
    FIELDS(shown_for)

    obj_closed_way() {
        persistent = true;
        depth = layer::last_curtain - 1;
    }
    void step() override {
        constexpr int read_after = 30;
        if (!world::refused_room()) return void(shown_for = 0);
        if (++shown_for < read_after || !button1_p()) return;
        snd_free_all();
        world::go_to(PLACE_MENU);
    }
    void draw_screen() override {
        if (shown_for == 0) return;
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(0, 0, draw::frame_width, draw::frame_height);
        draw::state().colour = colour::white;
        draw::state().align = draw::Align::centre;
        scr_loc_set_draw_font("mainbig");
        const std::string damaged = world::room_name(world::refused_room());  // a room that isn't built has no name
        draw::text(draw::frame_width / 2.0, 190,
                   damaged.empty()
                       ? stringsetloc("The story isn't built any further yet.\nThank you for coming this far!", "closed_way")
                       : stringsetsubloc("A file of the game is damaged:\n~1.tmj\nPlease install it again. Your saves are safe.", "closed_damaged", damaged));
        draw::state().colour = colour::grey;
        draw::text(draw::frame_width / 2.0, 300, stringsetloc("Confirm leads back to the title.", "closed_way_back"));
    }
};
