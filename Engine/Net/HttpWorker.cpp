#include "Engine/Net/HttpWorker.hpp"

#include <algorithm>
#include <utility>

namespace Engine {
namespace {

constexpr long MostRedirects = 5;

size_t TakeBody(char* data, size_t size, size_t count, void* to) {
  std::string& body = static_cast<HttpRequest*>(to)->answer.body;
  if (body.size() + size * count > Http::LargestBody) return 0;  // ends the transfer
  body.append(data, size * count);
  return size * count;
}

int EndsTransfer(void* request, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
  return static_cast<HttpRequest*>(request)->isUnwanted;
}

}  // namespace

HttpWorker::HttpWorker() : _curl(curl_multi_init()), _thread(&HttpWorker::Run, this) {}

HttpWorker::~HttpWorker() {
  _ending = true;
  curl_multi_wakeup(_curl);
  _thread.join();
  curl_multi_cleanup(_curl);
}

void HttpWorker::Start(std::shared_ptr<HttpRequest> request) {
  {
    std::lock_guard guard(_lock);
    _new.push_back(std::move(request));
  }
  curl_multi_wakeup(_curl);
}

void HttpWorker::Run() {
  while (!_ending) {
    BeginNew();
    int running = 0, left = 0;
    curl_multi_perform(_curl, &running);
    while (CURLMsg* message = curl_multi_info_read(_curl, &left))
      End(message->easy_handle, message->data.result);
    constexpr int LongestSleep = 60'000;  // milliseconds; transfers and new requests wake it
    curl_multi_poll(_curl, nullptr, 0, LongestSleep, nullptr);
  }
  BeginNew();
  while (!_running.empty()) End(_running.begin()->first, CURLE_ABORTED_BY_CALLBACK);
}

void HttpWorker::BeginNew() {
  std::vector<std::shared_ptr<HttpRequest>> requests;
  {
    std::lock_guard guard(_lock);
    requests.swap(_new);
  }
  for (auto& request : requests) {
    CURL* transfer = curl_easy_init();
    curl_easy_setopt(transfer, CURLOPT_URL, request->address.c_str());
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, std::max(1L, long(request->timeoutSeconds * 1000)));
    curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, MostRedirects);
    curl_easy_setopt(transfer, CURLOPT_ACCEPT_ENCODING, "");  // all that it can unpack
    curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, TakeBody);
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, request.get());
    curl_easy_setopt(transfer, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(transfer, CURLOPT_XFERINFOFUNCTION, EndsTransfer);
    curl_easy_setopt(transfer, CURLOPT_XFERINFODATA, request.get());
    curl_multi_add_handle(_curl, transfer);
    _running[transfer] = std::move(request);
  }
}

void HttpWorker::End(CURL* transfer, CURLcode result) {
  std::shared_ptr<HttpRequest> request = std::move(_running.at(transfer));
  _running.erase(transfer);
  long status = 0;
  curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
  curl_multi_remove_handle(_curl, transfer);
  curl_easy_cleanup(transfer);

  HttpAnswer& answer = request->answer;
  answer.status = int(status);
  if (result != CURLE_OK)
    answer.error = curl_easy_strerror(result);
  else if (status >= 400)
    answer.error = "the server answered " + std::to_string(status);
  answer.success = answer.error.empty();
  request->isOver = true;
}

}  // namespace Engine
