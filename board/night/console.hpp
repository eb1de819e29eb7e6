// The old console at which Rova plays alone.
#pragma once

bool plays_tonight();  // false once this night's board has been played, until the story has gone on
