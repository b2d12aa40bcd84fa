/*
 * Sends typed requests and fills an answer record, with failures written into its error. Exchange
 * hides the secrets of the request, then gives the retrying sender a reader that parses what came
 * and says whether that settles the request. Reader and coroutine share the record and the parse
 * error; the coroutine looks at them once the sender is done. Raw requests skip all this and go
 * straight to the sender.
 */
#include "backend/requests/VornethRequestSender.h"

#include <fmt/format.h>

#include "backend/requests/Secrets.h"
#include "framework/logging/Log.h"

namespace {

// The body goes into ErrorMessage in full, so a caller that must not reveal it has to pass another
// text.
ErrorData ParseError(const std::string& message, const std::string& body) {
  return {.Message = message, .ErrorMessage = message + " data=" + body, .Code = ClientErrorCodes::JsonParseError};
}

/// Reads the body into the record. Gives what was wrong with it; then the record stays empty.
std::optional<ErrorData> Parse(const IJsonParser& parser, const std::string& body, const reflect::Type& type,
                               void* record) {
  const auto clear = [&] { type.Assign(record, type.Create().get()); };
  clear();  // of what an earlier attempt has brought
  // Leading white space is skipped: in a body of two spaces and null, the comparison starts at
  // index 2.
  const std::size_t start = body.find_first_not_of(" \t\r\n");
  if (start == std::string::npos || body.compare(start, 4, "null") == 0) {
    return ParseError("Empty response received!", body);
  }
  // Asked before reading, because the catch block needs to know it when it chooses its text.
  const bool hasSecrets = HideSecrets(type, record);
  try {
    parser.DeserializeObject(body, type, record);
    // Only now does the record hold the texts that came, so they are handed to the logger here.
    HideSecrets(type, record);
    return {};
  } catch (const std::exception& error) {
    // Reading may have stopped halfway, with some fields already set.
    clear();
    // What cannot be read may hold the tokens of a session: nothing of it goes into texts that are logged.
    return hasSecrets ? ParseError("The answer with the session cannot be read", "***")
                      : ParseError(error.what(), body);
  }
}

}  // namespace

// The parameter backendTime has been moved from when the sender is built, so the member is passed
// on instead. This needs _backendTime to stay declared before _requestSender, as members are
// initialized in the order of their declaration.
VornethRequestSender::VornethRequestSender(std::shared_ptr<const CommonRequestHeaders> commonHeaders,
                                           std::shared_ptr<const BackendTime> backendTime,
                                           std::shared_ptr<const IJsonParser> jsonParser, HttpLimits limits)
    : _jsonParser(std::move(jsonParser)),
      _backendTime(std::move(backendTime)),
      _requestSender(std::make_unique<VornethHttpClientSendBehaviour>(
                         _backendTime, CommonHeadersHandler{std::move(commonHeaders)}, limits),
                     true) {}

engine::Task<RequestResult> VornethRequestSender::SendRawAsync(RequestData requestData, std::int32_t maxRetryCount,
                                                               RequestSender::Reader reader) {
  return _requestSender.SendRetryAsync(std::move(requestData), maxRetryCount, {}, std::move(reader));
}

engine::Task<> VornethRequestSender::Exchange(RequestData requestData, std::int32_t maxRetryCount,
                                              bool includeDebugData, Answer answer) {
  // Copied because requestData is moved into the sender before the log line at the end needs the
  // address.
  const std::string url = requestData.Url;
  std::shared_ptr<DebugData> debugData;
  if (includeDebugData || IncludeDebugData) debugData = std::make_shared<DebugData>();
  requestData.DebugData = debugData;
  if (requestData.Data) HideSecrets(*requestData.Data.GetType(), requestData.Data.Data());

  const auto error = std::make_shared<std::optional<ErrorData>>();
  // The task may end before the worker does: it works on its own copies.
  const RequestSender::Reader read = [parser = _jsonParser, answer, debugData, error](const RequestResult& result) {
    if (debugData) debugData->MarkRequestTime();
    *error = Parse(*parser, result.Data, *answer.Type, answer.Record.get());
    if (*error) return Reply::None;
    const ResponseData& response = *answer.Base;
    // Base and Record point to the same object, so the parsed fields show here. A refusal with
    // code 1 asks for another attempt; one with code 10 is an answer like any other and ends them.
    const bool isAtWork = !response.Success && response.Error.Code == BackendErrorCodes::CommandInProgress;
    return isAtWork ? Reply::NotYet : Reply::Answer;
  };
  const engine::Task<RequestResult> sending =
      _requestSender.SendRetryAsync(std::move(requestData), maxRetryCount, {}, read);
  const RequestResult result = co_await sending;
  // A failed result takes the place of an earlier parse error. If the result is good but its body
  // could not be read, the parse error stays.
  if (!result.Success) {
    if (debugData) debugData->MarkRequestTime();
    *error = ErrorData{.Message = result.Error,
                       .ErrorMessage = result.Error,
                       .Code = ClientErrorCodes::RequestTimeout,
                       .StatusCode = result.StatusCode};
  }
  ResponseData& response = *answer.Base;
  if (*error) {
    // The record has no time from the server in this case, so the last known one is used.
    response.Time = _backendTime->GetLastTime();
    response.Error = **error;
  }
  if (!debugData) co_return;
  debugData->MarkProcessingTime();
  response.DebugData = debugData;
  // A caller who asked for the times of a single request gets them in the answer, without the log
  // line.
  if (!IncludeDebugData) co_return;
  Log::Debug(
      fmt::format("Request {} Time: {} {}", url, debugData->RequestTime.ToText(), debugData->ProcessingTime.ToText()),
      "Debug");
}
