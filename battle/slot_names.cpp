// Names by which plays access the members of a slot: `set monsterhp[1] = 5` is global::enemy[1].hp.
#include <memory>

#include "battle/state.hpp"

namespace {

// Presents one member of all slots as an array.
template <class Slot, class T>
struct Column {
    // The column holds no values of its own, just this reference and the pointer to the member.
    PerSlot<Slot>& all;
    T Slot::*member;
    static constexpr std::size_t size() { return std::size(slots); }
    // Although the method is const, it returns a reference that can be written, because the value
    // belongs to the slot: `monsterhp[1] = 5` changes global::enemy[1].hp itself.
    T& operator[](std::size_t i) const { return all[i].*member; }

    Column(PerSlot<Slot>& all, T Slot::*member) : all(all), member(member) {}
    // Declared because the assignment below has a meaning of its own. A copy refers to the same
    // slots.
    Column(const Column&) = default;
    // The argument is ignored. The member gets its default from a new Slot in every slot: fights
    // becomes false, can_act true, attack_name " ". The other members of the slots keep their
    // values.
    Column& operator=(const Column&) {  // called when a new game resets it
        for (Slot& it : all) it.*member = Slot{}.*member;
        return *this;
    }
};

struct Name {
    // With void as its type, one kind of Name can hold columns of different types, and each is
    // still deleted as what it was made.
    std::shared_ptr<void> column;  // exists as long as the program runs

    // Slot and T are deduced from the arguments, so a row of the table names no types. A member of
    // the wrong kind of slot doesn't compile.
    template <class Slot, class T>
    Name(std::string_view name, PerSlot<Slot>& all, T Slot::*member) {
        // On the heap, the column keeps its address wherever the Name itself is stored.
        const auto made = std::make_shared<Column<Slot, T>>(all, member);
        globals::List(globals::for_a_game, name, *made);
        // Without this, the column just given to the list would be destroyed at the end of the
        // constructor.
        column = made;
    }
};

// Constructing a row registers its name. The string is what plays use, so a member can be renamed
// on the right while the string stays.
const Name names[] = {
    {"charaction", global::hero, &HeroSlot::action},
    {"charspecial", global::hero, &HeroSlot::special},
    {"chartarget", global::hero, &HeroSlot::target},
    {"charmove", global::hero, &HeroSlot::can_act},
    {"charcantarget", global::hero, &HeroSlot::can_be_hit},
    {"chardead", global::hero, &HeroSlot::fallen},
    {"charcond", global::hero, &HeroSlot::asleep},
    {"targeted", global::hero, &HeroSlot::targeted},
    {"temptension", global::hero, &HeroSlot::tension_before},
    {"battleat", global::hero, &HeroSlot::at},
    {"battlemag", global::hero, &HeroSlot::mag},
    {"acting", global::hero, &HeroSlot::acting},
    {"actingsingle", global::hero, &HeroSlot::acting_single},
    {"actingsimul", global::hero, &HeroSlot::acting_together},
    {"actingtarget", global::hero, &HeroSlot::act_target},
    {"actingchoice", global::hero, &HeroSlot::act_row},

    {"monster", global::enemy, &EnemySlot::fights},
    {"monstertype", global::enemy, &EnemySlot::type},
    {"monsterx", global::enemy, &EnemySlot::x},
    {"monstery", global::enemy, &EnemySlot::y},
    {"monstername", global::enemy, &EnemySlot::name},
    {"monstercomment", global::enemy, &EnemySlot::comment},
    {"monsterattackname", global::enemy, &EnemySlot::attack_name},
    {"monsterat", global::enemy, &EnemySlot::at},
    {"monsterdf", global::enemy, &EnemySlot::df},
    {"monsterhp", global::enemy, &EnemySlot::hp},
    {"monstermaxhp", global::enemy, &EnemySlot::maxhp},
    {"monstergold", global::enemy, &EnemySlot::gold},
    {"monsterexp", global::enemy, &EnemySlot::exp},
    {"mercymod", global::enemy, &EnemySlot::mercy},
    {"mercymax", global::enemy, &EnemySlot::full_mercy},
    {"sparepoint", global::enemy, &EnemySlot::spare_mercy},
    {"monsterstatus", global::enemy, &EnemySlot::tired},
    {"automiss", global::enemy, &EnemySlot::on_guard},
    {"hittarget", global::enemy, &EnemySlot::numbers},
};

}  // namespace
