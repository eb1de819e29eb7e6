// What answers when the player presses confirm in front of it.
//
// The player turns it towards itself (`facing`), sets `myinteract` to begun and calls its addressed(). The object does the rest:
// it takes the player with begin_talk() and gives him back with release_player() when it is done.
#pragma once

#include "core/globals.hpp"
#include "overworld/scenery/solids.hpp"

struct obj_textbox;

// What the player needs to know of it, whatever else it is.
struct Answers {
    virtual void addressed() {}

    int myinteract = interaction::off;
    int facing = 0;                // 0 down, 1 right, 2 up, 3 left
    std::string extflag = "none";  // its tag: which one of many alike it is; given by the room or by a scene
    std::string says;              // the key of a talk, if it always says the same
    Ref<obj_textbox> mydialoguer;

    Instance& body() { return dynamic_cast<Instance&>(*this); }  // its place, its picture ...

protected:
    ~Answers() = default;
};

struct obj_interactable : Object<obj_interactable>, Answers {
    obj_interactable() { frame_speed = 0; }
    FIELDS(myinteract, facing, extflag, says)
};

// The same, and it stands in the way.
struct obj_interactablesolid : Object<obj_interactablesolid, obj_solidblock>, Answers {
    obj_interactablesolid();
    FIELDS(myinteract, facing, extflag, says)
    void create() override;
    void addressed() override;
    void step() override;
};

// Says something of its own only when nothing more specific does.
struct obj_readable : Object<obj_readable, obj_interactable> {
    obj_readable();
    void addressed() override;
    void step() override;
};

void scr_interact(Ref<>);

// Takes the player's control for a talk in the narrator's voice. The party's panel makes room for the box.
void begin_talk();
// The talk is over: the player walks again, and for some frames confirm starts nothing new.
void release_player(Answers&, int confirm_buffer = 5);
// The same for a scene: whoever hurries doesn't begin it all anew.
void free_player_after_press(const Instance& by);
// For the step of whoever opened a box: releases the player once it is closed. True in that frame.
bool release_after_talk(Answers&, int confirm_buffer = 5);

// An NPC's pictures for talking, by the way it faces.
struct TalkSprites {
    Sprite dtsprite, rtsprite, utsprite, ltsprite;
};
void scr_npcdir(Ref<>, int facing, const TalkSprites&);

// An unseen place that a scene waits at: confirm in front of it turns `myinteract` on, and the scene does the rest.
struct obj_trigger_interact : Object<obj_trigger_interact, obj_interactable> {
    Con con = 0;
    int timer = 0;
    bool strict = true;    // only while the player is free
    bool issolid = false;  // it stands in the way, too
    bool face0allowed = true, face1allowed = true, face2allowed = true, face3allowed = true;
    Ref<obj_solidblock> mysolid;
    FIELDS(con, timer, strict, issolid, face0allowed, face1allowed, face2allowed, face3allowed)

    obj_trigger_interact();
    void end_step() override;
    void addressed() override;
    void destroyed() override;
};

// The base of a room's own small story.
struct obj_event_room : Object<obj_event_room> {
    Con con = 0;
    int timer = 0;
    int entrance = 0;  // the one the player came in by
    int talked = 0;
    FIELDS(con, timer, entrance, talked)

    void create() override;
    void alarm4() override { con += 1; }
};
