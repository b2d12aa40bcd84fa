#include "backend/requests/VornethRequestSender.h"

#include <fmt/format.h>

#include "backend/requests/Secrets.h"
#include "framework/logging/Log.h"

namespace {

ErrorData ParseError(const std::string& message, const std::string& body) {
  return {.Message = message, .ErrorMessage = message + " data=" + body, .Code = ClientErrorCodes::JsonParseError};
}

/// Reads the body into the record; gives what was wrong with it.
std::optional<ErrorData> Parse(const IJsonParser& parser, const std::string& body, const reflect::Type& type,
                               void* record) {
  const std::size_t start = body.find_first_not_of(" \t\r\n");
  if (start == std::string::npos || body.compare(start, 4, "null") == 0) {
    return ParseError("Empty response received!", body);
  }
  const bool hasSecrets = HideSecrets(type, record);
  try {
    parser.DeserializeObject(body, type, record);
    HideSecrets(type, record);
    return {};
  } catch (const std::exception& error) {
    type.Assign(record, type.Create().get());
    // What cannot be read may hold the tokens of a session: nothing of it goes into texts that are logged.
    return hasSecrets ? ParseError("The answer with the session cannot be read", "***")
                      : ParseError(error.what(), body);
  }
}

}  // namespace

VornethRequestSender::VornethRequestSender(std::shared_ptr<const CommonRequestHeaders> commonHeaders,
                                           std::shared_ptr<const BackendTime> backendTime,
                                           std::shared_ptr<const IJsonParser> jsonParser, HttpLimits limits)
    : _jsonParser(std::move(jsonParser)),
      _backendTime(std::move(backendTime)),
      _requestSender(std::make_unique<VornethHttpClientSendBehaviour>(
                         _backendTime, CommonHeadersHandler{std::move(commonHeaders)}, limits),
                     true) {}

engine::Task<RequestResult> VornethRequestSender::SendRawAsync(RequestData requestData, std::int32_t maxRetryCount) {
  return _requestSender.SendRetryAsync(std::move(requestData), maxRetryCount);
}

engine::Task<> VornethRequestSender::Exchange(RequestData requestData, std::int32_t maxRetryCount,
                                              bool includeDebugData, Answer answer) {
  const std::string url = requestData.Url;
  std::shared_ptr<DebugData> debugData;
  if (includeDebugData || IncludeDebugData) debugData = std::make_shared<DebugData>();
  requestData.DebugData = debugData;
  if (requestData.Data) HideSecrets(*requestData.Data.GetType(), requestData.Data.Data());

  const engine::Task<RequestResult> sending = _requestSender.SendRetryAsync(std::move(requestData), maxRetryCount);
  const RequestResult result = co_await sending;
  if (debugData) debugData->MarkRequestTime();

  std::optional<ErrorData> error;
  if (result.Success) {
    // Answers may be megabytes long. The task may end before the worker does: it works on its own copies.
    const engine::Task<std::optional<ErrorData>> parsing =
        engine::RunInBackground([parser = _jsonParser, body = result.Data, answer] {
          return Parse(*parser, body, *answer.Type, answer.Record.get());
        });
    error = co_await parsing;
  } else {
    error = ErrorData{.Message = result.Error,
                      .ErrorMessage = result.Error,
                      .Code = ClientErrorCodes::RequestTimeout,
                      .StatusCode = result.StatusCode};
  }
  ResponseData& response = *answer.Base;
  if (error) {
    response.Time = _backendTime->GetLastTime();
    response.Error = *std::move(error);
  }
  if (!debugData) co_return;
  debugData->MarkProcessingTime();
  response.DebugData = debugData;
  if (!IncludeDebugData) co_return;
  Log::Debug(
      fmt::format("Request {} Time: {} {}", url, debugData->RequestTime.ToText(), debugData->ProcessingTime.ToText()),
      "Debug");
}
