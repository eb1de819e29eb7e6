// The speaking face beside a text.
#pragma once

#include <optional>

#include "engine/object.hpp"

// The numbers of global::fc.
namespace face {
enum {
    nobody,
    daroz,
    duzazi,
    zideza,
    rovire,
    dizura,
    divo,
    vazore = 9,
    vidozo,
    viduru,
    dazaze,
    vudod,
    revedezovo,
    dazi,
    zivuz,
    zorozo,
    rozozi,
    derareruruv,
    king,
    queen,
    host
};
}  // namespace face

std::optional<int> face_by_letter(char32_t letter);  // for the code "\F"
Sprite face_sheet(int face);                         // its expressions are the frames

// Base class of objects that move their mouth while a text is typed.
struct obj_face_parent : Object<obj_face_parent> {
    int mouthmove = 0;
    FIELDS(mouthmove)
};

// Shows the portrait global::fc with the expression global::fe, which it reads in every frame.
struct obj_face : Object<obj_face, obj_face_parent> {
    int mouthtimer = 0;
    int face_index = 0;  // 1: the mouth is open
    int nowface = 0;     // the portrait drawn last
    int facechange = 2;  // frames until a new portrait is drawn
    int buffer = 4;      // frames until the mouth can move
    int battletimer = 0;
    double f = 1;
    double lowered = 0;  // pixels: it rises with the battle's panel
    FIELDS(mouthtimer, face_index, nowface, facechange, buffer)

    void create() override;
    void step() override;
    void draw() override;

private:
    void draw_host() const;
};
