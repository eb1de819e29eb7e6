// What Daroz and Duzazi say on their way, for scenes that begin where it ends.
#pragma once

bool they_talk();
void let_them_finish();  // although a scene holds the player
