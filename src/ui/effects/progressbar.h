// ProgressBar: a mark that stands at its share of a bar: <rect name="Mark"><ProgressBar Percentage="0.25"/>...
#pragma once
#include "app/behaviours/basebehaviour.h"

namespace Mirk {

class ProgressBar final : public BaseBehaviour {
public:
    float Percentage() const { return percentage_; }   // from 0 to 1
    void SetPercentage(float share);
    void onFieldsSet() override { SetPercentage(percentage_); }
    static void describe(Types&);

private:
    float percentage_ = 0;
};

}  // namespace Mirk
