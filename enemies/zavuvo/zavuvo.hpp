// Veradez: a camera on legs. The code calls it Zavuvo.
//
//   zavuvo.cpp         its data and its turn             rain.cpp      bullets for its photos
//   turning_photo.cpp  photos that rotate bullets        wishes.cpp    the photos that it asks for, and its remarks about them
//   axes.cpp           a photo that throws axes          portrait.cpp  a portrait of Daroz or Duzazi
//   camera.hpp         the camera in the party's hands, and its motifs
#pragma once

#include "battle/enemy.hpp"

// The wishes after `family` are only for plays.
enum class Wish { anybody = 1, smile, tongue, explosion, duzazi, other_smile, other_tongue, family, pose, pipes, palms, volley, fireworks, guests, blink };

struct obj_zavuvo_enemy : Object<obj_zavuvo_enemy, obj_monsterparent> {
    // Difficulty of the photos that rotate bullets. Veradez uses `for_good` and `many`; the test room for attacks offers all of them.
    enum Photos {
        for_good,     // a single photo, which rotates until the turn is over
        large,        // a single larger photo; bullets outside it disappear
        somewhere,    // a single photo of a random part of the box
        many,         // one photo after another, each of a random part
        many_sliding  // photos that slide instead of rotating
    };

    bool amiabossfight = false;        // true: the photo battle on the show, with the host's comments and the wishes in order
    int photoactcount = 1;             // a Wish
    bool justusedcameraact = false;    // a photo has been taken since it last spoke
    bool photosuccessballoon = false;  // the photo showed what it had asked for
    bool acedrotationphoto = false;    // its next photos are harder to take
    FIELDS(amiabossfight, photoactcount, justusedcameraact, photosuccessballoon, acedrotationphoto)

    obj_zavuvo_enemy();
    void create() override;
    void set_up() override;
    void step() override;
    std::string line() override;
    draw::Point mouth() const override { return {x - 5, global::enemy[myself].y}; }
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override;
    void set_speaker() const override;
    void was_shot_at() override { shot_at = true; }
    void draw_body() override;

    Wish wish() const { return static_cast<Wish>(photoactcount); }
    bool speaks() const { return !speech.over(); }
    void comment_on_turn();
    void wear(Sprite picture, double frame = 0) { worn_pose = picture, pose_frame = frame; }  // empty: its usual sprite

    // --- What its ACTs start
    Sequence easy_photo();
    Sequence tough_photo();
    Sequence power_photo();
    void daroz_poses();
    void duzazi_poses();

private:
    Sequence be_photographed(int frames_to_aim, bool power = false);
    Sequence portrait();  // portrait.cpp
    Sequence adieu();
    Sequence second_balloon(std::string then);
    void balloon_opens(const std::string& words, double dx = 0, double dy = 0) const;
    std::string remark();
    std::pair<std::string, std::string> about_photo();  // two balloons; "": no remark
    void wish_for_more(bool good, bool was_photographed);
    void wish_by_key();  // in debug mode: the digits
    Sequence pose();

    Sequence lets_other_begin();
    void call_out(const Text& words, draw::Point tail, double style) const;
    draw::Point above_head() const { return {x + 30, y + 35}; }

    static bool alone();
    static bool has_partners();  // enemies whose bullets it photographs
    int attackorder = 0;
    bool shot_at = false;
    std::array<bool, 16> asked_again{};
    Sequence speech;  // on the show, the battle waits until it is over
    Sequence posing;
    Sprite worn_pose;
    double pose_frame = 0;
};
