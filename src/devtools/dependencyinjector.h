// DependencyInjector: parts that tools share: one of each class, made when somebody first needs it. Who needs one says so by a
// described reference to a plain object; references to components are the business of templates.
//
//   FIELD(d, Reports);                                     // Ref<ReportFolder> Reports;
//   DependencyInjector::Inject(runner);
//   DependencyInjector::ReplaceComponent<ReportFolder>(std::make_unique<NoFolder>());   // everywhere, as a test needs it
//
// The class of a part is described, has a constructor without arguments, and Object as its first base.
#pragma once
#include <memory>
#include "engine/core/type.h"
#include "foundation/mirk.h"

namespace Mirk {

class DependencyInjector {
public:
    static void Inject(Object& target);
    template <class T> static T& Resolve() { return *static_cast<T*>(resolve(*typeSlot<T>).pointer); }
    template <class T> static void ReplaceComponent(std::unique_ptr<T> part) {
        T* pointer = part.get();
        replace(*typeSlot<T>, {std::move(part), pointer});
    }
    static void ClearCache();                    // all parts go

private:
    struct Part {
        std::unique_ptr<Object> object;
        void* pointer = nullptr;                 // as its class; null: it is being made
    };
    struct State;
    static State& state();
    static const Part& resolve(const Type& type);
    static void replace(const Type& type, Part part);
};

}  // namespace Mirk
