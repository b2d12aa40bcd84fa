/*
 * Runs HTTP requests on one thread around a curl multi handle. Send puts a request into a list
 * under a mutex and wakes the thread, which moves it to a list of its own, starts it, lets curl
 * drive it and sets the result in its task source. Redirects are followed here and not by curl, so
 * that each hop passes through Start again and its headers are decided anew. Curl holds pointers
 * into a Transfer, so a Transfer must keep its address from Start until Close.
 */
#include "backend/http/HttpClient.h"

#include <curl/curl.h>

#include <atomic>
#include <chrono>
#include <list>
#include <mutex>
#include <thread>

#include "backend/http/Gzip.h"
#include "backend/http/ServerKey.h"
#include "backend/http/Url.h"

namespace {

using Clock = std::chrono::steady_clock;

constexpr int MostRedirects = 10;
// How long the requests that outlive the client may still run after the loop has noticed its end.
constexpr std::chrono::seconds LastWords(2);

Clock::duration Seconds(double seconds) {
  return std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(seconds));
}

/// HTTP/2 sends no reason phrases.
std::string_view ReasonOf(int status) {
  switch (status) {
    case 400: return "Bad Request";
    case 401: return "Unauthorized";
    case 403: return "Forbidden";
    case 404: return "Not Found";
    case 408: return "Request Timeout";
    case 413: return "Payload Too Large";
    case 429: return "Too Many Requests";
    case 500: return "Internal Server Error";
    case 502: return "Bad Gateway";
    case 503: return "Service Unavailable";
    case 504: return "Gateway Timeout";
    default: return "Unexpected status";
  }
}

// An exception from our own callbacks does not get this far: Conclude rethrows it before it looks
// at curl's code.
HttpFailure FailureOf(CURLcode code) {
  switch (code) {
    case CURLE_OPERATION_TIMEDOUT: return HttpFailure::Timeout;
    case CURLE_OUT_OF_MEMORY:
    case CURLE_FAILED_INIT:
    case CURLE_BAD_FUNCTION_ARGUMENT: return HttpFailure::Other;
    default: return HttpFailure::Connection;
  }
}

// Counts over all clients. It is atomic because requests are added on the callers' threads and end
// on the loops' threads.
std::atomic<int> openRequests = 0;

/// Counts as an open request while it lives.
struct OpenRequest {
  OpenRequest() { ++openRequests; }
  // A copy would be counted down at its end without having been counted up.
  OpenRequest(const OpenRequest&) = delete;
  ~OpenRequest() { --openRequests; }
};

}  // namespace

class HttpClient::Loop {
 public:
  explicit Loop(HttpLimits limits) : _limits(limits) {
    // Static, so the library is started once for the whole process, and later clients see the same
    // result.
    static const CURLcode started = curl_global_init(CURL_GLOBAL_DEFAULT);
    _multi = started == CURLE_OK ? curl_multi_init() : nullptr;
    if (_multi == nullptr) throw std::runtime_error("The HTTP library does not start");
    // Comes last, because Run uses the multi handle at once.
    _thread = std::thread([this] { Run(); });
  }
  // The order matters: the flag is set before the wake-up so that the loop sees it, and the multi
  // handle goes only after the join, because ending a transfer still uses it. The join can wait
  // about as long as LastWords for requests that outlive the client.
  ~Loop() {
    {
      const std::lock_guard lock(_mutex);
      _closing = true;
    }
    curl_multi_wakeup(_multi);
    _thread.join();
    curl_multi_cleanup(_multi);
  }

  void Add(HttpRequest request, std::stop_token cancellation, engine::TaskSource<HttpResponse> source) {
    {
      const std::lock_guard lock(_mutex);
      // Built in place, since a Transfer can be neither copied nor moved. If the token is already
      // stopped, the callback runs right here, under the lock; it only wakes the loop and must not
      // take the mutex itself.
      _added.emplace_back(*this, std::move(request), std::move(cancellation), std::move(source));
    }
    curl_multi_wakeup(_multi);
  }

 private:
  /// One request with its redirects.
  struct Transfer {
    Transfer(Loop& loop, HttpRequest request, std::stop_token cancellation, engine::TaskSource<HttpResponse> source)
        : Owner(loop),
          Request(std::move(request)),
          Cancellation(std::move(cancellation)),
          Source(std::move(source)),
          WakeUp(Cancellation, [&loop] { curl_multi_wakeup(loop._multi); }) {}
    ~Transfer() { Close(); }

    // Can be called repeatedly. The handle leaves the multi handle before it is freed, and the
    // header list is freed after the handle that uses it.
    void Close() {
      if (Handle == nullptr) return;
      curl_multi_remove_handle(Owner._multi, Handle);
      curl_easy_cleanup(Handle);
      curl_slist_free_all(HeaderList);
      Handle = nullptr;
      HeaderList = nullptr;
    }

    Loop& Owner;
    HttpRequest Request;
    std::stop_token Cancellation;
    engine::TaskSource<HttpResponse> Source;
    // Only cuts the wait in curl_multi_poll short; EndLateOnes then finds the stopped token and
    // ends the transfer on the loop's thread.
    std::stop_callback<std::function<void()>> WakeUp;
    OpenRequest Open;
    HttpResponse Response;
    CURL* Handle = nullptr;
    curl_slist* HeaderList = nullptr;
    char Error[CURL_ERROR_SIZE] = {};
    int Redirects = 0;
    std::exception_ptr Fault;  ///< of a call from the library
    // Not reset by a redirect, so TotalSeconds covers the whole chain, while LastSign starts anew
    // with every hop.
    Clock::time_point Started = Clock::now();
    Clock::time_point LastSign = Started;  ///< when something came last
  };

  void Run() {
    std::optional<Clock::time_point> endsAt;
    while (true) {
      // The end is fixed when the closing flag is first seen; later rounds must not push it back.
      if (TakeAdded() && !endsAt) endsAt = Clock::now() + LastWords;
      int running = 0;
      curl_multi_perform(_multi, &running);
      // Runs before the check for late ones, so an answer that was completed in this round is
      // delivered even if its time has just run out.
      FinishTransfers();
      EndLateOnes();
      if (endsAt) {
        // These go without a result being set. Requests that outlive the client stay until they
        // finish or the deadline passes.
        std::erase_if(_transfers, [&](const Transfer& transfer) {
          return !transfer.Request.OutlivesClient || Clock::now() >= *endsAt;
        });
        if (_transfers.empty()) return;
      }
      // Curl does not know our limits, so with open transfers the loop looks at them at least
      // about every 100 ms: a limit of 10 s may be noticed at 10.1 s. With none it can sleep long,
      // as Add and the destructor wake it.
      curl_multi_poll(_multi, nullptr, 0, _transfers.empty() ? 60'000 : 100, nullptr);
    }
  }

  /// Says whether the client is ending.
  bool TakeAdded() {
    std::list<Transfer> added;
    bool closing = false;
    {
      const std::lock_guard lock(_mutex);
      // The swap keeps the lock short: compressing and starting happen without it, and callers of
      // Send do not wait for them.
      added.swap(_added);
      closing = _closing;
    }
    while (!added.empty()) {
      // Splicing moves the list node itself, so the transfer keeps its address.
      _transfers.splice(_transfers.end(), added, added.begin());
      Transfer& transfer = _transfers.back();
      HttpRequest& request = transfer.Request;
      // Stays in the list without a handle; Run erases it in the same round.
      if (closing && !request.OutlivesClient) continue;
      Try(transfer, [&] {
        // Done here and not in Start, which runs again for a redirect that keeps the body and
        // would then compress it twice.
        if (request.CompressBody && request.Body) request.Body = Gzip(*request.Body);
        Start(transfer);
      });
    }
    return closing;
  }

  /// A failure in the work for one transfer ends that one, and not this thread with the whole program.
  template <class Work>
  void Try(Transfer& transfer, Work work) {
    try {
      work();
    } catch (const std::exception& failure) {
      // Fail removes the transfer from the list and destroys it, so nothing may touch it after
      // this.
      Fail(transfer, HttpFailure::Other, failure.what());
    }
  }

  // Serves the first request as well as each redirect. The old handle is closed and the response
  // emptied, so nothing of the redirecting answer gets into the next one.
  void Start(Transfer& transfer) {
    transfer.Close();
    transfer.Response = {};
    transfer.LastSign = Clock::now();
    const HttpRequest& request = transfer.Request;
    CURL* handle = transfer.Handle = curl_easy_init();
    // curl_easy_setopt is variadic and converts nothing, so values must have the exact type that
    // curl reads: hence 1L and curl_off_t.
    const auto set = [handle](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };

    set(CURLOPT_PRIVATE, &transfer);
    set(CURLOPT_ERRORBUFFER, transfer.Error);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);  // the end of the game does not wait for a name server
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_URL, request.Url.c_str());
    // A server on this machine is never behind the system's proxy.
    const std::optional<Url> url = Url::Parse(request.Url);
    if (url && url->IsLoopback()) set(CURLOPT_PROXY, "");

    if (request.Method == "HEAD") {
      set(CURLOPT_NOBODY, 1L);
    } else if (request.Method != "GET") {
      // Curl keeps the pointer to the body and does not copy it. It must therefore outlive this
      // method, as both the transfer's body and this static do.
      static const std::string none;
      const std::string& body = request.Body ? *request.Body : none;
      set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
      set(CURLOPT_POSTFIELDS, body.data());
      set(CURLOPT_CUSTOMREQUEST, request.Method.c_str());
    }
    const auto addHeader = [&](std::string line) {
      // Without control characters, a line break inside a value cannot begin another header. The
      // letter is unsigned so that UTF-8 bytes from 128 up do not count as negative and vanish.
      std::erase_if(line, [](unsigned char letter) { return letter < ' '; });
      transfer.HeaderList = curl_slist_append(transfer.HeaderList, line.c_str());
    };
    // No redirect takes it to another server.
    const std::string key = url ? ServerKey::For(*url) : std::string();
    if (!key.empty()) addHeader(std::string(ServerKey::Header) + ": " + key);
    // In curl's notation "Name;" sends a header with an empty value, whereas "Name:" would remove
    // it.
    for (const auto& [name, value] : request.Headers) addHeader(value.empty() ? name + ";" : name + ": " + value);
    // Keeps curl from adding its own Expect header, with which it would hold a large body back
    // until the server agrees.
    addHeader("Expect:");
    // Without a body, the bare name removes the form type that curl would otherwise add to a POST.
    addHeader(request.Body ? "Content-Type: " + request.ContentType : "Content-Type:");
    if (request.Body && request.CompressBody) addHeader("Content-Encoding: gzip");
    set(CURLOPT_HTTPHEADER, transfer.HeaderList);

    set(CURLOPT_HEADERFUNCTION, &Receive<&Loop::OnHeader>);
    set(CURLOPT_HEADERDATA, &transfer);
    set(CURLOPT_WRITEFUNCTION, &Receive<&Loop::OnBody>);
    set(CURLOPT_WRITEDATA, &transfer);
    curl_multi_add_handle(_multi, handle);
  }

  /// Called by the library, which is written in C: no exception may pass through it.
  template <void (*Take)(Transfer& transfer, std::string_view data)>
  static std::size_t Receive(char* data, std::size_t, std::size_t size, void* target) {
    Transfer& transfer = *static_cast<Transfer*>(target);
    // Only received data renews the sign, so the time spent sending a large body counts against
    // AnswerSeconds.
    transfer.LastSign = Clock::now();
    try {
      Take(transfer, {data, size});
      return size;
    } catch (...) {
      // Kept for Conclude, which rethrows it once curl has returned. The error value makes curl
      // end the transfer.
      transfer.Fault = std::current_exception();
      return CURL_WRITEFUNC_ERROR;
    }
  }

  static void OnHeader(Transfer& transfer, std::string_view line) {
    while (!line.empty() && (line.back() == '\r' || line.back() == '\n')) line.remove_suffix(1);
    if (line.starts_with("HTTP/")) {  // also after "100 Continue" and a proxy's own answer
      transfer.Response.Headers.clear();
      // The reason follows the second space: in "HTTP/1.1 404 Not Found" the spaces are at 8 and
      // 12, and the text from 13 on is "Not Found".
      const std::size_t reason = line.find(' ', line.find(' ') + 1);
      transfer.Response.Reason = reason == std::string_view::npos ? "" : line.substr(reason + 1);
    } else if (const std::size_t colon = line.find(':'); colon != std::string_view::npos) {
      std::string_view value = line.substr(colon + 1);
      while (value.starts_with(' ')) value.remove_prefix(1);
      transfer.Response.Headers.emplace_back(line.substr(0, colon), value);
    }
  }

  static void OnBody(Transfer& transfer, std::string_view data) {
    std::string& body = transfer.Response.Body;
    // Checked before appending, so the body never exceeds the limit: with MostBytes 100 and 90
    // bytes held, a piece of 10 fits and one of 11 throws.
    if (body.size() + data.size() > transfer.Owner._limits.MostBytes)
      throw std::length_error("The answer is too large");
    body += data;
  }

  void FinishTransfers() {
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(_multi, &left)) {
      if (message->msg != CURLMSG_DONE) continue;
      Transfer* transfer = nullptr;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
      // The result is copied out first, because the message is no longer valid once Conclude
      // removes the handle.
      Try(*transfer, [&, result = message->data.result] { Conclude(*transfer, result); });
    }
  }

  void Conclude(Transfer& transfer, CURLcode result) {
    HttpResponse& response = transfer.Response;
    long status = 0;
    curl_easy_getinfo(transfer.Handle, CURLINFO_RESPONSE_CODE, &status);
    // Set before the checks for failure, so an answer that breaks off halfway still shows its
    // status.
    response.Status = static_cast<int>(status);
    // Must come before the look at `result`, where the same event would appear as a mere write
    // error and be reported as Connection.
    if (transfer.Fault) std::rethrow_exception(transfer.Fault);
    if (result != CURLE_OK) {
      const std::string details = transfer.Error;
      return Fail(transfer, FailureOf(result), curl_easy_strerror(result) + (details.empty() ? "" : ": " + details));
    }
    // After true the transfer is already running again with an empty response, so it must not be
    // finished here.
    if (Redirect(transfer)) return;
    if (response.Reason.empty()) response.Reason = ReasonOf(response.Status);
    Finish(transfer);
  }

  /// Follows a redirect. To another host go neither the headers nor a body: they hold the session and the login.
  bool Redirect(Transfer& transfer) {
    const int status = transfer.Response.Status;
    char* target = nullptr;
    curl_easy_getinfo(transfer.Handle, CURLINFO_REDIRECT_URL, &target);
    // False hands the redirect itself to the caller as the response. This happens to the eleventh
    // in a row, since ten are followed.
    if (status < 300 || status > 399 || target == nullptr || transfer.Redirects == MostRedirects) return false;
    HttpRequest& request = transfer.Request;
    const std::optional<Url> from = Url::Parse(request.Url);
    const std::optional<Url> to = Url::Parse(target);
    // A chain that has reached https does not go back to http.
    if (!from || !to || (from->Scheme == "https" && to->Scheme != "https")) return false;
    const bool keepsBody = status == 307 || status == 308;
    const bool staysHere = from->Covers(*to);
    // 307 and 308 demand that the body be sent again, which must not happen on another server, so
    // such a redirect is not followed.
    if (keepsBody && request.Body && !staysHere) return false;

    // The headers are gone for the rest of the chain, even if a later hop leads back.
    if (!staysHere) request.Headers.clear();
    // Other redirects turn into a plain GET: a POST answered with 303 fetches the target without
    // its body.
    if (!keepsBody && request.Method != "HEAD") {
      request.Method = "GET";
      request.Body.reset();
    }
    // The target text belongs to the old handle, so it is copied before Start closes that handle.
    request.Url = target;
    ++transfer.Redirects;
    Start(transfer);
    return true;
  }

  void EndLateOnes() {
    const Clock::time_point now = Clock::now();
    for (auto next = _transfers.begin(); next != _transfers.end();) {
      Transfer& transfer = *next++;  // its end takes it out of the list
      // Comes first, so a request that is both cancelled and late is reported as cancelled.
      if (transfer.Cancellation.stop_requested()) {
        Fail(transfer, HttpFailure::Cancelled, "The request was cancelled");
      } else if (now - transfer.LastSign > Seconds(_limits.AnswerSeconds)) {
        Fail(transfer, HttpFailure::Timeout, "No answer in time");
      } else if (now - transfer.Started > Seconds(_limits.TotalSeconds)) {
        Fail(transfer, HttpFailure::Timeout, "The answer did not end in time");
      }
    }
  }

  // Drops the partial body but keeps the status and headers that have already arrived.
  void Fail(Transfer& transfer, HttpFailure failure, std::string error) {
    transfer.Response.Failure = failure;
    transfer.Response.Error = std::move(error);
    transfer.Response.Body.clear();
    Finish(transfer);
  }

  void Finish(Transfer& transfer) {
    transfer.Source.SetResult(std::move(transfer.Response));
    // Finds the transfer by its address and destroys it, which also closes its handle. Callers
    // must not use their reference afterwards.
    std::erase_if(_transfers, [&](const Transfer& item) { return &item == &transfer; });
  }

  const HttpLimits _limits;
  CURLM* _multi;
  std::list<Transfer> _transfers;  ///< of the loop's thread
  std::mutex _mutex;
  std::list<Transfer> _added;
  bool _closing = false;
  std::thread _thread;
};

HttpClient::HttpClient(HttpLimits limits) : _loop(std::make_unique<Loop>(limits)) {}
HttpClient::~HttpClient() = default;

int HttpClient::CountOpenRequests() { return openRequests; }

engine::Task<HttpResponse> HttpClient::Send(HttpRequest request, std::stop_token cancellation) {
  const engine::TaskSource<HttpResponse> source;
  // The loop gets a copy of the source and sets the result through it, while the caller's task
  // comes from this one.
  _loop->Add(std::move(request), std::move(cancellation), source);
  return source.GetTask();
}
