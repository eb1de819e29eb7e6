// Who speaks: the voice and letters of a speaker's texts, and the portrait beside them.
#pragma once

#include <span>
#include <string>

#include "engine/object.hpp"

// Sets style, portrait and a calm face for what is said next: "daroz", "duzazi", "no_name" ...
void scr_speaker(std::string_view name);

// A silent message that changes the face between two lines.
void scr_anyface(std::string_view speaker, int slot, int expression);
void scr_anyface(std::string_view speaker, int slot, std::string_view expression);
void scr_anyface_next(std::string_view speaker, int expression);

struct Face {
    int number;    // global::fc
    char letter;    // behind "\F" in a message; 0: it has none
    const char* sheet;  // a picture whose frames are the expressions; "": nothing to show
    double dx, dy;
};
std::span<const Face> faces();

struct obj_face_parent : Object<obj_face_parent> {
    int mouthmove = 0;  // a voice has spoken: the mouth moves
    FIELDS(mouthmove)
};

// The portrait beside a text. It reads global::fc and global::fe anew in every frame.
struct obj_face : Object<obj_face, obj_face_parent> {
    int mouthtimer = 0;
    int face_index = 0;  // 0 mouth closed, 1 open
    int nowface = 0, facechange = 2, buffer = 4, battletimer = 0;
    double f = 1;
    FIELDS(mouthtimer, face_index, nowface, facechange, buffer)

    void create() override;
    void step() override;
    void draw() override;

private:
    void draw_pointing_host() const;
};
