// The camera, for one photo: the directions move it over the battle, and confirm takes the photo.
//
//   camera.cpp  the session, and what a photo is worth
//   smiles.cpp, crowd.cpp, explosions.cpp, motifs.cpp  the motifs that the enemy asks for
//   hide_and_seek.cpp, volley.cpp, guests.cpp          motifs for plays only: `set obj_zavuvo_enemy.photoactcount = 10`
#pragma once

#include "enemies/zavuvo/zavuvo.hpp"

struct obj_zavuvo_photo_controller;
using Camera = obj_zavuvo_photo_controller;

struct Verdict {
    double mercy = 0;  // for every enemy
    std::string words;
    bool great = false;  // the photo shows what the enemy has asked for
    int points = 0;      // paid by the host
};

// Mercy for a photo, on the show and elsewhere, and the extra mercy for a PowerPhoto.
struct Worth {
    double show = 0, show_power = 0, usual = 0, usual_power = 0;
};

// Base class of motifs. A motif exists from the start of the session until the photo has been taken.
class Motif {
public:
    virtual ~Motif() = default;
    virtual void begin(Camera&) {}
    virtual void frame(Camera&) {}                 // while the camera is aimed
    virtual bool busy() const { return false; }    // the time doesn't run out meanwhile
    virtual bool caught(const Camera&) const = 0;  // true: it is in the centre of the picture, and does what it should
    virtual bool promising(const Camera&) const;   // the reticle turns green
    virtual Text missed(const Camera&) const;      // what the host says to a photo of something else
    virtual Worth worth(const Camera&, bool good) const { return good ? Worth{10, 10, 80, 20} : Worth{6, 6, 25, 25}; }
    virtual Verdict judge(const Camera&) const;
    virtual bool is_printed() const { return true; }
};
std::unique_ptr<Motif> anybody();
std::unique_ptr<Motif> smile(bool hard);
std::unique_ptr<Motif> tongue();
std::unique_ptr<Motif> explosion();
std::unique_ptr<Motif> crowd();
std::unique_ptr<Motif> family();
std::unique_ptr<Motif> pose();
std::unique_ptr<Motif> pipes(bool hard);
std::unique_ptr<Motif> palms(bool hard);
std::unique_ptr<Motif> volley();
std::unique_ptr<Motif> fireworks();
std::unique_ptr<Motif> guests();

struct obj_zavuvo_photo_controller : Object<obj_zavuvo_photo_controller> {
    static constexpr double width = 164, height = 128, reticle = 9;
    Ref<obj_zavuvo_enemy> enemy;  // its ACT started the session
    bool powerphoto = false;
    int timer = 0, timer_duration = 300;  // frames to aim
    int introtimer = 0;                   // frames since the camera has appeared
    FIELDS(timer, timer_duration, introtimer)

    void create() override;
    void draw() override;
    void draw_end() override;  // so that a photo shows what the player saw
    void draw_screen() override;
    void clean_up() override;

    // --- For motifs ------------------------------------------------------------------------------------------------------------------
    bool sees(const Instance::Box&) const;                    // at least a part of it
    bool focuses(const Instance::Box&, double around) const;  // within `around` pixels of the reticle
    bool sees(int hero) const;
    int hero_in_focus() const;  // the hero nearest to the centre; who::nobody if the camera doesn't see this hero
    bool on_the_show() const { return enemy->amiabossfight; }
    double with_power(double mercy, double more) const { return powerphoto ? mercy + more : mercy; }
    Verdict hero_photo(int hero) const;  // the host has other words for the first photo of a hero

private:
    Sequence session();
    void aim();
    void take_photo();
    void add_mercy() const;
    void tidy_up();
    void say(const std::string& words);
    void draw_finder() const;
    void draw_print() const;

    std::unique_ptr<Motif> motif;
    Sequence steps;
    PerSlot<int> faces{};      // the party's faces before the session
    draw::Surface frame_copy;  // the frame in which the photo was taken
    draw::Part photo_part{};   // the part of `frame_copy` that is on the photo
    bool good = false;         // true: the camera sees something that is worth a photo
    bool taken = false, printed = true, over = false;
    double tilt = 0;
    int flash = 0;            // frames; over the last ten it fades
    double praise_timer = 0;  // frames since a great shot
    Verdict verdict;
};

extern const Text nothing_shot, not_posed, not_centred;  // what the host says
std::string kind_words();                                // what Veradez says
Text missed_all(const Camera&);                          // for a photo that shows nothing
void draw_viewfinder(double x, double y, double width, double height, double alpha, bool good);

void make_room(bool daroz_stays = false);  // moves enemies to the right, and heroes to the left
