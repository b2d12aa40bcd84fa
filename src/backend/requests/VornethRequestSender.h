#pragma once
#include "backend/requests/JsonParser.h"
#include "backend/requests/RequestSender.h"
#include "backend/requests/ResponseData.h"

/// A record that an answer of the server is read into.
template <class T>
concept AnswerRecord = std::derived_from<T, ResponseData> && std::default_initializable<T>;

/// Typed requests: a record out, an answer record in. A failure of server or line is an answer with `Success` false.
class IRequestSender : public engine::Lived {
 public:
  virtual const IJsonParser& JsonParser() const = 0;

  template <AnswerRecord T>
  engine::Task<T> SendAsync(RequestData requestData, std::int32_t maxRetryCount, bool includeDebugData = false) {
    const auto answer = std::make_shared<T>();
    const engine::Task<> exchange =
        Exchange(std::move(requestData), maxRetryCount, includeDebugData, {&reflect::TypeOf<T>(), answer, answer});
    co_await exchange;
    co_return std::move(*answer);
  }
  template <AnswerRecord T, class Record>
  engine::Task<T> SendDataAsync(std::string url, Record data, std::int32_t maxRetryCount,
                                bool includeDebugData = false) {
    return SendAsync<T>(RequestData::Post(std::move(url), std::move(data)), maxRetryCount, includeDebugData);
  }
  template <AnswerRecord T>
  engine::Task<T> SendGetAsync(std::string url, std::int32_t maxRetryCount, bool includeDebugData = false) {
    return SendAsync<T>(RequestData::Get(std::move(url)), maxRetryCount, includeDebugData);
  }
  /// The bare result: files, and answers that nobody reads.
  virtual engine::Task<RequestResult> SendRawAsync(RequestData requestData, std::int32_t maxRetryCount,
                                                   RequestSender::Reader reader = {}) = 0;

 protected:
  /// An answer record to fill, and its base.
  struct Answer {
    const reflect::Type* Type;
    std::shared_ptr<void> Record;
    std::shared_ptr<ResponseData> Base;
  };
  /// The one place where an answer is waited for, read and, if need be, asked for again.
  virtual engine::Task<> Exchange(RequestData requestData, std::int32_t maxRetryCount, bool includeDebugData,
                                  Answer answer) = 0;
};

class VornethRequestSender final : public IRequestSender {
 public:
  static constexpr std::int32_t MAX_RETRY_COUNT = 3;

  VornethRequestSender(std::shared_ptr<const CommonRequestHeaders> commonHeaders,
                       std::shared_ptr<const BackendTime> backendTime, std::shared_ptr<const IJsonParser> jsonParser,
                       HttpLimits limits = {});

  const IJsonParser& JsonParser() const override { return *_jsonParser; }
  engine::Task<RequestResult> SendRawAsync(RequestData requestData, std::int32_t maxRetryCount,
                                           RequestSender::Reader reader = {}) override;

  /// For a player who leaves and a game that is ending: see RequestSender.
  void Hurry() { _requestSender.Hurry(); }
  void Close() { _requestSender.Close(); }

  /// Times every request and writes the times to the log.
  bool IncludeDebugData = false;

 private:
  engine::Task<> Exchange(RequestData requestData, std::int32_t maxRetryCount, bool includeDebugData,
                          Answer answer) override;

  std::shared_ptr<const IJsonParser> _jsonParser;
  std::shared_ptr<const BackendTime> _backendTime;
  RequestSender _requestSender;
};
