// The third show. The party has seen the fountain and refuses to play, so the host shuts them in, and the show has no end any more.
//
// Its queue stops at a custom wait, with the party in capsules. From there the encore continues (encore/encore.hpp).
#pragma once

#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "gfx/markers.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/red_stage.hpp"
#include "show/stage/screen.hpp"

struct obj_laugh_track;

struct obj_ch3_GSC07 : Object<obj_ch3_GSC07, obj_story_scene> {
    Ref<obj_actor> rova_actor, daroz_actor, duzazi_actor;
    bool daroz_punch = false;  // true: Daroz hits the glass again and again
    int daroz_punch_timer = 0;
    FIELDS(daroz_punch, daroz_punch_timer)

    obj_ch3_GSC07();
    void prepare() override;
    void begin() override;
    void play() override;
    void step() override;
    bool due() const override;

private:
    int host = 0;  // the host's slot
    Ref<obj_ch3_GSC07_bg> bg_vfx;
    Ref<obj_marker> blackall;
    Ref<obj_marker> dim;  // darkens the stage, behind the figures on it
    Ref<obj_ch3_audience> audience;
    Ref<obj_dw_gameshow_screen> gameshow_screen;
    Ref<obj_laugh_track> laugh_track;
    bool slow_writer = false;

    void type_slowly() const;
    void lights_go_on();
    void host_welcomes_party() const;
    void friends_refuse() const;
    void host_proposes_encore();
    void host_shuts_party_in();
    void host_turns_everything_up();
    void party_is_trapped();

    void capture(const Ref<obj_actor>&, int mode, double depth) const;
    void turn_red(double how_far) const;
    void lights_down(double how_far, int frames) const;
};
