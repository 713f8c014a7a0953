// Generated text, such as source code: lines that are indented by the current level. A line ends with "\r\n".
#pragma once
#include <string>
#include <string_view>

namespace Mirk {

namespace StringExtension {
inline int Indent = 0;  // whoever writes a block raises it around the body
inline std::string GetIndent(int level) { return std::string(size_t(level > 0 ? 4 * level : 0), ' '); }
}  // namespace StringExtension

inline std::string& IndentAppend(std::string& text, std::string_view value) {
    return text.append(StringExtension::GetIndent(StringExtension::Indent)).append(value);
}
inline std::string& AppendLineUnix(std::string& text, std::string_view value = "") { return text.append(value).append("\r\n"); }
inline std::string& IndentAppendLineUnix(std::string& text, std::string_view value) { return AppendLineUnix(IndentAppend(text, value)); }

}  // namespace Mirk
