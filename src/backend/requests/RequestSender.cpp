/*
 * Sends one request again and again until it is answered, refused with status 403 or out of
 * retries. Each round of SendRetryAsync makes an attempt, lets the optional reader judge the body,
 * and then either returns the result or pauses for longer than before. The caller's token cancels
 * the whole, while _hurry shortens the pauses and cuts attempts that have run too long.
 */
#include "backend/requests/RequestSender.h"

#include <fmt/format.h>

#include <cmath>

#include "backend/requests/Secrets.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "framework/logging/Log.h"

namespace {

constexpr std::string_view LogTag = "Backend";

std::string_view NameOf(RequestMethod method) {
  return reflect::TypeOf<RequestMethod>().NameOf(static_cast<std::int64_t>(method));
}

std::string DataText(const reflect::Value& data) {
  try {
    return MaskedJson(*data.GetType(), data.Data());
  } catch (const std::exception& error) {
    // A body that cannot be serialised must not keep the failed request out of the log, so the
    // error text takes its place.
    return std::string("---ERROR SERIALIZING--- ") + error.what();
  }
}

/// The time, or less when one of the tokens asks to stop.
engine::Task<> Wait(double seconds, const std::stop_token& token, const std::stop_token& hurry) {
  const engine::TaskSource<> over;
  const auto end = [over] { over.SetResult(); };
  using WakeUp = std::stop_callback<decltype(end)>;
  // The delay holds all of it: nothing is left when it goes with the engine.
  const std::array wakeUps{std::make_shared<WakeUp>(token, end), std::make_shared<WakeUp>(hurry, end)};
  // Whichever comes first ends the wait: the delay or either token. A token that has already
  // stopped calls end as soon as its callback is made. The delay may call it again later, so end
  // has to bear repeated calls.
  engine::Engine::Get().AddDelay(seconds, [end, wakeUps] { end(); });
  return over.GetTask();
}

}  // namespace

engine::Task<RequestResult> RequestSender::SendRetryAsync(RequestData requestData, std::int32_t maxRetryCount,
                                                          std::stop_token token, Reader reader) {
  maxRetryCount = std::min(maxRetryCount, MAX_RETRY_COUNT);
  const double latestEnd = engine::Time::Now() + MAX_WORK_TIME;
  while (true) {
    if (token.stop_requested()) throw engine::TaskCancelled();
    LogAttempt(requestData);
    constexpr double SecondsOfALiveLine = 3;
    std::stop_source attempt;
    // Both callbacks refer to attempt, so they are declared after it and destroyed before it.
    const std::stop_callback onEnd(token, [&] { attempt.request_stop(); });
    const std::stop_callback onHurry(_hurry.get_token(), [&, begun = engine::Time::Now()] {
      // An attempt younger than three seconds may go on. One that starts when the hurry is already
      // on is not cut either, as its callback runs at once with no time elapsed.
      if (engine::Time::Now() > begun + SecondsOfALiveLine) attempt.request_stop();
    });
    const engine::Task<RequestResult> sending = _sendBehaviour->SendAsync(requestData, attempt.get_token());
    RequestResult result = co_await sending;
    Reply reply = result.Success ? Reply::Answer : Reply::None;
    if (result.Success && reader) {
      // The reader works on copies in the background. It sees only successful results; without a
      // reader, success alone counts as an answer.
      const engine::Task<Reply> reading = engine::RunInBackground([reader, result] { return reader(result); });
      reply = co_await reading;
    }
    if (_isClosed && !requestData.NeedsAnswer) throw engine::TaskCancelled();
    // Whoever is told to wait has not used up a retry.
    if (reply == Reply::NotYet && engine::Time::Now() < latestEnd) ++maxRetryCount;
    // With a limit of 2 the attempts numbered 0, 1 and 2 are made, three in all. Raising the limit
    // above keeps a "not yet" from being the last.
    const bool isLast = !requestData.NeedsAnswer && requestData.RetryNo >= maxRetryCount;
    // Status 403 ends the loop even for a request that needs an answer.
    if (reply == Reply::Answer || result.StatusCode == 403 || isLast) {
      LogResult(requestData, result);
      co_return result;
    }
    ++requestData.RetryNo;
    const bool isInHurry = _hurry.stop_requested();
    // RetryNo has just been raised, so the pauses run 1, 2, 4 s and so on up to MAX_WAIT_INTERVAL.
    const double pause = isInHurry ? 1 : std::min(0.5 * std::exp2(requestData.RetryNo), MAX_WAIT_INTERVAL);
    // In a hurry the hurry token has already stopped and would end the wait at once, so an empty
    // one takes its place and the one-second pause holds.
    const engine::Task<> waiting = Wait(pause, token, isInHurry ? std::stop_token() : _hurry.get_token());
    co_await waiting;
  }
}

void RequestSender::LogAttempt(const RequestData& requestData) const {
  if (!_writeToLog) return;
  // Repeats are logged by id and number only; the first line ties that id to method and URL.
  Log::Debug(requestData.RetryNo == 0
                 ? fmt::format("HttpRequest {} {} requestId={}", NameOf(requestData.RequestMethod), requestData.Url,
                               requestData.RequestId)
                 : fmt::format("HttpRequest requestId={} retry={}", requestData.RequestId, requestData.RetryNo),
             LogTag);
}

void RequestSender::LogResult(const RequestData& requestData, const RequestResult& result) const {
  if (!_writeToLog) return;
  if (result.Success) return Log::Debug("HttpResponse requestId=" + requestData.RequestId, LogTag);
  Log::Error(fmt::format("HttpResponse {} {} requestId={} statusCode={}{} error={}", NameOf(requestData.RequestMethod),
                         requestData.Url, requestData.RequestId, result.StatusCode,
                         requestData.Data ? " requestData=" + DataText(requestData.Data) : "", result.Error),
             LogTag);
}
