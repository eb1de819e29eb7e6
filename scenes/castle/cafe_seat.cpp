// The guests in the seats of the castle's cafe.
#include <cmath>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "flags/battle.hpp"
#include "overworld/answers/interactable.hpp"
#include "party/menu/cafe_seat.hpp"
#include "party/recruits.hpp"
#include "scenes/castle/cafe_pairs.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

struct obj_npc_cafe;

// At 0.2, a new picture of the guest appears every 5 frames.
static constexpr double talking_speed = 0.2;  // pictures per frame
static constexpr double feet = 80;            // below the seat's y

// The part of a seat that can be addressed. It shows the guest's text.
struct obj_cafe_talk : Object<obj_cafe_talk, obj_interactablesolid> {
    Recruit guest;
    int seat = 0;
    double picture = 0;  // of the guest's animation, which runs while letters appear
    void addressed() override {
        begin_talk();
        scr_speaker("noone");
        // Called just once for each talk, as it can also set a flag and request a sound. The
        // messages have to be in place before d_make() opens the box.
        if (const Talk* pair = about_the_neighbor(seat)) pair->set_messages();
        else msgset(0, guest.at_the_cafe());
        mydialoguer = d_make();
        myinteract = interaction::on;
    }
    void step() override {
        const Ref<obj_writer> writer = the<obj_writer>();
        // Goes back to the first picture as soon as the letters stop, the box is gone or the talk
        // is over, so that the mouth doesn't stay open.
        picture = myinteract != interaction::off && writer && writer->halt == obj_writer::typing ? picture + talking_speed : 0;
        release_after_talk(*this);
    }
};

struct obj_npc_cafe : Object<obj_npc_cafe, obj_cafe_seat> {
    Recruit guest;
    int flashes = 0;
    Ref<obj_cafe_talk> talk;

    void create() override {
        depth = layer::standing_at(y + feet);
        // Has to exist before refresh(), which writes the guest and the seat into it.
        talk = make<obj_cafe_talk>(x + 15, y + 40);  // at the feet
        refresh();
    }
    // Reads the seat's flag again and passes the result on to the talk. It has to run after the
    // flag changes, or the old guest would go on being drawn and speaking here.
    void refresh() override {
        guest = scr_recruit_info(static_cast<int>(global::flag[flag_cafe_seats + seat]));
        talk->guest = guest;
        talk->seat = seat;
    }

    void draw() override {
        // Starts again from 0 whenever there is no candidate, so each new one begins its flashing
        // from the dark.
        flashes = candidate ? flashes + 1 : 0;
        // A candidate hides the guest who has the seat now. With neither, the seat stays empty.
        const Sprite shown = candidate ? candidate : guest.figure;
        if (!shown) return;
        const double mirrored = seat % 2 == 0 ? -2 : 2;
        // Centres the picture on x + 35, whichever way it faces. With a width of 40 and an origin
        // of 0, middle is 20: in seat 0, at -2, it starts at x + 75 and reaches left to x - 5; in
        // seat 1, at 2, it starts at x - 5 and reaches right to x + 75. The height is handled
        // alike, so that the lower edge rests on y + feet.
        const double middle = draw::sprite_width(shown) / 2.0 - draw::sprite_xorigin(shown);
        const double left = x + 35 - middle * mirrored, top = y + feet - 2 * (draw::sprite_height(shown) - draw::sprite_yorigin(shown));
        draw::sprite(shown, candidate ? 0 : talk->picture, left, top, {mirrored, 2});
        if (!candidate) return;
        const draw::Keep keep;
        draw::state().solid = true;
        // A white copy over the candidate. The negative half of the sine is cut off, so it glows
        // for about 25 frames and is then gone for about 25.
        draw::sprite(shown, 0, left, top, {mirrored, 2, 0, colour::white, std::max(0.0, std::sin(flashes / 8.0))});
    }
};
