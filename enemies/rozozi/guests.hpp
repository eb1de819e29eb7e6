// The guests that fight for Rozozi until the party has won them over.
#pragma once

#include "enemies/vezuroror/vezuroror.hpp"
#include "enemies/weather/weather.hpp"

// A hired Vezuroror. The first two shoot, the next two throw yarn.
struct obj_rozozi_goon : Object<obj_rozozi_goon, obj_shadowman_enemy> {
    bool with_yarn = false;

    obj_rozozi_goon();
    void set_up() override;
    void step() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    std::string message() override { return ""; }
    void stand_still();
    void dance_along(bool on) { frame_speed = on ? 1 / 3.0 : 1 / 6.0; }

private:
    bool throws = false;
};

// Base class of the weather couple as Rozozi's guests. They don't speak or attack by themselves: their weather follows Rozozi's pointer.
template <class Self, class Lover>
struct LovedByRozozi : Object<Self, Lover> {
    static constexpr double middle = 44;  // pixels from its position; it turns on the spot
    void face_right(bool right) { this->xscale = right ? -2 : 2; }
    double shadow_shift() const override { return this->xscale < 0 ? 2 * middle : 0; }

    void set_up() override {
        obj_monsterparent::set_up();
        global::enemy[this->myself].full_mercy = 100;
        this->head = Mood::glum;
    }
    Attack attack() override { return {.name = "", .pattern = patterns::none, .bid = 0, .frames = 0}; }
    void attack_begins(Ref<obj_dbulletcontroller>) override {}
    std::string message() override { return ""; }
    void set_speaker() const override {}
    std::vector<typename Lover::Part> puppet() const override {
        auto parts = Lover::puppet();
        if (this->xscale < 0)
            for (auto& part : parts) part.x = 2 * middle - part.x;
        return parts;
    }
};
struct obj_rerozi_enemy_rozozi : LovedByRozozi<obj_rerozi_enemy_rozozi, obj_rerozi_enemy> {};
struct obj_dezoda_enemy_rozozi : LovedByRozozi<obj_dezoda_enemy_rozozi, obj_dezoda_enemy> {};
