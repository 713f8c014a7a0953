// Generated text, such as source code: lines that are indented by the current level.
#pragma once
#include <string>
#include <string_view>
#include "engine/core/format.h"
#include "foundation/mirk.h"

namespace Mirk {

inline int Indent = 0;
inline std::string GetIndent(int level) { return std::string(size_t(level > 0 ? 4 * level : 0), ' '); }

inline std::string& IndentAppend(std::string& text, std::string_view value) {
    return text.append(GetIndent(Indent)).append(value);
}
inline std::string& AppendLineUnix(std::string& text, std::string_view value = "") { return text.append(value).append("\n"); }
inline std::string& IndentAppendLineUnix(std::string& text, std::string_view value) { return AppendLineUnix(IndentAppend(text, value)); }

// The same with a pattern and its values, see core/format.h.
template <class... A>
std::string& AppendLineUnixFormat(std::string& text, std::string_view pattern, const A&... arguments) {
    return AppendLineUnix(text, format(pattern, arguments...));
}
template <class... A>
std::string& IndentAppendLineUnixFormat(std::string& text, std::string_view pattern, const A&... arguments) {
    return IndentAppendLineUnix(text, format(pattern, arguments...));
}

// Between braces on lines of their own, one level deeper, stands what the function appends.
template <class Write>
void IndentBlock(std::string& text, Write write) {
    IndentAppendLineUnix(text, "{");
    ++Indent;
    write();
    --Indent;
    IndentAppendLineUnix(text, "}");
}

}  // namespace Mirk
