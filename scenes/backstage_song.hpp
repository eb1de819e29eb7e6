#pragma once

void play_backstage_song();  // of the rooms around the green room
