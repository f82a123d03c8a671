/*
 * Fetches over HTTP on one worker thread and gives the answers to the stage thread. A request is
 * queued under the lock and the worker woken, which turns it into a curl transfer, moves all
 * transfers along and sleeps until something happens. A finished request goes to the stage, where
 * its handler runs and it is deleted. The count of unanswered requests goes up before queueing and
 * down after that handover.
 */
#include "stage/files/Http.h"

#include "stage/files/Files.h"
#include "stage/loop/Loop.h"

#include <algorithm>
#include <curl/curl.h>
#include <limits>

namespace stage {

// Built and deleted on the stage thread: the handler may hold counted objects.
struct Http::Request {
    std::string url;
    Handler handler;
    int connectTimeout;
    int readTimeout;
    std::string certificates;
    HttpAnswer answer;
};

static size_t receive(char* bytes, size_t, size_t length, void* answer)
{
    // Runs on the worker. Returning anything but `length` would make curl abort the transfer.
    static_cast<HttpAnswer*>(answer)->body.append(bytes, length);
    return length;
}

Http& Http::shared()
{
    static auto* client = new Http;
    return *client;
}

Http::Http()
{
    // Both must be done before the worker starts, which uses them at once.
    curl_global_init(CURL_GLOBAL_DEFAULT);
    m_transfers = curl_multi_init();
    m_worker = std::thread([this] { work(); });
    // Before the libraries below take themselves down.
    std::atexit([] { shared().stop(); });
}

void Http::stop()
{
    {
        std::lock_guard guard(m_lock);
        m_stopping = true;
    }
    curl_multi_wakeup(m_transfers);
    m_worker.join();
}

void Http::setTimeouts(int connect, int read)
{
    // In seconds. curl reads 0 as its own default for connecting and as no limit for the whole
    // transfer, hence at least 1.
    m_connectTimeout = std::max(connect, 1);
    m_readTimeout = std::max(read, 1);
}

// If the file cannot be read this is empty, and curl keeps its default certificates.
void Http::setCertificates(std::string_view file) { m_certificates = Files::shared().read(file).value_or(""); }

void Http::get(std::string url, Handler handler)
{
    // Settings are copied, so later changes touch only later requests and the worker never reads
    // the members.
    auto* request
        = new Request { std::move(url), std::move(handler), m_connectTimeout, m_readTimeout, m_certificates, {} };
    // Before queueing, or the worker could count it down first.
    ++m_unanswered;
    {
        std::lock_guard guard(m_lock);
        m_waiting.push_back(request);
    }
    // curl remembers a wake-up that comes before the poll, so the request is not left lying.
    curl_multi_wakeup(m_transfers);
}

void Http::awaitAnswers()
{
    // Waits until the answers are handed over, not until their handlers have run.
    while (int open = m_unanswered)
        m_unanswered.wait(open);
}

void Http::work()
{
    std::vector<Request*> fresh;
    for (;;) {
        {
            std::lock_guard guard(m_lock);
            if (m_stopping)
                return;
            // Takes the whole queue at once, so that the lock is not held while curl works.
            fresh.swap(m_waiting);
        }
        for (Request* request : fresh) {
            CURL* transfer = curl_easy_init();
            curl_easy_setopt(transfer, CURLOPT_URL, request->url.c_str());
            curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
            curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
            // A look-up of a name cannot be broken off: neither the answer nor the end of the process waits for it.
            curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);
            curl_easy_setopt(transfer, CURLOPT_CONNECTTIMEOUT, long(request->connectTimeout));
            // Covers the whole transfer: 5 to connect and 10 to read allow 15 seconds in all.
            curl_easy_setopt(transfer, CURLOPT_TIMEOUT, long(request->connectTimeout + request->readTimeout));
            curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, receive);
            curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &request->answer);
            curl_easy_setopt(transfer, CURLOPT_PRIVATE, request);
            // curl borrows these bytes; the request outlives the transfer, so they stay valid.
            curl_blob certificates { request->certificates.data(), request->certificates.size(), CURL_BLOB_NOCOPY };
            if (certificates.len)
                curl_easy_setopt(transfer, CURLOPT_CAINFO_BLOB, &certificates);
            curl_multi_add_handle(m_transfers, transfer);
        }
        fresh.clear();

        int running = 0, left = 0;
        curl_multi_perform(m_transfers, &running);
        while (CURLMsg* message = curl_multi_info_read(m_transfers, &left)) {
            CURL* transfer = message->easy_handle;
            // The message is valid only until its transfer is removed, so the result is read
            // first.
            bool complete = message->data.result == CURLE_OK;
            Request* request = nullptr;
            long status = 0;
            curl_easy_getinfo(transfer, CURLINFO_PRIVATE, &request);
            curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
            curl_multi_remove_handle(m_transfers, transfer);
            // Gone before the handover, because the transfer writes into the request's answer.
            curl_easy_cleanup(transfer);
            request->answer.status = int(status);
            // A 404 arrives complete but is no success; neither is a 200 that broke off.
            request->answer.succeeded = complete && status >= 200 && status < 300;
            runOnStage([request] {
                request->handler(request->answer);
                delete request;
            });
            --m_unanswered;
            m_unanswered.notify_all();
        }
        // Until a transfer moves or runs out of time, or somebody wakes it: whoever only looks up now and then keeps a
        // phone busy.
        curl_multi_poll(m_transfers, nullptr, 0, std::numeric_limits<int>::max(), nullptr);
    }
}

}
