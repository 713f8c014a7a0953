// One-of-a-kind objects, each reached through its own class.
//
//   class ShopGUI : public MirkSingleton<ShopGUI> {                      // a scene object: found, loaded or made on first use
//   public:
//       static constexpr SingletonOptions options{.DontDestroyOnLoad = true, .PrefabName = "GUI/ShopGUI"};
//       static void describe(Types& t) { auto d = t.add<ShopGUI, MirkSingletonBehaviour, ISingleton>("ShopGUI"); ... }
//   };
//   ShopGUI::Instance()->Show();
//
// BaseSingleton: a scene object that never makes itself; the first one stays, later ones go.
// BasicSingleton: a plain object for the whole process.
#pragma once
#include <stdexcept>
#include <string_view>
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

// What the loading flow calls on each singleton of a newly active scene.
class ISingleton {
public:
    virtual void PreWarm() = 0;

protected:
    ~ISingleton() = default;
};

struct SingletonOptions {
    bool DontCreateNew = false;      // a missing one stays missing
    bool DontDestroyOnLoad = false;  // kept across scene loads
    std::string_view PrefabName;     // template from which a missing one is made; empty: a new scene object
};

class MirkSingletonBehaviour : public BaseBehaviour {
public:
    bool InactiveOnStart = false;    // its object is hidden on its first frame
    virtual void OnSingletonInitComplete() {}  // it has just become the instance
    static void describe(Types&);

protected:
    // An active one out of the loaded scenes (extras are destroyed), else a new one as the options say.
    static Component* obtain(Type* const* type, const SingletonOptions& options);
};

// Base: where several singletons share more than being one.
template <class T, class Base = MirkSingletonBehaviour>
class MirkSingleton : public Base, public virtual ISingleton {
public:
    static constexpr SingletonOptions options{};

    static Ref<T> Instance() {
        if (!instance_)
            if (auto* found = Base::obtain(&typeSlot<T>, T::options)) instance_ = static_cast<T*>(found);
        return instance_;
    }
    static bool Initialized() { return bool(instance_); }  // never makes one
    static void Init() { Instance(); }
    static void SetActive(bool active) { Instance()->object().setActive(active); }

    // Every one that wakes becomes the instance.
    void MirkAwake() override {
        Base::MirkAwake();
        PreWarm();
        this->OnSingletonInitComplete();
    }
    void PreWarm() override { instance_ = static_cast<T*>(this); }
    void onStart() override {
        if (this->InactiveOnStart) SetActive(false);
    }

private:
    static inline constinit Ref<T> instance_;
};

template <class T>
class BaseSingleton : public BaseBehaviour, public virtual ISingleton {
public:
    static inline constinit Ref<T> Instance;
    static bool HasInstance() { return bool(Instance); }

    void MirkAwake() override {
        BaseBehaviour::MirkAwake();
        if (!Instance) PreWarm();
        else if (Instance.get() != this) destroyExtra(object());
    }
    void PreWarm() override { Instance = static_cast<T*>(this); }

private:
    static void destroyExtra(SceneObject& object);
};

template <class T>
class BasicSingleton {
public:
    static T& Instance() {
        static T* instance;
        static bool creating;
        if (!instance) {
            if (creating) throw std::logic_error("a singleton asked for itself while it was being made");
            creating = true;
            instance = new T;
            creating = false;
        }
        return *instance;
    }
};

void destroyAtEndOfFrame(SceneObject& object);
template <class T> void BaseSingleton<T>::destroyExtra(SceneObject& object) { destroyAtEndOfFrame(object); }

}  // namespace Mirk
