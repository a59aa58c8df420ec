/*
 * Runs requests on one thread through a curl multi handle. Start puts a job into _new under the
 * lock and wakes the thread; Run moves it into _running by way of BeginNew, lets curl work and
 * passes finished transfers to End. End fills in the answer, frees what curl used and sets isOver.
 * Until that flag is set the answer belongs to the thread, which is why it needs no lock.
 */
#include "Engine/Net/HttpWorker.hpp"

#include <algorithm>
#include <utility>

#include "Engine/Net/Address.hpp"

namespace Engine {
namespace {

// Curl takes any count other than the one it offered as a failure. Returning 0 gives
// CURLE_WRITE_ERROR, which FailureOf turns into Refused.
size_t TakeBody(char* data, size_t size, size_t count, void* to) {
  std::string& body = static_cast<HttpJob*>(to)->answer.body;
  if (body.size() + size * count > Http::LargestBody) return 0;  // ends the transfer
  body.append(data, size * count);
  return size * count;
}

// Anything but 0 makes curl abort the transfer, which still passes through End and is cleaned up
// there.
int EndsTransfer(void* job, curl_off_t, curl_off_t, curl_off_t, curl_off_t) {
  return static_cast<HttpJob*>(job)->isUnwanted;
}

// A line break in any of these would begin another header.
bool IsWellFormed(const HttpRequest& request) {
  // The length 3 is given because the set contains a zero byte, at which a plain C string would
  // end.
  auto isLine = [](std::string_view text) { return text.find_first_of({"\r\n\0", 3}) == text.npos; };
  auto isWord = [&](std::string_view text) {
    return !text.empty() && isLine(text) && text.find_first_of(" :") == text.npos;
  };
  return isWord(request.method) &&
         std::ranges::all_of(request.headers,
                             [&](auto& header) { return isWord(header.first) && isLine(header.second); }) &&
         std::ranges::all_of(request.form, [&](auto& part) { return isLine(part.contentType); });
}

// The header list and the form are kept in the job because curl goes on using them during the
// transfer; End frees them.
void SetWhatIsSent(CURL* transfer, HttpJob& job) {
  const HttpRequest& request = job.request;
  job.headers = curl_slist_append(nullptr, "Expect:");  // no wait for a go-ahead before a long body
  for (const auto& [name, value] : request.headers)
    job.headers = curl_slist_append(job.headers, (name + ": " + value).c_str());
  curl_easy_setopt(transfer, CURLOPT_HTTPHEADER, job.headers);

  // POST and PUT count as having a body even when it is empty, so that a length of 0 is sent.
  const bool hasBody = !request.body.empty() || request.method == "POST" || request.method == "PUT";
  if (!request.form.empty()) {
    job.form = curl_mime_init(transfer);
    for (const HttpFormPart& part : request.form) {
      curl_mimepart* added = curl_mime_addpart(job.form);
      curl_mime_name(added, part.name.c_str());
      // Curl copies the data here, and the explicit size lets it contain zero bytes.
      curl_mime_data(added, part.data.data(), part.data.size());
      if (!part.fileName.empty()) curl_mime_filename(added, part.fileName.c_str());
      if (!part.contentType.empty()) curl_mime_type(added, part.contentType.c_str());
    }
    curl_easy_setopt(transfer, CURLOPT_MIMEPOST, job.form);
  } else if (hasBody) {
    // Curl doesn't copy this body. It stays valid because the request is const and _running holds
    // the job until End.
    curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
    curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, request.body.data());
  }
  // The options above already make curl send POST or GET, so only another word needs to be set. A
  // PUT with a body is compared with "POST", differs, and goes out as a POST transfer named "PUT".
  if (request.method == "HEAD")
    curl_easy_setopt(transfer, CURLOPT_NOBODY, 1L);
  else if (request.method != (hasBody || job.form ? "POST" : "GET"))
    curl_easy_setopt(transfer, CURLOPT_CUSTOMREQUEST, request.method.c_str());
}

HttpFailure FailureOf(CURLcode result, long status) {
  switch (result) {
    case CURLE_OK:
      return status >= 400 ? HttpFailure::Status : HttpFailure::None;
    // With mostRedirects 0, the first redirect already ends here.
    case CURLE_TOO_MANY_REDIRECTS:
      return HttpFailure::Status;
    case CURLE_OPERATION_TIMEDOUT:
      return HttpFailure::Timeout;
    case CURLE_UNSUPPORTED_PROTOCOL:
    case CURLE_URL_MALFORMAT:
    // Comes from TakeBody when the answer is longer than LargestBody.
    case CURLE_WRITE_ERROR:
      return HttpFailure::Refused;
    default:
      return HttpFailure::Connection;
  }
}

}  // namespace

// _thread is the last member, so the others are complete when Run begins to use them.
HttpWorker::HttpWorker() : _curl(curl_multi_init()), _thread(&HttpWorker::Run, this) {}

// The flag has to be set before the wake-up, or the thread could go back to sleep. The handle is
// freed only after the join, since Run uses it until its end.
HttpWorker::~HttpWorker() {
  _ending = true;
  curl_multi_wakeup(_curl);
  _thread.join();
  curl_multi_cleanup(_curl);
}

void HttpWorker::Start(std::shared_ptr<HttpJob> job) {
  {
    std::lock_guard guard(_lock);
    _new.push_back(std::move(job));
  }
  // A wake-up that comes before the thread sleeps isn't lost: curl then lets the next poll return
  // at once.
  curl_multi_wakeup(_curl);
}

void HttpWorker::Run() {
  while (!_ending) {
    BeginNew();
    int running = 0, left = 0;
    curl_multi_perform(_curl, &running);
    // The message becomes invalid when End removes the handle, so its contents are passed by
    // value.
    while (CURLMsg* message = curl_multi_info_read(_curl, &left))
      End(message->easy_handle, message->data.result);
    constexpr int LongestSleep = 60'000;  // milliseconds; transfers and new requests wake it
    curl_multi_poll(_curl, nullptr, 0, LongestSleep, nullptr);
  }
  // Requests that came in too late are begun as well, so that these too get an answer and their
  // isOver. Each call of End takes one entry out of _running, which ends the loop.
  BeginNew();
  while (!_running.empty()) End(_running.begin()->first, CURLE_ABORTED_BY_CALLBACK);
}

void HttpWorker::BeginNew() {
  std::vector<std::shared_ptr<HttpJob>> jobs;
  {
    // The lock is held for the swap only, so Start doesn't wait while transfers are set up.
    std::lock_guard guard(_lock);
    jobs.swap(_new);
  }
  for (auto& job : jobs) {
    // Refused before a curl handle exists, so such a job never enters _running or reaches End.
    if (!IsWellFormed(job->request)) {
      job->answer = {.failure = HttpFailure::Refused, .error = "a method or header that can't be sent"};
      job->isOver = true;
      continue;
    }
    CURL* transfer = curl_easy_init();
    SetWhatIsSent(transfer, *job);
    curl_easy_setopt(transfer, CURLOPT_URL, job->request.address.c_str());
    // For curl 0 means no limit at all. Thus 0.0004 seconds, which would be cut to 0, becomes 1
    // millisecond, while 10 seconds become 10000.
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, std::max(1L, long(job->request.timeoutSeconds * 1000)));
    curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
    // A negative number would mean unlimited redirects to curl, so it counts as 0.
    curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, long(std::max(job->request.mostRedirects, 0)));
    curl_easy_setopt(transfer, CURLOPT_ACCEPT_ENCODING, "");  // all that it can unpack
    // Curl's time-outs must not use signals, which concern the whole process, not just this
    // thread.
    curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);  // nobody waits for a name look-up that hangs
    // Secrets travel there in the clear, so not by way of the environment's proxy.
    if (HostOf(job->request.address) == "127.0.0.1") curl_easy_setopt(transfer, CURLOPT_PROXY, "");
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, TakeBody);
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, job.get());
    // Curl calls the progress function only when this is off, and EndsTransfer depends on it.
    curl_easy_setopt(transfer, CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(transfer, CURLOPT_XFERINFOFUNCTION, EndsTransfer);
    curl_easy_setopt(transfer, CURLOPT_XFERINFODATA, job.get());
    curl_multi_add_handle(_curl, transfer);
    // Keeps the job alive for the raw pointers given to curl above.
    _running[transfer] = std::move(job);
  }
}

void HttpWorker::End(CURL* transfer, CURLcode result) {
  // Held here so that the job outlives its entry in the map.
  std::shared_ptr<HttpJob> job = std::move(_running.at(transfer));
  _running.erase(transfer);
  long status = 0;
  curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
  const char* contentType = nullptr;
  curl_easy_getinfo(transfer, CURLINFO_CONTENT_TYPE, &contentType);
  // The text belongs to the curl handle and has to be copied before the clean-up below.
  if (contentType) job->answer.contentType = contentType;
  curl_multi_remove_handle(_curl, transfer);
  curl_easy_cleanup(transfer);
  curl_slist_free_all(job->headers);
  curl_mime_free(job->form);

  HttpAnswer& answer = job->answer;
  // May be a good status beside a failure: an answer that grew too long can have 200 here and
  // Refused below.
  answer.status = int(status);
  if (result != CURLE_OK)
    answer.error = curl_easy_strerror(result);
  else if (status >= 400)
    answer.error = "the server answered " + std::to_string(status);
  answer.failure = FailureOf(result, status);
  answer.success = answer.error.empty();
  // Has to come last: from here on the waiting task may move the answer away.
  job->isOver = true;
}

}  // namespace Engine
