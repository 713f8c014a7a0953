// Resources are what the game loads by path and many share: pictures, sounds, fonts, templates, settings.
// An Asset<T> keeps its resource loaded; a path without one gives an empty Asset.
//
// A resource class has  static std::shared_ptr<T> load(const std::string& path);  which answers
// null when there is no such file and throws when the file is wrong.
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
        return std::static_pointer_cast<T>(find(typeid(T), path, [](const std::string& p) -> std::shared_ptr<Resource> { return T::load(p); }));
    }
    static void unloadUnused();
    static size_t count();

    // Folder with the built assets, and whole files out of it ("" and false when missing).
    static void setFolder(std::string folder);
    static const std::string& folder();
    static bool read(const std::string& path, std::string& into);

private:
    static std::shared_ptr<Resource> find(const std::type_info& kind, std::string_view path,
                                          std::shared_ptr<Resource> (*load)(const std::string&));
};

}  // namespace engine
