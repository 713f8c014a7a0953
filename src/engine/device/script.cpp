/*
 * Reads a whole input script, then plays it into an Input frame by frame. The constructor turns
 * the lines into Line records, so a mistake is reported with file and line before anything is
 * played. A call of step stands for one frame: it carries on a running wait or move, then takes
 * further lines until one needs time. next_ is already past the line being played, waiting_ counts
 * the frames it has left, and places_ keeps where the fingers are for later moves and releases.
 */
#include "engine/device/script.h"
#include <SDL2/SDL_keyboard.h>
#include <charconv>
#include <cmath>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include "engine/core/time.h"

namespace engine {
namespace {

// Cuts a line into words without copying: next() returns views into the caller's text, which must
// outlive them. At the end of the line it returns an empty word.
class Words {
public:
    explicit Words(std::string_view line) : rest_(line) {}
    std::string_view next() {
        size_t begin = std::min(rest_.find_first_not_of(" \t\r"), rest_.size());
        size_t end = std::min(rest_.find_first_of(" \t\r", begin), rest_.size());
        auto word = rest_.substr(begin, end - begin);
        rest_.remove_prefix(end);
        return word;
    }
    std::string rest() {  // of the line, without the blanks around it
        // On a blank rest the last search gives npos, and adding 1 wraps it to 0; the max below
        // then makes the length 0 instead of negative.
        size_t begin = std::min(rest_.find_first_not_of(" \t\r"), rest_.size()), end = rest_.find_last_not_of(" \t\r") + 1;
        return std::string(rest_.substr(begin, std::max(begin, end) - begin));
    }

private:
    std::string_view rest_;
};

// The unit is cut off before reading, so "20%" with unit "%" gives 20. Letters left over are an
// error, and so are "inf" and "nan", which from_chars would accept.
float number(std::string_view word, std::string_view unit = "") {
    if (!word.ends_with(unit)) throw std::runtime_error("not a number: " + std::string(word));
    float value = 0;
    auto end = word.data() + word.size() - unit.size();
    if (word.empty() || std::from_chars(word.data(), end, value).ptr != end || !std::isfinite(value)) throw std::runtime_error("not a number: '" + std::string(word) + "'");
    return value;
}
// "30" is 30 frames, "0.5s" half of Time::steadyRate, rounded. The upper limit keeps the result
// within an int.
int frames(std::string_view word) {
    float count = word.ends_with('s') ? number(word, "s") * Time::steadyRate : number(word);
    if (count < 0 || count > 1e8f) throw std::runtime_error("no time to wait: " + std::string(word));
    return int(std::lround(count));
}
int64_t pointer(int finger) { return finger ? finger : Input::mouse; }

}  // namespace

Script::Line Script::read(std::string_view text) {
    // Must stay in the order of Verb, since the index found here is cast to it.
    static constexpr std::string_view verbs[] = {"wait", "press", "move", "release", "tap", "key", "type", "scroll", "screenshot", "pause", "resume", "close"};
    Words words(text);
    std::string_view verb = words.next();
    auto found = std::find(std::begin(verbs), std::end(verbs), verb);
    if (found == std::end(verbs)) throw std::runtime_error("unknown step '" + std::string(verb) + "'");
    Line line{.verb = Verb(found - verbs)};

    bool placed = line.verb == Verb::Press || line.verb == Verb::Move || line.verb == Verb::Tap;
    if (placed || line.verb == Verb::Scroll) {
        for (int i = 0; i < 2; ++i) {
            std::string_view word = words.next();
            // A percentage is kept as a share and turned into pixels when played, as the screen's
            // size may change. For scroll the sign stays in the word, and number refuses it.
            line.share[i] = placed && word.ends_with('%');
            line.place[i] = line.share[i] ? number(word, "%") / 100 : number(word);
        }
    } else if (line.verb == Verb::Wait) {
        line.frames = frames(words.next());
    } else if (line.verb == Verb::Key) {
        // The whole rest of the line, because SDL has key names with blanks, such as "Left Shift".
        line.text = words.rest();
        line.key = Key(SDL_GetKeyFromName(line.text.c_str()));
        if (line.key == Key{}) throw std::runtime_error("unknown key '" + line.text + "'");
        return line;
    } else if (line.verb == Verb::Type || line.verb == Verb::Screenshot) {
        line.text = words.rest();
        if (line.text.empty()) throw std::runtime_error("nothing to " + std::string(verb));
        return line;
    }
    // What may follow comes in either order: "over 0.5s finger 1" or the other way round.
    for (auto word = words.next(); !word.empty(); word = words.next()) {
        if (word == "over" && line.verb == Verb::Move) {
            line.frames = frames(words.next());
        } else if (word == "finger" && (placed || line.verb == Verb::Release)) {
            float finger = number(words.next());
            // The finger is an index into places_, which has ten entries.
            if (finger < 0 || finger > 9) throw std::runtime_error("fingers are numbered from 0 to 9");
            line.finger = int(finger);
        } else {
            throw std::runtime_error("unexpected '" + std::string(word) + "'");
        }
    }
    return line;
}

Script::Script(std::string_view text, const std::string& file) {
    for (int number = 1; !text.empty(); ++number) {
        size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        // A # cuts the line wherever it stands, even within the text of type. Blank lines are
        // skipped but still counted for the messages.
        line = line.substr(0, line.find('#'));
        if (line.find_first_not_of(" \t\r") == line.npos) continue;
        try {
            lines_.push_back(read(line));
        } catch (const std::runtime_error& e) {
            throw std::runtime_error(file + ":" + std::to_string(number) + ": " + e.what());
        }
    }
}

Script Script::load(const std::string& file) {
    std::ifstream stream(file, std::ios::binary);
    std::string text((std::istreambuf_iterator<char>(stream)), {});
    // Reading through buffer iterators sets no flag at the end of the file, so a failed stream
    // here means that it didn't open.
    if (!stream) throw std::runtime_error("can't read the input script " + file);
    return Script(text, file);
}

std::vector<Script::Wish> Script::step(Input& input) {
    std::vector<Wish> wishes;
    // "wait 30" lets the next line run 30 frames later: the count falls to 0 in that frame and the
    // loop below goes on at once. While a move runs, this call takes its next part.
    if (waiting_ > 0 && --waiting_ > 0) move(input);
    while (waiting_ == 0 && next_ < lines_.size()) {
        const Line& line = lines_[next_++];
        vec2 place = placeOf(line, input);
        switch (line.verb) {
            case Verb::Wait: waiting_ = line.frames; break;
            case Verb::Move:
                waiting_ = line.frames;
                move(input);
                break;
            case Verb::Press:
            case Verb::Tap:
                // The place is remembered so that a release without one happens where the finger
                // was pressed or last moved to. A tap falls through and releases in the same
                // frame.
                input.press(pointer(line.finger), places_[line.finger] = place);
                if (line.verb == Verb::Press) break;
                [[fallthrough]];
            case Verb::Release: input.release(pointer(line.finger), places_[line.finger]); break;
            case Verb::Key:
                input.pressKey(line.key);
                input.releaseKey(line.key);
                break;
            case Verb::Type: input.type(line.text); break;
            case Verb::Scroll: input.turnWheel(place); break;
            case Verb::Screenshot: wishes.push_back({Wish::Screenshot, line.text}); break;
            case Verb::Pause: wishes.push_back({Wish::Pause}); break;
            case Verb::Resume: wishes.push_back({Wish::Resume}); break;
            case Verb::Close: wishes.push_back({Wish::Close}); break;
        }
    }
    return wishes;
}

// An equal part of the way in each frame; the last one arrives exactly.
void Script::move(Input& input) {
    const Line& line = lines_[next_ - 1];
    if (line.verb != Verb::Move) return;
    vec2& place = places_[line.finger];
    // Divides what is left by the frames left: from 0 to 90 in 3 frames the parts are 90/3, 60/2
    // and 30/1. The target is worked out anew each time, so a share still arrives after a resize.
    // Without "over" the max gives 1, a jump.
    place += (placeOf(line, input) - place) / float(std::max(waiting_, 1));
    input.move(pointer(line.finger), place);
}

vec2 Script::placeOf(const Line& line, const Input& input) {
    vec2 place = line.place, screen = input.screenSize();
    for (int i = 0; i < 2; ++i)
        if (line.share[i]) place[i] *= screen[i];
    return place;
}

}  // namespace engine
