// Delayed calls with a name, run in the order of their time; those of equal time in the order in which they were added.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Mirk {

class Invoker {
public:
    explicit Invoker(const double& clock) : clock_(clock) {}
    void Add(std::function<void()> action, float delay, std::string name = "");  // without a delay: at once
    void CancelMethod(std::string_view name);
    float GetMethodDelta(std::string_view name) const;  // seconds left of the first one with that name; 0: there is none
    void Run();                                         // what is due; a fault in one call doesn't stop the next

private:
    struct Item {
        std::function<void()> action;
        double due;
        std::string name;
    };
    const double& clock_;
    std::vector<Item> items_;
};

}  // namespace Mirk
