// MirkWebClient: fetches a text from the web, or hands one over.
//
//   client.Download(address, [](WebAnswer answer) { if (answer.good()) ... answer.body });
#pragma once
#include <memory>
#include <string>
#include "app/answer.h"
#include "engine/net/webrequest.h"

namespace Mirk {

class MirkWebClient {
public:
    void Download(const std::string& address, Answer<WebAnswer> answer) { Send("GET", address, "", std::move(answer)); }
    void UploadString(const std::string& address, const std::string& text, Answer<WebAnswer> answer) { Send("POST", address, text, std::move(answer)); }
    void CheckForMissingURL(const std::string& address, Answer<bool> missing) {  // no answer isn't a "yes"
        Send("HEAD", address, "", [missing](WebAnswer answer) { missing(answer.status == 404 || answer.unknownHost); });
    }
    float progress() const {  // of what comes back; 0 while nobody knows how much that is
        return request_ && request_->expected() > 0 ? float(request_->received()) / float(request_->expected()) : 0;
    }

private:
    // One at a time: a new request ends the one before it, whose answer is none.
    void Send(const std::string& method, const std::string& address, std::string text, Answer<WebAnswer> answer) {
        request_ = std::make_unique<WebRequest>(method, address, std::move(text), [answer](WebAnswer given) { answer(std::move(given)); });
    }
    std::unique_ptr<WebRequest> request_;
};

}  // namespace Mirk
