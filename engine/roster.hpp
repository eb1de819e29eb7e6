// Manages the lifetime and order of instances. For the engine only: the game uses object.hpp.
#pragma once

#include "object.hpp"
#include "space.hpp"

class Roster {
public:
    // Makes an instance with its type's initial values. Its create handler hasn't run yet.
    static Instance& make(Type&, double x, double y);
    static void start(Instance&);  // runs its create handler

    static Instance* find(Handle);
    static Instance* find_aside(Handle);  // also finds instances that are put aside
    static bool lives(const Instance& it) { return !it.is_destroyed && it.is_active; }
    static void destroy(Instance&, bool by_code);
    static void bury();  // frees the instances destroyed in this frame

    static void set_active(Instance&, bool);

    // Takes an instance out of its room without destroying it, and puts it back as the newest one.
    static void lift_out(Instance&);
    static void put_back(Instance&, long frames_away);

    // Calls `act` for each living instance that was there when the phase began and overrides one of `handlers`
    // (0: all), oldest first.
    template <class Act>
    static void phase(std::uint32_t handlers, Act act) {
        const std::vector<Instance*>& all = type_of<Instance>().members;
        const std::size_t end = all.size();
        for (std::size_t i = 0; i < end; i++) {
            Instance& it = *all[i];
            if (it.is_destroyed || !it.is_active || (handlers && !(it.handlers & handlers))) continue;
            if (handlers) space_begin_handler(it);
            act(it);
        }
    }

    static void remember_place(Instance& it) {
        it.xprevious = it.x;
        it.yprevious = it.y;
    }
    static void ring_alarms(Instance&);
    static void move(Instance&);
    static void animate(Instance&);
    static void watch_view(Instance&, const Instance::Box& view);
    static bool draws(const Instance& it) { return it.visible && (it.sprite || (it.handlers & handler::draw)); }

private:
    static void enlist(Instance&);
    static void follow_path(Instance&);
};
