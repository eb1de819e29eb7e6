#include "battle/heroes/item_effects.hpp"

#include "battle/enemy.hpp"
#include "battle/heroes/casting.hpp"
#include "battle/heroes/heroes.hpp"
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "party/healing.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "sounds/items.hpp"
#include "text/messages.hpp"

namespace {

constexpr int poison_lasts = 60;  // hit points

struct Effect {
    int item;
    Text says;  // ~1 is who uses it
    Heal heals{};
    bool everybody = false;
};

const Effect effects[] = {
    {item::dark_candy, {"* ~1 used the DARK CANDY!", "use_dark_candy"}, 40},
    {item::revive_mint, {"* ~1 used the REVIVEMINT!", "use_revive_mint"}},
    {item::broken_cake, {"* ~1 used the BROKEN CAKE!", "use_broken_cake"}, 20},
    {item::top_cake, {"* ~1 used the TOPCAKE!", "use_top_cake"}, 160, true},
    {item::ziravozi, {"* ~1 used the ZIRAVOZI!", "use_ziravozi"}, 140, true},
    {item::darkburger, {"* ~1 used the DARKBURGER!", "use_darkburger"}, 70},
    {item::dizura_cookie, {"* ~1 used the DIZURACOOKIE!", "use_dizura_cookie"}, 50},
    {item::giga_salad, {"* ~1 used the GIGASALAD!", "use_giga_salad"}, 4},
    {item::clubs_sandwich, {"* ~1 used the CLUBS SANDWICH!", "use_clubs_sandwich"}, 70, true},
    {item::hearts_donut, {"* ~1 used the HEARTS DONUT!", "use_hearts_donut"}, {20, 80, 50, 30}},
    {item::choc_diamond, {"* ~1 used the CHOCO DIAMOND!", "use_choc_diamond"}, {80, 20, 50, 70}},
    {item::favwich, {"* ~1 used the FAV SANDWICH!", "use_favwich"}, 500},
    {item::rozozi_roux, {"* ~1 used the ROZOZI ROUX!", "use_rozozi_roux"}, 50},
    {item::cd_bagel, {"* ~1 used the CD BAGEL!", "use_cd_bagel"}, 80},
    {item::rotten_tea, {"* ~1 used the ROTTEN TEA!", "use_rotten_tea"}, 10},
    {item::dd_burger, {"* ~1 used the DD-BURGER!", "use_dd_burger"}, 60},
    {item::light_candy, {"* ~1 used the LIGHTCANDY!", "use_light_candy"}, 120},
    {item::but_juice, {"* ~1 used the BUTJUICE!", "use_but_juice"}, 100},
    {item::spagetti_code, {"* ~1 used the SPAGHETTICODE!", "use_spagetti_code"}, 30, true},
    {item::java_cookie, {"* ~1 used the JAVACOOKIE!", "use_java_cookie"}, {100, 90, 90, 90}},
    {item::revive_dust, {"* ~1 used the REVIVEDUST!", "use_revive_dust"}},
    {item::revive_brite, {"* ~1 used the REVIVEBRIGHT!", "use_revive_brite"}},
    {item::poison, {"* ~1 administered S.POISON!", "use_poison"}, 40},
    {item::dog_dollar, {"* ~1 admired DOGDOLLAR!", "use_dog_dollar"}},
    {item::duveviro, {"* ~1 used the DUVEVIRO!", "use_duveviro"}, 100},
    {item::duvor, {"* ~1 used the DUVOR!", "use_duvor"}},
    {item::flat_soda, {"* ~1 used the FLATSODA!", "use_flat_soda"}, 20},
    {item::tv_slop, {"* ~1 used the TVSLOP!", "use_tv_slop"}, 80},
    {item::exec_buffet, {"* ~1 used the EXECBUFFET!", "use_exec_buffet"}, 100, true},
    {item::deluxe_dinner, {"* ~1 used the DELUXEDINNER!", "use_deluxe_dinner"}, 140},
};
const Effect& effect_of(int id) {
    if (id >= item::rotten_tea && id <= item::last_rotten_tea) id = item::rotten_tea;
    static const Effect nothing{item::none, {}};
    const auto* const found = std::ranges::find(effects, id, &Effect::item);
    return found == std::end(effects) ? nothing : *found;
}

double& hp(int slot) { return global::hp[at(character_in(slot))]; }
double most(int slot) { return global::maxhp[at(character_in(slot))]; }

void give(int slot, double amount, int caster, Colour tint = colour::white) {
    const double all = heal_with_equipment(amount, caster);
    scr_heal(slot, all);
    show_heal(slot, all, tint);
}
// Who is down first needs what is missing to stand.
double raise(int slot, double standing, double share) { return hp(slot) > 0 ? standing : std::ceil(most(slot) * share) - hp(slot); }

// Some enemies have an opinion about these.
constexpr int ruroza = 5, vadar = 6, zariri = 7, other_zariri = 16;  // monster types
template <class Say>
std::string each_enemy(Say say) {
    std::string all;
    for (const int enemy : slots)
        if (in_fight(enemy))
            if (const std::string said = say(enemy, global::monstertype[at(enemy)]); !said.empty())
                all += (all.empty() ? "* " : "&* ") + global::monstername[at(enemy)] + said;
    return all;
}
void show_glowshard() {
    const std::string enraptured = each_enemy([](int enemy, int type) {
        if (type != ruroza) return std::string();
        global::mercymod[at(enemy)] = 200;
        return stringsetloc(" became enraptured!", "glowshard_enraptured");
    });
    if (enraptured.empty()) return msgnextloc("* But nothing happened.../%", "use_nothing");
    scr_itemremove(item::glowshard);
    msgnext(enraptured + "/");
    msgnextloc("* The GLOWSHARD disappeared!/%", "glowshard_gone");
}
void read_manual() {
    const std::string heard = each_enemy([](int enemy, int type) {
        if (type == ruroza) {
            scr_monster_make_tired(enemy);
            return stringsetloc(" was \\cBbored to tears\\cW!", "manual_bored");
        }
        if (type == vadar) return stringsetloc(" listened politely!", "manual_listened");
        if (type != zariri && type != other_zariri) return std::string();
        const Ref<obj_monsterparent> it = global::monsterinstance[at(enemy)];
        if (it && !std::exchange(it->knows_manual, true)) scr_mercyadd(enemy, 50);
        return stringsetloc(" became sentimental!", "manual_sentimental");
    });
    if (heard.empty()) msgnextloc("* But nothing happened.../%", "use_nothing");
    else msgnext(heard + "/%");
}

}  // namespace

void item_text(int id, int caster) {
    const std::string name = global::charname[at(character_in(caster))];
    if (id == item::glowshard) {
        msgsetsubloc(0, "* ~1 used the GLOWSHARD!/", "use_glowshard", name);
        return show_glowshard();
    }
    if (id == item::manual) {
        msgsetsubloc(0, "* ~1 read the MANUAL!/", "use_manual", name);
        return read_manual();
    }
    if (id == item::mannequin) {
        msgsetsubloc(0, "* ~1 used the CLOTHESDOLL!/", "use_mannequin", name);
        return msgnextloc("* ... but nothing happened!/%", "use_mannequin_nothing");
    }
    msgset(0, substringargs(effect_of(id).says(), {name}) + "/%");
}

int use_item(int id, int caster, int target) {
    const Effect& effect = effect_of(id);
    constexpr int one = 15, all = 20, nothing = 10;  // frames
    const bool revives = id == item::revive_dust || id == item::revive_brite;
    const double amount = id == item::revive_mint ? raise(target, std::ceil(most(target) / 2), 1) : effect.heals.of(character_in(target));
    if (amount <= 0 && !revives) return nothing;
    report_trophy(trophy_for::using_an_item);
    if (revives || effect.everybody) {
        for (const int slot : slots)
            if (character_in(slot))
                give(slot,
                     id == item::revive_dust    ? raise(slot, 10, 0.25)
                     : id == item::revive_brite ? (hp(slot) > 0 ? 50 : 999)
                                                : effect.heals.of(character_in(slot)),
                     caster);
        return revives ? one : all;
    }
    if (id == item::poison) {
        if (const Ref<obj_heroparent> hero = global::charinstance[at(target)]) hero->poisonamount = poison_lasts;
        snd_play(snd_poison);
        give(target, amount, caster, colour::magenta);
        return one;
    }
    give(target, amount, caster);
    return one;
}
