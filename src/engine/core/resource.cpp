/*
 * Loads resources by path and keeps one shared instance for each pair of class and path. share
 * answers from the cache or runs the class's reader through open, while read fetches whole files
 * and notes the last one it couldn't get, so that miss can name that file and not merely the path
 * asked for. The first damage reported stays until the folder is set again.
 */
#include "engine/core/resource.h"
#include <cstdio>
#include <map>
#include <set>
#include <stdexcept>
#include <typeindex>
#include "engine/core/stopwatchprofiler.h"

namespace engine {
namespace {
struct State {
    std::string folder = "assets", damage;
    std::string missing;  // the last file that wasn't there
    using Key = std::pair<std::type_index, std::string>;
    std::map<Key, std::shared_ptr<Resource>> loaded;
    std::set<Key> loading;
};
State& state() {
    static auto* state = new State;
    return *state;
}
}  // namespace

const std::string& AssetBase::path() const {
    static const std::string none;
    return resource_ ? resource_->path() : none;
}

std::shared_ptr<Resource> Resources::open(const std::string& path, Reader reader) {
    // Otherwise miss could name a file that an earlier load lacked.
    state().missing.clear();
    try {
        return reader(path);
    } catch (const std::exception& error) {
        // In nested loads the innermost error is reported first, and the outer calls don't replace
        // it.
        damaged(error.what());
        throw;
    }
}
std::shared_ptr<Resource> Resources::share(const std::type_info& kind, std::string_view path, Reader reader) {
    if (path.empty()) return nullptr;
    // The class belongs to the key because find casts the result without a check: one path loaded
    // as two classes must give two instances.
    State::Key key{kind, path};
    if (auto found = state().loaded.find(key); found != state().loaded.end()) return found->second;
    // The mark stays while the reader runs. A resource that asks for itself, even by way of
    // others, meets its own mark and throws instead of recursing without end.
    auto [mark, first] = state().loading.insert(key);
    if (!first) throw std::runtime_error(key.second + " needs itself");
    // Removes the mark after a throw as well, or the next attempt would look like a circle. Nested
    // loads may change the set meanwhile, since the iterators of a std::set survive that.
    struct Done {
        std::set<State::Key>::iterator mark;
        ~Done() { state().loading.erase(mark); }
    } done{mark};
    StopwatchProfiler measured("resources");
    auto resource = open(key.second, reader);
    // Nothing is cached for an absent file, so the next request tries again.
    if (!resource) return nullptr;
    resource->path_ = key.second;
    state().loaded.emplace(std::move(key), resource);
    return resource;
}

void Resources::unloadUnused() {
    // One resource may hold the last reference to another: repeat until nothing goes.
    for (bool again = true; again;) {
        // A count of 1 means that only the cache holds it. Erasing one entry can bring another,
        // already passed over, down to 1.
        again = false;
        std::erase_if(state().loaded, [&](auto& entry) { return entry.second.use_count() == 1 && (again = true); });
    }
}
size_t Resources::count() { return state().loaded.size(); }

void Resources::setFolder(std::string folder) {
    state().folder = std::move(folder);
    state().damage.clear();
}
const std::string& Resources::folder() { return state().folder; }

bool Resources::read(const std::string& path, std::string& into) {
    into.clear();
    std::FILE* file = std::fopen((state().folder + "/" + path).c_str(), "rb");
    if (!file) {
        state().missing = path;
        return false;
    }
    char part[65536];
    while (size_t n = std::fread(part, 1, sizeof part, file)) into.append(part, n);
    bool good = !std::ferror(file) && !into.empty();  // a full disk and a power cut leave empty ones behind
    std::fclose(file);
    if (!good) state().missing = path;
    return good;
}

// A damaged file may be quoted there, and anything can stand in it.
void Resources::damaged(std::string_view what) {
    if (!state().damage.empty()) return;
    state().damage = what.substr(0, 300);
    // Bytes from 128 up fail one of the two comparisons whether char is signed or not, so only
    // printable ASCII is left.
    for (char& c : state().damage)
        if (c < ' ' || c > '~') c = '?';
}
const std::string& Resources::damage() { return state().damage; }
void Resources::miss(std::string_view path) { damaged("there is no " + (state().missing.empty() ? std::string(path) : state().missing)); }

}  // namespace engine
