// The save point: heals the party, shows a text about the place, then opens the save dialog.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/says.hpp"
#include "party/party.hpp"
#include "party/route.hpp"
#include "pictures/menu.hpp"
#include "sounds/menu.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

struct obj_savemenu;

static const Talk with_zideza = {"savepoint_with_zideza", {"* You and Zideza were filled with power."}};

struct obj_savepoint : Object<obj_savepoint, obj_interactablesolid> {
    int talked = 0;
    FIELDS(talked)

    obj_savepoint() {
        sprite = spr_savepoint;
        frame_speed = 0.2;
    }

    void create() override {
        Parent::create();
        if (global::darkzone) scr_darksize(this);
        scr_depth(this);
    }

    void addressed() override {
        begin_talk();
        // In phase 2 of the alternative route, every save point has a text while Zideza is in the party.
        const bool speaks = reply_of_tag(*this, save_point, talked).add_messages() ||
                            (scr_sideb_get_phase() == 2 && scr_havechar(who::zideza) && Reply(with_zideza).add_messages());
        mydialoguer = speaks ? d_make() : nullptr;
        myinteract = interaction::on;
        talked++;
        snd_play(snd_save);
        for (std::size_t id = who::nobody; id <= who::zideza; id++) global::hp[id] = std::max(global::hp[id], global::maxhp[id]);
    }

    void step() override {
        if (myinteract != interaction::on || mydialoguer) return;
        make<obj_savemenu>();
        myinteract = interaction::off;
    }
};
