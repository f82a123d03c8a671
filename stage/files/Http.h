#pragma once

#include <atomic>
#include <functional>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

namespace stage {

struct HttpAnswer {
    // The transfer was complete and the status one of 200 to 299.
    bool succeeded = false;
    int status = 0;
    std::string body;
};

// One client for all requests. They run beside the game; every one is answered, on the stage thread.
class Http {
public:
    using Handler = std::function<void(const HttpAnswer&)>;

    static Http& shared();

    // Whole seconds, at least 1, for the requests that follow.
    void setTimeouts(int connect, int read);
    // A PEM file with the authorities that https trusts, for the requests that follow. Without one it trusts the
    // system's own, which the network library does not find on a phone.
    void setCertificates(std::string_view file);
    // What the handler holds on to is let go on the stage thread, after the handler has run.
    void get(std::string url, Handler handler);
    // Until every answer waits for the next frame: for runs that are to be repeated.
    void awaitAnswers();

private:
    struct Request;

    Http();
    void work();
    void stop();

    int m_connectTimeout = 30;
    int m_readTimeout = 60;
    std::string m_certificates;
    std::mutex m_lock;
    std::vector<Request*> m_waiting;
    std::atomic<int> m_unanswered = 0;
    bool m_stopping = false;
    void* m_transfers;
    std::thread m_worker;
};

}
