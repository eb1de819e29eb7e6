/*
 * Holds the fixed data of the items, one row for each kind, and hands it out as the span
 * item_table. scr_iteminfo() searches that span by id and works on a copy of the row, so nothing
 * changes the table while the game runs. Texts and prices that depend on the chapter, the save
 * file or the story are put into the copy there, and would replace whatever a row says about them.
 */
#include "party/item_table.hpp"

namespace {

// Rows are found by id and not by position, so their order is free, but of two rows with the same
// id only the first would be found. Fields that a row leaves out keep the defaults from Item.
// Numbers 19 to 21 need no rows, because scr_iteminfo() turns them into rotten_tea, 18, before it
// searches. The id none has no row either and yields a default Item. The effect texts are plain
// words: the amount that is healed outside of battles comes from `heals`, so a change to one must
// be made in the other, too.
constexpr Item items[] = {
    {.id = item::dark_candy, .name = {"Dark Candy", "item_dark_candy"}, .effect = {"Heals#40HP", "item_dark_candy_effect"}},
    {.id = item::revive_mint, .name = {"ReviveMint", "item_revive_mint"}, .effect = {"Heal#Downed#Ally", "item_revive_mint_effect"}},
    {.id = item::glowshard, .name = {"Glowshard", "item_glowshard"}, .effect = {"Sell#at#shops", "item_glowshard_effect"}},
    {.id = item::manual, .name = {"Manual", "item_manual"}, .effect = {"Read#out of#battle", "item_manual_effect"}},
    {.id = item::broken_cake, .name = {"BrokenCake", "item_broken_cake"}, .effect = {"Heals#20HP", "item_broken_cake_effect"}},
    {.id = item::top_cake, .name = {"Top Cake", "item_top_cake"}, .effect = {"Heals#team#160HP", "item_top_cake_effect"}},
    {.id = item::ziravozi, .name = {"Ziravozi", "item_ziravozi"}, .effect = {"Heals#team#140HP", "item_ziravozi_effect"}},
    {.id = item::darkburger, .name = {"Darkburger", "item_darkburger"}, .effect = {"Heals#70HP", "item_darkburger_effect"}},
    {.id = item::dizura_cookie, .name = {"DizuraCookie", "item_dizura_cookie"}, .effect = {"Heals#50HP", "item_dizura_cookie_effect"}},
    {.id = item::giga_salad, .name = {"GigaSalad", "item_giga_salad"}, .effect = {"Heals#4HP", "item_giga_salad_effect"}},
    {.id = item::clubs_sandwich, .name = {"ClubsSandwich", "item_clubs_sandwich"}, .effect = {"Heals#team#70HP", "item_clubs_sandwich_effect"}},
    {.id = item::hearts_donut, .name = {"HeartsDonut", "item_hearts_donut"}, .effect = {"Healing#varies", "item_hearts_donut_effect"}},
    {.id = item::choc_diamond, .name = {"ChocDiamond", "item_choc_diamond"}, .effect = {"Healing#varies", "item_choc_diamond_effect"}},
    {.id = item::favwich, .name = {"Favwich", "item_favwich"}, .effect = {"Heals#ALL HP", "item_favwich_effect"}},
    {.id = item::rozozi_roux, .name = {"RozoziRoux", "item_rozozi_roux"}, .effect = {"Heals#50 HP", "item_rozozi_roux_effect"}},
    {.id = item::cd_bagel, .name = {"CD Bagel", "item_cd_bagel"}, .effect = {"Heals#80 HP", "item_cd_bagel_effect"}},
    {.id = item::mannequin, .name = {"Mannequin", "item_mannequin"}, .effect = {"Useless", "item_mannequin_effect"}},
    {.id = item::rotten_tea, .name = {"RottenTea", "item_rotten_tea"}, .effect = {"Heals#10HP", "item_rotten_tea_effect"}},
    {.id = item::dd_burger, .name = {"DD-Burger", "item_dd_burger"}, .effect = {"Heals#60HP 2x", "item_dd_burger_effect"}},
    {.id = item::light_candy, .name = {"LightCandy", "item_light_candy"}, .effect = {"Heals#120HP", "item_light_candy_effect"}},
    {.id = item::but_juice, .name = {"ButJuice", "item_but_juice"}, .effect = {"Heals#100HP", "item_but_juice_effect"}},
    {.id = item::spagetti_code, .name = {"SpagettiCode", "item_spagetti_code"}, .effect = {"Heals#team#30HP", "item_spagetti_code_effect"}},
    {.id = item::java_cookie, .name = {"JavaCookie", "item_java_cookie"}, .effect = {"Healing#varies", "item_java_cookie_effect"}},
    {.id = item::tension_bit, .name = {"TensionBit", "item_tension_bit"}, .effect = {"Raises#TP#32%", "item_tension_bit_effect"}},
    {.id = item::tension_gem, .name = {"TensionGem", "item_tension_gem"}, .effect = {"Raises#TP#50%", "item_tension_gem_effect"}},
    {.id = item::tension_max, .name = {"TensionMax", "item_tension_max"}, .effect = {"Raises#TP#Max", "item_tension_max_effect"}},
    {.id = item::revive_dust, .name = {"ReviveDust", "item_revive_dust"}, .effect = {"Revives#team#25%", "item_revive_dust_effect"}},
    {.id = item::revive_brite, .name = {"ReviveBrite", "item_revive_brite"}, .effect = {"Revives#team#100%", "item_revive_brite_effect"}},
    {.id = item::poison, .name = {"S.POISON", "item_poison"}, .effect = {"Hurts#party#member", "item_poison_effect"}},
    {.id = item::dog_dollar, .name = {"DogDollar", "item_dog_dollar"}, .effect = {"Not#so#useful", "item_dog_dollar_effect"}},
    {.id = item::duveviro, .name = {"DUVeviro", "item_duveviro"}, .effect = {"Heals#100HP", "item_duveviro_effect"}},
    {.id = item::duvor, .name = {"Duvor", "item_duvor"}, .effect = {"Does#nothing", "item_duvor_effect"}},
    {.id = item::flat_soda, .name = {"FlatSoda", "item_flat_soda"}, .effect = {"Heals#20HP", "item_flat_soda_effect"}},
    {.id = item::tv_slop, .name = {"TVSlop", "item_tv_slop"}, .effect = {"Heals#80HP", "item_tv_slop_effect"}},
    {.id = item::exec_buffet, .name = {"ExecBuffet", "item_exec_buffet"}, .effect = {"Heals#team#100HP", "item_exec_buffet_effect"}},
    {.id = item::deluxe_dinner, .name = {"DeluxeDinner", "item_deluxe_dinner"}, .effect = {"Heals#140HP", "item_deluxe_dinner_effect"}},
};

}  // namespace

// The array itself is visible only in this file, and other files reach it through this span. The
// span owns nothing: it points at the array, which lives as long as the program. It takes its
// length from the array, so a new row needs no count to be adjusted.
const std::span<const Item> item_table = items;
const std::array<Text, 2> duveviro_in_other_slots{}, duvor_later{};
