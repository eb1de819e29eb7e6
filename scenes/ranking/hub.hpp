// The hall of ranks. The rank of the last board decides which doors are open, again at each visit.
#pragma once

#include "core/sequence.hpp"
#include "cutscene/actor.hpp"
#include "flags/flag.hpp"
#include "gfx/markers.hpp"
#include "text/talk.hpp"

struct obj_npc_room;
struct obj_readable_room1;
struct obj_solidblock;

struct obj_room_ranking_hub : Object<obj_room_ranking_hub> {
    enum Scene { idle = -1, z_talk = 50, rerozi_alone = 60 };  // `con = z_talk` starts that scene, which holds the player until its end
    Con con = idle;
    bool greeted = false;  // the clerk's welcome isn't repeated
    FIELDS(con, greeted)

    void create() override;
    void step() override;

    Flag board_flag() const;          // the flag with the rank that counts now
    bool counterfeit_active() const;  // true if the party has bought a false S-rank for this board, even if it is used up

private:
    enum { running = 99 };
    Cast cast;
    Ref<obj_marker> vovazo_marker, lonely;
    Ref<obj_readable_room1> vovazo_readable;
    Ref<obj_npc_room> rerozi_npc;
    Ref<obj_marker> z_rank_cover;
    Ref<obj_solidblock> z_rank_block;
    int looks = 0;  // Rova's facing after a scene
    Sequence remark;

    void clerk_answers();
    void open_doors(bool is_over);
    void move_the_clerks_mouth() const;
    void clerk_tells_of_z_rank();
    Sequence friends_notice();
    void unlock_z_rank();
    void talk_with_rerozi();
    void rerozi_says(const Talk&) const;
    void rerozi_sobs(const Talk&) const;
    void rerozi_sniffs() const;
};
