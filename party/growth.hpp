// The party grows with the battles that it wins by force.
#pragma once

bool scr_levelup();  // true when Rova, Daroz or Duzazi became stronger
