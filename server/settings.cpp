/*
 * Turns the command line, and the files it points to, into one checked Settings. readSettings
 * starts from the defaults and goes through the words in order; each pair ends up in set, directly
 * or by way of readFile, which does the same for the lines of a file. set finds the field through
 * the table of names and converts the text to that field's type. Rules that concern several fields
 * are checked only at the end, and whatever is wrong throws WrongSetting.
 */
#include "settings.h"
#include <charconv>
#include <fstream>
#include <variant>

namespace cloud {
namespace {

struct Name {
    const char* name;
    // The kind of pointer decides how set reads the text. A field of a further type needs its own
    // alternative here and a branch there that can parse it.
    std::variant<std::string Settings::*, uint32_t Settings::*, uint16_t Settings::*, bool Settings::*> member;
};
constexpr Name names[] = {
    {"data", &Settings::data}, {"address", &Settings::address}, {"port", &Settings::port}, {"certificate", &Settings::certificate},
    {"key", &Settings::privateKey}, {"proxies", &Settings::proxies}, {"threads", &Settings::threads},
    {"app-filtering", &Settings::appFiltering}, {"app-version", &Settings::appVersion}, {"newest-version", &Settings::newestVersion},
    {"largest-profile", &Settings::largestProfile}, {"connections", &Settings::connections}, {"new-profiles", &Settings::newProfiles},
    {"handshake-time", &Settings::handshakeTime}, {"request-time", &Settings::requestTime}, {"idle-time", &Settings::idleTime}, {"waiting-copies", &Settings::waitingCopies},
};

void set(Settings& settings, const std::string& name, const std::string& value) {
    for (const Name& known : names) {
        if (known.name != name) continue;
        std::visit([&](auto member) {
            auto& field = settings.*member;
            using T = std::remove_reference_t<decltype(field)>;
            // Numbers must fill the whole text and fit the field: for port, "80x" fails because
            // end stops at the x, and 65536 because it exceeds 16 bits. An empty value is fine for
            // a string, but no number.
            if constexpr (std::is_same_v<T, std::string>) field = value;
            else if constexpr (std::is_same_v<T, bool>) {
                if (value != "yes" && value != "no") throw WrongSetting(name + " is yes or no");
                field = value == "yes";
            } else if (auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), field); error != std::errc() || end != value.data() + value.size())
                throw WrongSetting("wrong number '" + value + "' for " + name);
        }, known.member);
        return;
    }
    throw WrongSetting("unknown setting " + name + "; --help shows the list");
}

// For "  port \r" begin is 2 and end 5, which leaves the four letters. Dropping \r lets files with
// Windows line ends work.
std::string trimmed(const std::string& text) {
    const size_t begin = text.find_first_not_of(" \t\r"), end = text.find_last_not_of(" \t\r");
    return begin == text.npos ? "" : text.substr(begin, end - begin + 1);
}
void readFile(Settings& settings, const std::string& path) {
    std::ifstream file(path);
    if (!file) throw WrongSetting("can't read " + path);
    for (std::string line; std::getline(file, line);) {
        line = trimmed(line);
        // A # counts only at the start: in "port = 3100 # main" it belongs to the value, which is
        // then no number.
        if (line.empty() || line[0] == '#') continue;
        // The first one splits the line, so a value may itself contain "=".
        const size_t equals = line.find('=');
        if (equals == line.npos) throw WrongSetting(path + ": no '=' in '" + line + "'");
        set(settings, trimmed(line.substr(0, equals)), trimmed(line.substr(equals + 1)));
    }
}

}  // namespace

// The defaults are written out by hand here; who changes one in Settings must change it here too.
const char* Settings::help() {
    return "Keeps the progress of Wexholt's players.\n"
           "  --settings FILE        lines of \"name = value\", for all that follows\n"
           "  --data FOLDER          where the copies lie; cloud-data\n"
           "  --address A --port N   to listen on; 3100\n"
           "  --certificate FILE --key FILE   in PEM. Without them only this machine is served\n"
           "  --proxies \"A B\"        load balancers that name the client's address\n"
           "  --threads N            one for each core\n"
           "  --newest-version V     told to players who have an older game\n"
           "  --app-filtering yes --app-version V   older games don't start any more\n"
           "Limits: --largest-profile 1048576 bytes; for each address: --connections 50 --new-profiles 20 (an hour);\n"
           "in seconds: --handshake-time 10 --request-time 30 --idle-time 60; --waiting-copies 2000 before the disk.\n";
}

Settings readSettings(const std::vector<std::string>& words) {
    Settings settings;
    // The last one wins: --port 4000 before a file with "port = 5000" gives 5000, after it 4000.
    for (size_t i = 0; i < words.size(); i += 2) {
        if (!words[i].starts_with("--")) throw WrongSetting("what is " + words[i] + "? --help shows the list");
        if (i + 1 == words.size()) throw WrongSetting(words[i] + " needs a value");
        const std::string name = words[i].substr(2);
        // Handled only here, not in the table, so a file can't name another file: set would refuse
        // it as unknown.
        if (name == "settings") readFile(settings, words[i + 1]);
        else set(settings, name, words[i + 1]);
    }
    if (settings.certificate.empty() != settings.privateKey.empty()) throw WrongSetting("a certificate needs its key, and a key its certificate");
    // Must come before the next check, which would otherwise refuse the empty default. That check
    // compares text, so "localhost" without a certificate is refused too.
    if (settings.address.empty()) settings.address = settings.certificate.empty() ? "127.0.0.1" : "0.0.0.0";
    if (settings.certificate.empty() && settings.address != "127.0.0.1" && settings.address != "::1")
        throw WrongSetting("without a certificate only this machine can be served: players' keys would be read on the way");
    return settings;
}

}  // namespace cloud
