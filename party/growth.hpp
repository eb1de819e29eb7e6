// Makes the party stronger after battles that it has won by force.
#pragma once

bool scr_levelup();  // true when Rova, Daroz or Duzazi became stronger
