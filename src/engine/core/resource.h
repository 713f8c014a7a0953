// Resources are what the game loads by path and many share: pictures, sounds, fonts, templates, settings.
// An Asset<T> keeps its resource loaded; a path without one gives an empty Asset.
//
// A resource class has  static std::shared_ptr<T> load(const std::string& path);  which answers
// null when there is no such file and throws when the file is wrong.
//
// The game can't do without its own files. Where one is missing or damaged, the run ends after the frame and tells the player what he
// can do (see Game::damaged).
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <typeinfo>
#include "engine/core/object.h"

namespace engine {

class Resource : public Object {
public:
    const std::string& path() const { return path_; }

private:
    friend class Resources;
    std::string path_;
};

class AssetBase {
public:
    explicit operator bool() const { return resource_ != nullptr; }
    const std::string& path() const;  // empty for none

protected:
    std::shared_ptr<Resource> resource_;
};

template <class T>
class Asset : public AssetBase {
public:
    Asset() = default;
    Asset(std::nullptr_t) {}
    Asset(std::shared_ptr<T> resource) { resource_ = std::move(resource); }
    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Asset(const Asset<U>& other) : AssetBase(other) {}
    T* get() const { return static_cast<T*>(resource_.get()); }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    bool operator==(const Asset& other) const { return resource_ == other.resource_; }
};

class Resources {
public:
    // The one shared instance at that path; loaded on first use.
    template <class T>
    static Asset<T> load(std::string_view path) {
        auto found = find<T>(path);
        if (!found && !path.empty()) miss(path);
        return found;
    }
    // The same where there may be none.
    template <class T>
    static Asset<T> find(std::string_view path) { return std::static_pointer_cast<T>(share(typeid(T), path, make<T>)); }
    // One that nobody shares.
    template <class T>
    static std::shared_ptr<T> loadOwn(const std::string& path) {
        auto made = std::static_pointer_cast<T>(open(path, make<T>));
        if (!made) miss(path);
        return made;
    }
    static void unloadUnused();
    static size_t count();

    // Folder with the built assets, and whole files out of it ("" and false when missing or empty).
    static void setFolder(std::string folder);
    static const std::string& folder();
    static bool read(const std::string& path, std::string& into);

    static void damaged(std::string_view what);  // for who finds out later than the loading
    static const std::string& damage();          // the first that was found; empty: all is well

private:
    using Reader = std::shared_ptr<Resource> (*)(const std::string& path);
    template <class T>
    static std::shared_ptr<Resource> make(const std::string& path) { return T::load(path); }
    static std::shared_ptr<Resource> open(const std::string& path, Reader reader);
    static std::shared_ptr<Resource> share(const std::type_info& kind, std::string_view path, Reader reader);
    static void miss(std::string_view path);
};

}  // namespace engine
