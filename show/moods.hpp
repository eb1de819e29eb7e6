// The faces of the weather presenters Rerozi and Dezoda, in the order of their sprites' frames.
#pragma once

enum class Mood { calm, gleeful, glum, proud, angry, nervous, flustered, sad, waiting };  // the last with eyes closed
