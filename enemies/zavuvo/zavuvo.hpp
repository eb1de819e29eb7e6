// The press: a camera on legs that wants everybody in its album. Players know it as Veradez.
//
//   zavuvo.cpp         who it is, and how it fights     rain.cpp    bullets that fall through its pictures
//   turning_photo.cpp  ... which it photographs          wishes.cpp  the photos that it asks for, and how it likes them
//   axes.cpp           a photo that throws axes          portrait.cpp  somebody has to hold still, and can't
//   camera.hpp         the camera in the party's hands, and what there is to photograph
#pragma once

#include "battle/enemy.hpp"

// The last ones it never thinks of by itself.
enum class Wish { anybody = 1, smile, tongue, explosion, duzazi, other_smile, other_tongue, family, pose, pipes, palms, volley, fireworks, guests, blink };

struct obj_zavuvo_enemy : Object<obj_zavuvo_enemy, obj_monsterparent> {
    bool amiabossfight = false;        // the photo battle of the show: the host comments, and one wish follows the other
    int photoactcount = 1;             // a Wish
    bool justusedcameraact = false;    // since it last spoke
    bool photosuccessballoon = false;  // and that was what it had asked for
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
    void somebody_speaks() const override;
    void was_shot_at() override { shot_at = true; }
    void draw_body() override;

    Wish wish() const { return static_cast<Wish>(photoactcount); }
    bool speaks() const { return !speech.over(); }
    void say_while_it_turns();
    void wear(Sprite picture, double frame = 0) { worn_pose = picture, pose_frame = frame; }  // none: its own again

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
    Sequence takes_its_time(std::string then);
    void balloon_opens(const std::string& words, double dx = 0, double dy = 0) const;
    std::string remark();
    std::pair<std::string, std::string> about_photo();  // two balloons; none: it has nothing to say about it
    void wish_for_more(bool good, bool was_photographed);
    void wish_by_key();  // in debug mode: the digits
    Sequence pose();

    Sequence lets_other_begin();
    void call_out(const Text& words, draw::Point tail, double style) const;
    draw::Point over_it() const { return {x + 30, y + 35}; }

    static bool alone();
    static bool has_partners();  // whose bullets it photographs
    int attackorder = 0;
    bool shot_at = false;
    std::array<bool, 16> asked_again{};
    Sequence speech;  // on the show it waits until it has been heard
    Sequence posing;
    Sprite worn_pose;
    double pose_frame = 0;
};
