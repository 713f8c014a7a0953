// What the screens may ask of the cloud server, which they don't know: a message, and a text that comes back.
//
//   if (NetworkHandler::Instance) NetworkHandler::Instance->Send(answer, Cloud::Method::File, {std::string(Cloud::VersionFile)});
#pragma once
#include <string>
#include <vector>
#include "app/answer.h"
#include "persistence/cloud/protocol.h"

namespace Mirk {

struct NetworkResponse {
    bool Success = false;
    std::string Data;  // the first part of the reply
};

class INetworkHandler {
public:
    virtual void Send(Answer<NetworkResponse> answer, Cloud::Method method, std::vector<std::string> parameters) = 0;

protected:
    ~INetworkHandler() = default;
};

struct NetworkHandler {
    static inline INetworkHandler* Instance = nullptr;  // null: no server is set
};

}  // namespace Mirk
