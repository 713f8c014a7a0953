/*
 * Builds the frames of a request and puts its reply together from frames that come in one by one;
 * responseCode_ and responseCount_ tell how far it is.
 */
#include "persistence/cloud/wsmessage.h"

namespace Mirk {

WSMessage::WSMessage(Answer<WSCallback> answer, Cloud::Method method, std::vector<std::string> parameters)
    : Messages{std::string(1, char(method))}, OnCallbackReceived(std::move(answer)) {
    // With two parameters four frames go out: the method, a byte 2 and the two texts. The count
    // has one byte, so 255 is the most.
    if (!parameters.empty()) Messages.emplace_back(1, char(parameters.size()));
    for (auto& parameter : parameters) Messages.push_back(std::move(parameter));
}

WSMessage::State WSMessage::finish(Cloud::Reply code) {
    Reply.code = code;
    return State::Finished;
}

WSMessage::State WSMessage::OnMessage(std::string frame) {
    if (!responseCode_) {
        if (frame.size() != 1) return State::Waiting;
        responseCode_ = Cloud::Reply(frame[0]);
        if (responseCode_ == Cloud::Reply::OK) return finish(Cloud::Reply::OK);
        return *responseCode_ < Cloud::Reply::ServerError ? State::Waiting : State::Nonsense;
    }
    // Any other code below ServerError needs one more frame and then counts as an Error.
    if (responseCode_ != Cloud::Reply::Multipart) {
        if (responseCode_ == Cloud::Reply::Error) ErrorText = std::move(frame);
        return finish(Cloud::Reply::Error);
    }
    if (!responseCount_) {
        responseCount_ = frame.empty() ? 0 : uint8_t(frame[0]);  // 0: the next one says it
        return State::Waiting;
    }
    size_ += frame.size();
    // The limit is for all parts together, not for each.
    if (size_ > Cloud::LargestProfile + 1) return State::Nonsense;
    Reply.args.push_back(std::move(frame));
    return Reply.args.size() == responseCount_ ? finish(Cloud::Reply::Multipart) : State::Waiting;
}

}  // namespace Mirk
