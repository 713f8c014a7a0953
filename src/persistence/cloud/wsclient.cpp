/*
 * Sends queued requests one after another, since a reply belongs to whichever request is in
 * currentMessage_. Enqueue starts one if none is under way; the frames of its reply go through
 * OnMessage until it is finished, and OnMessageFinish starts the next. A lost connection takes the
 * same way out, with a failed reply.
 */
#include "persistence/cloud/wsclient.h"
#include "foundation/text/guid.h"
#include "persistence/cloud/websocketproxysettings.h"

namespace Mirk {

const std::string& WSClient::Run() {
    static const std::string run = NewGuid();
    return run;
}

void WSClient::Enqueue(WSMessage message) {
    eventQueue_.push_back(std::move(message));
    TryToSendMessage();
}

void WSClient::TryToSendMessage() {
    if (currentMessage_ || eventQueue_.empty()) return;
    currentMessage_ = std::move(eventQueue_.front());
    eventQueue_.pop_front();
    if (!ws_) {
        WebHeaders headers{{std::string(Cloud::RunHeader), Run()}};
        if (!Key.empty()) headers.emplace_back(Cloud::KeyHeader, Key);
        ws_ = std::make_unique<Socket>(WebSocketProxySettings::WSUrl(), headers);
        ws_->received = [this](std::string frame) { OnMessage(std::move(frame)); };
        ws_->closed = [this](const std::string& why) { OnClose(why); };
    }
    ws_->closeIn(AnswersWithin);
    // The frames are moved out, so a request whose connection breaks isn't sent again: it ends as
    // failed.
    for (auto& frame : currentMessage_->Messages) ws_->send(std::move(frame));
}

void WSClient::OnMessage(std::string frame) {
    if (!currentMessage_) return;
    auto state = currentMessage_->OnMessage(std::move(frame));
    // The socket is given up here, so that the rest of this reply can't be taken for the beginning
    // of the next one.
    if (state == WSMessage::State::Nonsense) return OnClose("a reply without sense");
    if (state == WSMessage::State::Waiting) return;
    ws_->closeIn(0);
    if (!currentMessage_->ErrorText.empty())
        log::message("Error message received: " + currentMessage_->ErrorText.substr(0, 200) + std::to_string(RemainingMessageCount()));
    OnMessageFinish(std::move(currentMessage_->Reply));
}
void WSClient::OnClose(const std::string& why) {
    ws_.reset();
    if (!currentMessage_) return;  // nobody had anything to say for a while
    log::message("Socket Error: " + why + "\n" + std::to_string(RemainingMessageCount()));
    OnMessageFinish({});
}
void WSClient::OnMessageFinish(WSCallback reply) {
    // The callback lies inside currentMessage_, so it is taken out before the reset; and
    // TryToSendMessage does nothing until that place is empty.
    auto answer = std::move(currentMessage_->OnCallbackReceived);
    currentMessage_.reset();
    TryToSendMessage();
    answer(std::move(reply));  // at last: it may end this client
}

}  // namespace Mirk
