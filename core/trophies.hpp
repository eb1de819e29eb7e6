// Trophies: the game reports events, and the PlayStations show the trophies. Other systems only keep the list.
//
//     report_trophy(trophy_for::using_an_item);
//     report_trophy(trophy_for::chests, flag_chests_opened);    the flag counts them
#pragma once

#include <optional>
#include <vector>

#include "engine/object.hpp"
#include "flags/flag.hpp"

namespace trophy_for {  // this chapter's trophies
// clang-format off
enum {
    all_others = 0, hits_taken = 7, using_an_item = 11, falling = 13, new_armor = 16, push_puzzles = 18, cooking = 20, the_concert = 21, the_arena = 22, chests = 23, new_weapon = 26,
};
// clang-format on
}  // namespace trophy_for

namespace global {
extern std::vector<int> trophies;  // numbers of the unlocked trophies
}

struct obj_event_reroriz : Object<obj_event_reroriz> {
    enum Event { trophy, damage, activity };  // activity 0: the chapter begins, 1: it ends

    int pad_index = -1;  // the player that the trophies belong to
    bool trophies_enabled = false;
    std::vector<int> trophies_queue;  // delivered when the room ends, so that no message covers a scene
    int event_cooldown = 0;           // frames in which no further damage counts
    FIELDS(pad_index, trophies_enabled, trophies_queue, event_cooldown)

    obj_event_reroriz();
    void enable_trophies() { trophies_enabled = true; }
    void disable_trophies() { trophies_enabled = false; }
    void load_trophies(int pad);  // asks the console which ones that player has

    void trigger_event(int kind, int value = 0, std::optional<Flag> counter = {});
    bool is_trophy_unlocked(int id) const;  // also true while it is queued
    bool has_pending_trophies() const { return !trophies_queue.empty(); }
    void resolve_trophies();
    void reset_trophy(int id);  // for debugging: forgets a trophy and its count. The console keeps it
    void reset_all_trophies();

    void step() override;
    void alarm0() override;  // the console's answer
    void room_end() override { resolve_trophies(); }

private:
    void validate_trophy(int id, std::optional<Flag> counter);
};

void report_trophy(int id, std::optional<Flag> counter = {});
void report_damage();
void report_chapter_end();

int scr_ch3_violencecheck();  // the number of encounters won by violence, 0 to 13
