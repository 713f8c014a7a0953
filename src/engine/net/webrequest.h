// WebRequest: one question to a web server. As a socket, it lives on the main thread, and its limit is in real seconds.
//
//   WebRequest request("GET", "https://cloud.example:3100/settings", "", [](WebAnswer answer) { if (answer.good()) ... });
//
// The answer comes once, however it went, unless the request goes before it.
#pragma once
#include <functional>
#include <memory>
#include <string>

namespace engine {

class WebLink;

struct WebAnswer {
    bool good() const { return status >= 200 && status < 300; }

    int status = 0;     // 0: there was no answer
    std::string body;
    std::string error;  // why there was none
    bool unknownHost = false;
};

class WebRequest {
public:
    static constexpr double AnswersWithin = 10;  // seconds
    static constexpr size_t LargestAnswer = 1 << 20;

    WebRequest(const std::string& method, const std::string& url, std::string body, std::function<void(WebAnswer)> answered);
    ~WebRequest();
    WebRequest(const WebRequest&) = delete;

    int64_t received() const;  // bytes of the answer so far
    int64_t expected() const;  // 0: the server hasn't said

private:
    std::shared_ptr<WebLink> link_;
};

}  // namespace engine
