// The old console at which Rova plays alone.
#pragma once

bool plays_tonight();  // one night, one board; then it rests until the story has gone on
