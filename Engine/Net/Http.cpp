/*
 * Turns a request into a job for the worker's thread and lets the calling task wait for it without
 * blocking. Send shares the job with the worker, polls isOver and then moves the answer out. Apart
 * from that, IsNetworkReachable asks the system's routing directly and needs no worker.
 */
#include "Engine/Net/Http.hpp"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include "Engine/Net/HttpWorker.hpp"
#include "Engine/World/Waits.hpp"

namespace Engine {

Http::Http() = default;
Http::~Http() = default;

Task<HttpAnswer> Http::Get(std::string address, float timeoutSeconds) {
  return Send({.address = std::move(address), .timeoutSeconds = timeoutSeconds});
}

Task<HttpAnswer> Http::Send(HttpRequest request) {
  if (!_worker) _worker = std::make_unique<HttpWorker>();
  auto job = std::make_shared<HttpJob>(std::move(request));
  // Its destructor runs when the coroutine ends and also when it is destroyed while waiting. The
  // flag then makes the transfer's progress callback abort.
  struct Owned {
    HttpJob& job;
    ~Owned() { job.isUnwanted = true; }
  } owned{*job};
  _worker->Start(job);
  co_await Until([job] { return job->isOver.load(); });
  // Moving is allowed because the worker no longer touches the answer once isOver is set.
  co_return std::move(job->answer);
}

// Connecting a datagram socket only looks for a route. The addresses are reserved for examples.
bool Http::IsNetworkReachable() {
  sockaddr_in v4{};
  v4.sin_family = AF_INET;
  v4.sin_port = htons(443);
  ::inet_pton(AF_INET, "198.51.100.1", &v4.sin_addr);
  sockaddr_in6 v6{};
  v6.sin6_family = AF_INET6;
  v6.sin6_port = htons(443);
  ::inet_pton(AF_INET6, "2001:db8::1", &v6.sin6_addr);

  // Generic, so that sizeof gives connect the true length of either address type.
  auto hasRoute = [](const auto& address) {
    int socket = ::socket(reinterpret_cast<const sockaddr&>(address).sa_family, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    if (socket < 0) return false;
    int result = ::connect(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address);
    ::close(socket);
    return result == 0;
  };
  return hasRoute(v4) || hasRoute(v6);
}

}  // namespace Engine
