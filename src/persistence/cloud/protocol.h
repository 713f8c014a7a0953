// What the game and its cloud server have in common: the numbers of their messages, and who somebody is.
//
// A request is a frame with the method's number and, if it has any parameters, one with their count and one for each of them. The reply
// begins with a frame of one byte, its code:
//
//   OK         alone
//   Error      and a text that says why
//   Multipart  a count, and so many parts
//
// Nobody types a name or a password. The game makes a secret key and names it in the handshake of each connection; the player's id is
// worked out from it, by both sides. So who knows an id can do nothing with it.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace Mirk::Cloud {

enum class Method : uint8_t {
    ClassBackup = 1,            // id, version of the format, class, its data, time stamp: OK, as soon as it is on the disk
    DeleteUserID = 2,           // id: OK
    CheckIfGCIDExists = 3,      // id: a Presence and, with Match, the newest backup
    SetUserName = 5,            // name: OK; the server keeps none
    Login = 6,
    File = 100                  // name: its text; the only one that needs no key
};
constexpr int parametersOf(Method method) {  // -1: there is no such method
    switch (method) {
    case Method::ClassBackup: return 5;
    case Method::DeleteUserID:
    case Method::CheckIfGCIDExists:
    case Method::SetUserName:
    case Method::File: return 1;
    case Method::Login: return 0;
    }
    return -1;
}

enum class Reply : uint8_t { Null, Error, OK, Multipart, ServerError };
enum class Presence : uint8_t { NoMatch, Match };

constexpr std::string_view ProfileClass = "WexaData", VersionFile = "android_version.txt";
constexpr size_t LargestProfile = 1 << 20;

// In the handshake of each connection.
constexpr std::string_view KeyHeader = "Authorization";
constexpr std::string_view RunHeader = "X-Run";  // a random number for each run of the game: of two that play at once, one notices

bool isKey(std::string_view text);               // 8-4-4-4-12 small hexadecimal digits
std::string playerID(std::string_view key);      // "w" and 32 digits

}  // namespace Mirk::Cloud
