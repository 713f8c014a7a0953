// Globally unique names.
#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Mirk {

std::string NewGuid();  // "3f2504e0-4f89-41d3-9a0c-0305e82c3301"; nobody can guess the next one

// As a person types one: capitals, and hyphens or spaces anywhere or nowhere. Nothing: it isn't one.
std::optional<std::string> ReadGuid(std::string_view text);

}  // namespace Mirk
