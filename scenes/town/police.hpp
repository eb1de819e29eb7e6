// The events in the police station: the dogs' escape, and the alarm.
#pragma once

#include "scenes/town/town_event.hpp"

struct obj_marker;
struct obj_npc_sign;
struct obj_npc_zarezoraroz_cop;
struct obj_solidblock;

inline constexpr int in_the_cell = 0, escaped = 1, alarm_rings = 2;  // flag_prisoners

struct obj_npc_police : Object<obj_npc_police, obj_town_event> {
    void create() override;
    void step() override;
    void alarm1() override;  // the song of the alarm

    void break_jail();   // Vazore laughs, and strikes her desk
    void raise_alarm();  // the deputy sounds the alarm

private:
    void set_up_prisoners();
    void set_up_empty_cell();
    void sort_depths() const;

    Sequence dogs_escape(), into_the_lock(), dogs_run(), vazore_runs_after_dogs(), deputy_goes_to_wall();

    Sequence flight;      // the keys' way into the lock
    bool pounds = false;  // true while Vazore pounds on her desk
    int pounded_for = 0;
    Ref<obj_marker> desk, keys, boombox, bars, vazore;
    Ref<obj_npc_zarezoraroz_cop> deputy;
    std::array<Ref<>, 5> dogs;  // in the order in which they run
    Ref<obj_npc_sign> before_desk, beside_desk;
    Ref<obj_solidblock> cell_front;
};
