// The cloud server: keeps a copy of each player's progress. See server.h for what it answers, storage.h for where it keeps it.
#include <cstdio>
#include <cstring>
#include "server.h"
#include "sqlitestorage.h"

int main(int count, char** words) {
    if (count == 2 && !std::strcmp(words[1], "--help")) return std::fputs(cloud::Settings::help(), stdout), 0;
    try {
        const cloud::Settings settings = cloud::readSettings({words + 1, words + count});
        {
            cloud::SqliteStorage storage(settings.data, settings.waitingCopies);
            cloud::Server server(settings, storage);
            std::printf("listening on %s port %d\n", settings.address.c_str(), int(server.port()));
            std::fflush(stdout);
            server.run();
        }
        std::puts("ended");
    } catch (const std::exception& e) {
        std::fprintf(stderr, "cloud server: %s\n", e.what());
        return 1;
    }
}
