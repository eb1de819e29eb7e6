// "12/25" rises where somebody has come over to the party outside of a battle. The number is his kind's in the recruits.
#pragma once

void show_recruit_count(double x, double y, int recruit);
