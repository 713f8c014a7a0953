// WSClient: one connection to the cloud server for one player's key, with a queue of requests of which one is under way. It connects
// when it has something to send, and again after it was closed; a request that the server doesn't answer in time ends the connection.
#pragma once
#include <deque>
#include <memory>
#include "engine/net/socket.h"
#include "persistence/cloud/wsmessage.h"

namespace Mirk {

class WSClient {
public:
    static constexpr double AnswersWithin = 10;  // seconds, from the connection's beginning

    explicit WSClient(std::string key) : Key(std::move(key)) {}
    void Enqueue(WSMessage message);
    size_t RemainingMessageCount() const { return eventQueue_.size(); }  // without the one under way
    bool IsIdle() const { return !currentMessage_ && eventQueue_.empty(); }
    static const std::string& Run();  // names this run of the game
    const std::string Key;            // may be empty, for what everybody may ask

private:
    void TryToSendMessage();
    void OnMessage(std::string frame);
    void OnClose(const std::string& why);
    void OnMessageFinish(WSCallback reply);

    std::unique_ptr<Socket> ws_;
    std::optional<WSMessage> currentMessage_;
    std::deque<WSMessage> eventQueue_;
};

}  // namespace Mirk
