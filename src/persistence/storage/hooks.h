// What a saved object may want to know of its life. The store tells it by these interfaces, each of them as one wishes.
#pragma once
#include <cstdint>
#include <string>

namespace Mirk {

struct IOnCreateNew {
    virtual void OnCreateNew() = 0;      // it is new: there was no file to load it from

protected:
    ~IOnCreateNew() = default;
};
struct IOnReBuild {
    virtual void OnReBuild() = 0;        // after it was loaded or made: the place for changes that older files need

protected:
    ~IOnReBuild() = default;
};
struct IOnSave {
    virtual void OnSave() = 0;           // it is about to be written

protected:
    ~IOnSave() = default;
};
struct IOnLoaded {
    virtual void OnLoaded() = 0;         // it has taken the place of another one

protected:
    ~IOnLoaded() = default;
};
struct IOnInvalidate {
    virtual void OnInvalidate() = 0;     // another one takes its place

protected:
    ~IOnInvalidate() = default;
};
struct ISyncableObject {
    virtual void SetTimeStamp(const std::string& currentTime) = 0;  // before each save: UTC, yyyyMMddHHmmss

protected:
    ~ISyncableObject() = default;
};
// A base for saved objects that hear of their whole life; each overrides what it needs.
class SyncableObject : public IOnCreateNew, public IOnReBuild, public IOnSave, public IOnInvalidate {
public:
    std::string TimeStamp = "0";
    int32_t Version = 0;

    void OnCreateNew() override {}
    void OnReBuild() override {}
    void OnSave() override {}
    void OnInvalidate() override {}
    virtual void OnUpgrade() {}          // after each load, when it is complete

protected:
    ~SyncableObject() = default;
};
// A file that was cut off between two fields still reads well. Only the object can tell that something is missing.
struct ICanBeCutOff {
    virtual bool IsWhole() const = 0;

protected:
    ~ICanBeCutOff() = default;
};

}  // namespace Mirk
