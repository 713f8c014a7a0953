// Pools: objects that are needed again and again are borrowed, and kept for the next borrower instead of being made anew.
//
//   constinit ObjectPool<Tween> tweens([](Tween& t) { t.Clear(); });   // at namespace scope, for the whole run
//   Pooled<Tween> tween = tweens.Get();                                // goes back when this handle does
#pragma once
#include <utility>

namespace Mirk {

template <class T>
class ObjectPool;

// Holds what was borrowed, like a unique_ptr. Nobody else can give it back, so nothing is ever lent to two at once.
template <class T>
class Pooled {
public:
    Pooled() = default;
    Pooled(Pooled&& other) noexcept : item_(std::exchange(other.item_, nullptr)) {}
    Pooled& operator=(Pooled&& other) noexcept {
        Pooled taken(std::move(other));
        std::swap(item_, taken.item_);
        return *this;
    }
    ~Pooled() { Release(); }

    void Release() {  // earlier than its handle goes; once is enough, again does nothing
        if (auto* item = std::exchange(item_, nullptr)) item->home->take(*item);
    }
    explicit operator bool() const { return item_; }
    T* get() const { return item_ ? &item_->value : nullptr; }
    T* operator->() const { return &item_->value; }
    T& operator*() const { return item_->value; }

private:
    friend class ObjectPool<T>;
    explicit Pooled(typename ObjectPool<T>::Item* item) : item_(item) {}
    typename ObjectPool<T>::Item* item_ = nullptr;
};

template <class T>
class ObjectPool {
public:
    using Action = void (*)(T&);
    using Create = T (*)();
    constexpr explicit ObjectPool(Action onRelease = nullptr, Create create = [] { return T(); }, Action onGet = nullptr)
        : onRelease_(onRelease), onGet_(onGet), create_(create) {}
    ObjectPool(const ObjectPool&) = delete;

    Pooled<T> Get() {  // the one that came back last, or a new one
        if (!free_) {
            free_ = new Item{create_(), this};
            ++countAll_;
            ++countInactive_;
        }
        --countInactive_;
        Pooled<T> item(std::exchange(free_, free_->next));
        if (onGet_) onGet_(*item);
        return item;
    }
    int countAll() const { return countAll_; }
    int countInactive() const { return countInactive_; }
    int countActive() const { return countAll_ - countInactive_; }

private:
    friend class Pooled<T>;
    struct Item {
        T value;
        ObjectPool* home;
        Item* next = nullptr;
    };
    void take(Item& item) {
        if (onRelease_) onRelease_(item.value);
        item.next = std::exchange(free_, &item);
        ++countInactive_;
    }
    Action onRelease_, onGet_;
    Create create_;
    Item* free_ = nullptr;
    int countAll_ = 0, countInactive_ = 0;
};

}  // namespace Mirk
