// How the weather's two, Rerozi and Dezoda, look: in this order follow the pictures of their heads.
#pragma once

enum class Mood { calm, gleeful, glum, proud, angry, nervous, flustered, sad, waiting };  // the last with eyes closed
