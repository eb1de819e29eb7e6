// The host's changes to the battle's rules.
#include "battle/rules.hpp"

#include "battle/state.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/on_air.hpp"
#include "party/party.hpp"

struct obj_darud_rules : Object<obj_darud_rules, obj_battlerules> {
    static Ref<obj_darud_enemy> host() { return the<obj_darud_enemy>(); }
    static Ref<obj_darud_zoom> air() { return the<obj_darud_zoom>(); }

    bool talk_goes_on() const override { return host() && host()->speaks(); }

    // Only the game is visible; in the FINAL EPISODE the party's hit points, too.
    bool panel_hidden() const override { return air() && air()->shows_game() && !air()->final_episode && !host()->is_finale; }
    double panel_lowered() const override { return air() && air()->final_episode && !host()->is_finale ? 58 : 0; }

    // --- Hits on the party -----------------------------------------------------------------------------------------------------------
    void before_hit() override {
        if (host()) host()->gothit = true;
    }
    bool true_damage() const override { return host() && host()->minigameinsanity; }
    int aim(int slot) override {
        const int duzazi = slot_of(who::duzazi);
        return host() && host()->popularboy && duzazi >= 0 && stands(duzazi) ? duzazi : slot;
    }
    bool only_a_miss() override { return air() && air()->game && !host()->pays_at_once && air()->game->takes_hit(); }

    // --- Hits on the host: Rova's are strong if the night's last boss has been beaten ----------------------------------------------------
    double blow_damage(int slot, double damage) override {
        constexpr double practised = 3, unpractised = 0.5;
        if (!host() || character_in(slot) != who::rova) return damage;
        return std::ceil(damage * (host()->night_boss_beaten ? practised : unpractised));
    }
    void grazed() override { scr_darud_add_score(1); }
};
