// The encore. Quiz, battle and challenge alternate, with healing when it is needed. After the last challenge and one more quiz, only battles follow,
// until the party presses the OFF button of the host's remote control in one of them.
//
//   encore.cpp  the order of the parts, and each part             lines.cpp  the host's texts, round by round
//   stage.cpp   the stage at its beginning                        zoom.cpp   into the battle
//   kitchen.cpp, song.cpp, rush.cpp  its challenges, each in a room of its own
#pragma once

#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "gfx/markers.hpp"
#include "scenes/show/encore/lines.hpp"
#include "show/stage/funometer.hpp"
#include "show/stage/lava_screen.hpp"
#include "show/stage/red_stage.hpp"

struct obj_ch3_GSD01 : Object<obj_ch3_GSD01, obj_story_scene> {
    // --- Taken over from obj_ch3_GSC07, if the encore follows it directly
    struct Trapped {
        Ref<obj_actor> rova, daroz, duzazi;
        Ref<obj_ch3_GSC07_bg> stage;
    };
    std::optional<Trapped> before;
    int daroz_punch_timer = 0;

    int event_count = 0;   // challenges that are over
    int battle_count = 0;  // battles that have begun
    int heal_count = 0;
    bool healed_previous = false;  // true if healing was needed the last time
    bool daroz_punch = false, daroz_punch_sound = true;
    FIELDS(event_count, battle_count, heal_count, healed_previous, daroz_punch, daroz_punch_timer)

    obj_ch3_GSD01();
    void prepare() override;
    void begin() override;
    void play() override;
    void step() override;
    bool due() const override;
    void room_start() override { is_back = true; }

private:
    int host = 0;  // the host's slot
    Ref<obj_ch3_GSC07_bg> bg_vfx;
    Ref<obj_marker> blackall;
    Ref<obj_dw_gameshow_screen_lava> lava_screen;
    Ref<obj_dw_tv_funometer> funometer;
    bool is_back = false;  // true: back from a challenge in another room

    // --- stage.cpp
    void set_the_stage();
    void take_over();
    void introduce();

    // --- encore.cpp
    void next_round();
    void go_on();
    void quiz();
    void fight();
    void heal_if_needed();
    void heal_party() const;
    void next_challenge();
    void leave_for(Room);

    void move(lava::Motion) const;
    void chase(lava::Event, const std::vector<Beat>&);
    void slide_host(double to_x, double curve = ease::cubic) const;
    void look_at_meter(const std::function<void()>& appears);
    void tell(const std::vector<Beat>&, const std::function<void()>& appears);
    void hurry_host() const;
    void show_trapped(bool) const;
    void pose_partners();
    bool host_repeats_himself() const;
};
