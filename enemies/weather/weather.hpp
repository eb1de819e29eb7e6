// The weather couple: Rerozi, the sun, and Dezoda, the cloud. The party would win by saying "I love TV" 99 times, but it never gets that far: after
// seven turns the couple has broken up, and the time on air is over.
//
//   couple.cpp    the turns, and the counter              partners.cpp   the two enemies, and their ACTs
//   story.cpp     words before and after attacks          ending.cpp     the end, when the time is over
//   opening.cpp   the host explains the rules             forecast.cpp   what the next attack will be like
//   mascots.cpp   two mascots that throw weather; their ways to do so are in attacks/    sky/   weather for other battles
//   boasts.cpp    a sun on a string, a ring of snow       umbrella.cpp   an umbrella over the soul
//   rematch/      a later battle, in which they are in love again
#pragma once

#include "battle/enemy.hpp"
#include "battle/rules.hpp"
#include "core/autoplay.hpp"
#include "show/moods.hpp"

struct obj_actor_darud;

// --- The two enemies -------------------------------------------------------------------------------------------------------------------

struct obj_weather_partner : Object<obj_weather_partner, obj_monsterparent> {
    enum Pose { rest, speaking, attacking, gesturing };
    bool talking = false;
    Mood head = Mood::calm;
    int pose = rest;
    int glow_timer = 0;                 // frames; set when the player has chosen this one
    Colour flashcolor = colour::white;  // yellow while it glows
    FIELDS(talking, pose)

    void set_up() override;
    void step() override;
    void draw() override;
    void draw_body() override;
    void set_speaker() const override;
    std::string message() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;

    void take_pose(int which);
    void gesture();  // its own gesture

    // --- What their ACTs start
    void be_checked();
    void hear_one_more();
    Sequence hear_rova();
    Sequence hear_party();

protected:
    struct Part {  // of the puppet
        Sprite picture;
        double x, y;
        double bobs = 0;  // factor of the breath's movement; 0: it stays in place
        double frame = 0;
    };
    struct Stand {  // for poses with a single sprite below the head
        Sprite picture;
        double x, y, head_x, head_y;
    };
    virtual std::vector<Part> puppet() const { return {}; }
    virtual Stand stand() const { return {}; }
    virtual Text check_words() const { return {}; }
    virtual int favour() const { return 0; }  // what an ACT on this enemy adds to sunboost
    double face() const;
    int animsiner = 0;
    double gestureindex = 0;

private:
    Sequence say_love_tv(bool all_three);
    void draw_parts(const draw::Look&) const;
    double talkingframe = 0, poseindex = 0;
    int gesturetimer = 0;
};

struct obj_rerozi_enemy : Object<obj_rerozi_enemy, obj_weather_partner> {
    obj_rerozi_enemy();
    std::vector<Part> puppet() const override;
    Stand stand() const override;
    Text check_words() const override;
    int favour() const override { return 1; }
};

struct obj_dezoda_enemy : Object<obj_dezoda_enemy, obj_weather_partner> {
    obj_dezoda_enemy();
    void set_up() override;
    std::vector<Part> puppet() const override;
    Stand stand() const override;
    Text check_words() const override;
    int favour() const override { return -1; }
};

// --- The couple's controller ---------------------------------------------------------------------------------------------------------------

namespace global {
extern int dezodalosscount;  // lost battles; not saved. Each makes the attacks easier
}

struct Forecast {
    int temperature = 0;  // Fahrenheit
    Sprite sky, drops;    // Rerozi's weather and Dezoda's
};
using Forecasts = std::array<Forecast, 3>;
struct WeatherShares {
    double his = 2, hers = 2;  // scales of Rerozi's icon and Dezoda's; an icon above 2 trembles
    Sprite only{};             // the only icon, when the other partner has left
};
void draw_forecast_cards(const Forecasts&, double alpha, const WeatherShares& = {});

// The couple's balloons, which wait for a press.
struct WeatherTalk {
    static constexpr Text tonight{"Tonight's weather&is.../%", "couple_tonight"};
    static void say(Ref<obj_weather_partner>, Mood, const Text&, double dx = 0, double dy = 0);
    static Sequence says(Ref<obj_weather_partner>, Mood, Text);
    static Sequence says_nothing(Ref<obj_weather_partner>, Mood, Text dots);  // with the mouth shut
    static Sequence heard(int may_stay = 0);
    static Sequence pause(int frames);
    static void be_silent();
};

struct obj_dezoda_rerozi_controller : Object<obj_dezoda_rerozi_controller, obj_battlerules>, WeatherTalk, KeyHints {
    static constexpr int last_turn = 7, ilovetv_goal = 99;

    int turns = 0;           // of their story, 1 to 7; it restarts until the party has said "I love TV"
    int turn2_turns = 0;     // of the party
    int sunboost = 0;        // balance of the party's ACTs, -3 to 3. Below 0: more on Dezoda, above 0: more on Rerozi
    std::string lastchosen;  // the partner whose attack the player has liked better: "dezoda" or "rerozi"; "": not asked yet
    int ilovetv = 0;
    int ilovetv_increase = 0;  // still to be counted; `ilovetv_goal`: all that is missing
    double intro = 0;          // 4: over
    Forecasts forecasts;
    FIELDS(turns, turn2_turns, sunboost, lastchosen, ilovetv, ilovetv_increase, intro)

    obj_dezoda_rerozi_controller();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;

    // Rules of this battle
    bool stands_still() const override { return intro < intro_over; }
    Text partners_act() const override { return {"ILoveTV", "couple_act"}; }
    bool talk_goes_on() const override { return !speech.over(); }

    // For automatic players
    std::string hold() const override;
    std::string press() const override { return stands_still() || !hold().empty() ? "confirm" : ""; }

    bool sun_is_favoured() const;
    void favour(int side);  // by an ACT
    void begin_couples_turn();
    std::string message() const;
    bool couple_lives() const { return scr_monsterpop() > 1; }
    int repeats() const;  // how often the same attacks have been repeated, because the party hasn't said "I love TV"
    int attack_kind() const;
    double attack_frames() const;

private:
    static constexpr double intro_over = 4;

    // opening.cpp
    Sequence introduce(bool again);
    void shock_duzazi(bool);

    // story.cpp
    Sequence before_attack();
    Sequence announce();
    Sequence forget_pose();
    Sequence favourite_announces();
    Sequence interrupt_attack();
    Sequence after_attack();
    Sequence ask_for_favour();
    Sequence quarrel();
    Sequence break_up();

    // ending.cpp
    Sequence run_out_of_time();
    Sequence fill_counter();

    // Helpers
    Ref<obj_weather_partner> rerozi() const;
    Ref<obj_weather_partner> dezoda() const;
    Ref<obj_weather_partner> favourite() const { return sun_is_favoured() ? rerozi() : dezoda(); }
    Ref<obj_weather_partner> other() const { return sun_is_favoured() ? dezoda() : rerozi(); }
    Sequence host_says(Text, bool to_his_right = true);
    void host_lands();

    // couple.cpp, forecast.cpp
    void begin_party_turn();
    void count_up();
    void look_at_sky();
    void draw_counter();
    void draw_forecast();
    bool fills() const { return ilovetv_increase == ilovetv_goal; }

    Sequence speech, gag;
    bool calculated_forecast = false, attack_is_over = false, gag_is_due = false;
    int forecast_turn = 0;
    double forecast_alpha = 0, digit_alpha = 0, ilovetv_pitch = 1;
    int digit_flash_timer = 0, digit_flash_duration = 10;
    std::string favour_message;
    bool duzazishocked = false;
    Ref<obj_actor_darud> darud;
};
