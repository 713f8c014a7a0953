// Globally unique names.
#pragma once
#include <string>

namespace Mirk {

std::string NewGuid();  // "3f2504e0-4f89-41d3-9a0c-0305e82c3301"; nobody can guess the next one

}  // namespace Mirk
