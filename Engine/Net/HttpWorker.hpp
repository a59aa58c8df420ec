#pragma once
#include <curl/curl.h>

#include <atomic>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "Engine/Net/Http.hpp"

namespace Engine {

// Belongs to the worker's thread from its start until it is over.
struct HttpJob {
  explicit HttpJob(HttpRequest request) : request(std::move(request)) {}

  const HttpRequest request;
  curl_slist* headers = nullptr;
  curl_mime* form = nullptr;
  HttpAnswer answer;
  std::atomic<bool> isOver = false;
  std::atomic<bool> isUnwanted = false;  // nobody waits for it any more
};

// The thread that talks to the servers.
class HttpWorker {
 public:
  HttpWorker();
  ~HttpWorker();
  HttpWorker(const HttpWorker&) = delete;

  void Start(std::shared_ptr<HttpJob> job);

 private:
  void Run();
  void BeginNew();
  void End(CURL* transfer, CURLcode result);

  CURLM* _curl;
  std::mutex _lock;
  std::vector<std::shared_ptr<HttpJob>> _new;
  std::map<CURL*, std::shared_ptr<HttpJob>> _running;  // only of the thread
  std::atomic<bool> _ending = false;
  std::thread _thread;
};

}  // namespace Engine
