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
  if (!_url.empty() && !_isSending) SendMultiple(false);
}

void LogSender::SendMultiple(bool ignoreLimit) {
  boost::json::array batch;
  {
    const std::lock_guard lock(_mutex);
    while (!_queue.empty() && (ignoreLimit || batch.size() < MaxLogsToSendInOneRequest)) {
      batch.push_back(ToBackendJson(*_queue.front().GetType(), _queue.front().Data()));
      _queue.pop_front();
    }
  }
  if (batch.empty()) return;
  DoSend(RequestData::Post(_url, reflect::JsonTree(std::move(batch)))).Forget();
}

engine::Task<> LogSender::DoSend(RequestData requestData) {
  _isSending = true;
  const std::string url = requestData.Url;
  const engine::Task<RequestResult> sending = _sendBehaviour->SendAsync(std::move(requestData));
  const RequestResult result = co_await sending;
  _isSending = false;
  if (!result.Success) {
    Log::Debug(fmt::format("nolog Send to {} failed! statusCode={} error={}", url, result.StatusCode, result.Error));
  }
}

void LogSender::Dispose() {
  _sendBehaviour->IsClosing = true;
  if (!_url.empty()) SendMultiple(true);
  const std::lock_guard lock(_mutex);
  _isDisposed = true;
}
