#include "cutscene/master.hpp"

#include "cutscene/story.hpp"
#include "engine/log.hpp"

static std::vector<Word>* collected = nullptr;  // if set, new words are added to this list instead of the queue

static std::vector<Word> words_of(const std::function<void()>& words) {
    std::vector<Word> list;
    std::vector<Word>* const before = std::exchange(collected, &list);
    words();
    collected = before;
    return list;
}

void obj_cutscene_master::add(Word word) { queue.push_back({std::move(word)}); }
void obj_cutscene_master::add_next(const std::function<void()>& words) {
    std::vector<Word> list = words_of(words);
    for (auto word = list.rbegin(); word != list.rend(); ++word) queue.push_front({std::move(*word)});
}
void obj_cutscene_master::forget_queue() {
    queue.clear();
    was_emptied = true;
}
void obj_cutscene_master::stop_waiting() {
    if (!queue.empty() && queue.front().frames > 0) queue.pop_front();
}

// Runs in the end step, so that a wait for a walk ends in the frame in which the actor arrives.
void obj_cutscene_master::end_step() {
    if (world::frame() == made) return;
    was_emptied = false;
    while (!over && i_ex(this)) {        // a word may end the scene by destroying the master
        if (queue.empty()) over = true;  // an empty queue ends the scene but keeps the actors
        else {
            Queued now = std::move(queue.front());
            queue.pop_front();
            WordContext context{*this, actor_in(selected), now.frames++};
            const Flow flow = now.word(context);
            if (was_emptied) return;
            if (flow == Flow::wait) return queue.push_front(std::move(now));
        }
    }
    if (kill_actors)
        for (const Role& role : actors)
            if (role.actor) role.actor->destroy();
    destroy();
}

int scr_findactor(std::string_view name) {
    const Ref<obj_cutscene_master> master = the<obj_cutscene_master>();
    if (!master) return -1;
    for (int slot = obj_cutscene_master::most_actors - 1; slot >= 0; slot--) {
        const auto& role = master->actors[static_cast<std::size_t>(slot)];
        if (role.name == name && role.actor) return slot;
    }
    return -1;
}

Ref<> scr_findactorinstance(std::string_view name) {
    const int slot = scr_findactor(name);
    return slot < 0 ? Ref<>() : the<obj_cutscene_master>()->actors[static_cast<std::size_t>(slot)].actor;
}

// --- Stories ---------------------------------------------------------------------------------------------------------

static WordContext* telling = nullptr;       // of the story that is running
static std::function<void()> awaited_words;  // adds the words that the story waits for

void queued::await_suspend(std::coroutine_handle<Sequence::promise_type>) { awaited_words = std::move(words); }

static void c_tell_on(const std::shared_ptr<Sequence>& story) {
    c_word([story](WordContext& context) {
        if (!context.master.master_object) return Flow::go_on;  // the story's scene has been destroyed
        WordContext* const outer = std::exchange(telling, &context);
        story->step();
        telling = outer;
        if (const auto words = std::exchange(awaited_words, nullptr)) {
            context.master.add_next([&] { words(), c_tell_on(story); });
            return Flow::go_on;
        }
        return story->over() ? Flow::go_on : Flow::wait;
    });
}
void c_tell(Sequence story) { c_tell_on(std::make_shared<Sequence>(std::move(story))); }

void c_word(Word word) {
    const Ref<obj_cutscene_master> master = the<obj_cutscene_master>();
    if (collected) collected->push_back(std::move(word));
    else if (telling && master == Ref(telling->master)) {
        if (word(*telling) == Flow::wait) note("a story doesn't wait for a c_ word: co_await queued([&] {{ ... }})");
    } else if (master) master->add(std::move(word));
}

// Runs delayed words, even if the scene is over by then.
struct obj_cutscene_delaycmd : Object<obj_cutscene_delaycmd> {
    Ref<> actor;  // the actor that was selected when the delay began
    std::vector<Word> words;

    void alarm0() override {
        const Ref<obj_cutscene_master> master = the<obj_cutscene_master>();
        obj_cutscene_master no_scene;
        WordContext context{master ? *master : no_scene, actor};
        for (const Word& word : words) word(context);
        destroy();
    }
};

void c_delaycmd(int frames, const std::function<void()>& words) {
    c_do([frames, list = words_of(words)](WordContext& context) {
        if (context.master.instant) {
            for (const Word& word : list) word(context);
            return;
        }
        const Ref<obj_cutscene_delaycmd> later = make<obj_cutscene_delaycmd>();
        later->actor = context.actor;
        later->words = list;
        later->alarm[0] = std::max(1, frames);
    });
}
