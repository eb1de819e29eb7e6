// Things and figures that answer when the player presses confirm in front of them.
//
// The player turns the object towards Rova (`facing`), sets `myinteract` to begun and calls addressed(). The object does the rest: it holds the
// player with begin_talk() and calls release_player() when it is done.
#pragma once

#include "core/globals.hpp"
#include "overworld/scenery/solids.hpp"

struct obj_textbox;

// Interface of everything that the player can talk to or look at.
struct Addressable {
    virtual void addressed() {}

    int myinteract = interaction::off;
    int facing = 0;                // 0 down, 1 right, 2 up, 3 left
    std::string extflag = "none";  // its tag, to tell it from similar ones; set by the room or by a scene
    std::string says;              // the key of a talk, if it always says the same text
    Ref<obj_textbox> mydialoguer;

    Instance& body() { return dynamic_cast<Instance&>(*this); }  // its place, its picture ...

protected:
    ~Addressable() = default;
};

struct obj_interactable : Object<obj_interactable>, Addressable {
    obj_interactable() { frame_speed = 0; }
    FIELDS(myinteract, facing, extflag, says)
};

// Like obj_interactable, but it blocks the way.
struct obj_interactablesolid : Object<obj_interactablesolid, obj_solidblock>, Addressable {
    obj_interactablesolid();
    FIELDS(myinteract, facing, extflag, says)
    void create() override;
    void addressed() override;
    void step() override;
};

// An area that can be read. Its own text is only a placeholder.
struct obj_readable : Object<obj_readable, obj_interactable> {
    obj_readable();
    void addressed() override;
    void step() override;
};

void scr_interact(Ref<>);

// Holds the player for a talk in the narrator's voice. The party's panel makes room for the text box.
void begin_talk();
// Ends the talk: the player can walk again, and confirm is ignored for `confirm_buffer` frames.
void release_player(Addressable&, int confirm_buffer = 5);
// Frees the player after a scene. Confirm is ignored for some frames, so that a hurried press doesn't start the scene again.
void free_player_after_press(const Instance& by);
// For the step of an object that has opened a text box: releases the player once the box is closed. Returns true in that frame.
bool release_after_talk(Addressable&, int confirm_buffer = 5);

// An NPC's picture for each direction.
struct TalkSprites {
    Sprite dtsprite, rtsprite, utsprite, ltsprite;
};
void scr_npcdir(Ref<>, int facing, const TalkSprites&);

// An invisible area for scenes: confirm in front of it sets `myinteract` to on, and the scene does the rest.
struct obj_trigger_interact : Object<obj_trigger_interact, obj_interactable> {
    Con con = 0;
    int timer = 0;
    bool strict = true;    // true: works only while the player is free
    bool issolid = false;  // true: blocks the way
    bool face0allowed = true, face1allowed = true, face2allowed = true, face3allowed = true;
    Ref<obj_solidblock> mysolid;
    FIELDS(con, timer, strict, issolid, face0allowed, face1allowed, face2allowed, face3allowed)

    obj_trigger_interact();
    void end_step() override;
    void addressed() override;
    void destroyed() override;
};

// Base class of a room's own small scenes.
struct obj_event_room : Object<obj_event_room> {
    Con con = 0;
    int timer = 0;
    int entrance = 0;  // number of the entrance by which the player came in
    int talked = 0;
    FIELDS(con, timer, entrance, talked)

    void create() override;
    void alarm4() override { con += 1; }
};
