// WSMessage: one request to the cloud server, and its reply as it comes in, frame by frame. It knows no connection.
#pragma once
#include <string>
#include <vector>
#include "app/answer.h"
#include "persistence/cloud/protocol.h"

namespace Mirk {

struct WSCallback {
    bool Success() const { return code == Cloud::Reply::OK || code == Cloud::Reply::Multipart; }

    Cloud::Reply code = Cloud::Reply::ServerError;  // that, too, when there was no reply
    std::vector<std::string> args;                  // the parts of a Multipart
};

class WSMessage {
public:
    enum class State { Waiting, Finished, Nonsense };  // Nonsense: who answers so is left

    WSMessage(Answer<WSCallback> answer, Cloud::Method method, std::vector<std::string> parameters);

    std::vector<std::string> Messages;  // the frames to send
    State OnMessage(std::string frame);
    WSCallback Reply;                   // once it is finished
    std::string ErrorText;              // what the server said about an Error
    Answer<WSCallback> OnCallbackReceived;

private:
    State finish(Cloud::Reply code);
    std::optional<Cloud::Reply> responseCode_;
    size_t responseCount_ = 0, size_ = 0;
};

}  // namespace Mirk
