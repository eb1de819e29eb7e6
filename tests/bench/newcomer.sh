#!/bin/sh
# Measures how long it takes until a new room, a new sound and a new enemy can be played. Each should take at most 15 seconds. Removes its files.
#     tests/bench/newcomer.sh
cd "$(dirname "$0")/../.." || exit 1
export SDL_VIDEODRIVER=offscreen SDL_AUDIODRIVER=dummy
play=$(mktemp --suffix=.play)
clean() { rm -f "$play" assets/rooms/newcomer.tsv assets/rooms/room_newcomer.rules assets/sounds/newcomer.tsv assets/sounds/newcomer.sfx enemies/newcomer.cpp; }
trap clean EXIT
tools/build mossgrove-plays assets >/dev/null 2>&1 || exit 1

try() {  # NAME PLAY: builds the project, runs the play and prints how long both took
  printf '%s\n' "$2" >"$play"
  began=$(date +%s.%N)
  tools/build mossgrove-plays assets >/dev/null 2>&1 && build/mossgrove-plays "$play" >/dev/null || { echo "$1: the build or the play failed"; exit 1; }
  printf '%-10s%6.1f s\n' "$1" "$(echo "$(date +%s.%N) - $began" | bc)"
}

printf 'name\tid\tindex\tplace\tlight\tstory\nroom_newcomer\t39998\t\t\t0\t\n' >assets/rooms/newcomer.tsv
printf 'size 640 480\nentrance A\n' >assets/rooms/room_newcomer.rules
try room 'room room_newcomer
wait 5'

head -1 assets/sounds/board_places.tsv >assets/sounds/newcomer.tsv
printf 'snd_newcomer\t\t\ta click\n' >>assets/sounds/newcomer.tsv
printf 'sound snd_newcomer\nnoise 12 band 2600 0.4 fall 30\n' >assets/sounds/newcomer.sfx
try sound 'room room_newcomer
wait 5'

cat >enemies/newcomer.cpp <<'CODE'
#include "battle/bullets/patterns.hpp"
#include "battle/encounters.hpp"
#include "battle/enemy.hpp"
#include "pictures/suits.hpp"
struct obj_newcomer_enemy : Object<obj_newcomer_enemy, obj_monsterparent> {
    obj_newcomer_enemy() { sprite = spr_diamondbullet; }
    Attack attack() override { return {"Newcomer", 998}; }
};
const Monster newcomer{{.type = 198, .name = {"New", ""}, .hp = 90, .at = 6, .rova = {check_says({"* NEW", ""})}, .lines = {{"Hello!", ""}}}};
const Encounters met{{{998, {foe<obj_newcomer_enemy>(198, {480, 110})}, Text{"* New!", ""}, places::stage}}};
struct Rain : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (it.every(12)) it.launch(spr_diamondbullet, chance::between(gt_minx(), gt_maxx()), gt_miny() - 20, {.way = 270, .speed = 3});
    }
};
const PatternOf<Rain> rain(998);
CODE
try enemy 'battle 998 attack 998
wait until obj_regularbullet, at most 300'
