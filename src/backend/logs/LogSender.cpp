/*
 * Collects records from any thread and posts them in batches. Send only queues under the mutex;
 * Update starts a batch when none is under way, and SendMultiple moves records out of the queue
 * for DoSend. Serialising and sending happen outside the lock, so they do not hold up threads that
 * log.
 */
#include "backend/logs/LogSender.h"

#include <fmt/format.h>

#include <boost/json.hpp>

#include "backend/requests/JsonParser.h"
#include "framework/logging/Log.h"
#include "reflect/JsonTree.h"

LogSender::LogSender(std::string url)
    : _url(std::move(url)), _sendBehaviour(std::make_unique<HttpClientSendBehaviour>()) {
  _sendBehaviour->ContentBuilder.RequestGzipCompression = true;
}

void LogSender::Send(reflect::Value record) {
  const std::lock_guard lock(_mutex);
  if (record && !_isDisposed) _queue.push_back(std::move(record));
}

void LogSender::Update() {
  // Without a URL the records stay in the queue until one is set.
  if (!_url.empty() && !_sending) SendMultiple(false);
}

void LogSender::SendMultiple(bool ignoreLimit) {
  std::vector<reflect::Value> records;
  {
    const std::lock_guard lock(_mutex);
    // With 250 records waiting, successive updates take 100, 100 and 50.
    while (!_queue.empty() && (ignoreLimit || records.size() < MaxLogsToSendInOneRequest)) {
      records.push_back(std::move(_queue.front()));
      _queue.pop_front();
    }
  }
  if (!records.empty()) DoSend(std::move(records)).Forget();
}

engine::Task<> LogSender::DoSend(std::vector<reflect::Value> records) {
  // Held until the coroutine ends, which keeps Update from starting a second batch meanwhile.
  const auto mark = _sending.Begin();
  boost::json::array batch;
  for (const reflect::Value& record : records) batch.push_back(ToBackendJson(*record.GetType(), record.Data()));
  const engine::Task<RequestResult> sending =
      _sendBehaviour->SendAsync(RequestData::Post(_url, reflect::JsonTree(std::move(batch))));
  const RequestResult result = co_await sending;
  if (!result.Success) {
    Log::Debug(fmt::format("nolog Send to {} failed! statusCode={} error={}", _url, result.StatusCode, result.Error));
  }
}

void LogSender::Dispose() {
  _sendBehaviour->IsClosing = true;
  // Skips the check of _sending, so the last batch does not wait for one under way.
  if (!_url.empty()) SendMultiple(true);
  const std::lock_guard lock(_mutex);
  _isDisposed = true;
}
