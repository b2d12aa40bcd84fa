/*
 * Checks what the logger changes or leaves out before a message reaches a listener or the
 * terminal.
 */
#include <gmock/gmock.h>

#include <thread>

#include "engine/log/Logger.h"
#include "support/LogCapture.h"

namespace {

using engine::Logger;
using engine::LogType;
using testing::ElementsAre;

TEST(Logger, MasksSecretsWholeOrCutShort) {
  const LogCapture log;
  Logger::Hide("token-0123456789-abcdef");
  // Too short to be hidden: the x in the second message stays, while the first 18 of the token's
  // 23 characters are masked there.
  Logger::Hide("x");
  Logger::Write(LogType::Error, "refused: token-0123456789-abcdef, token-0123456789-abcdef!");
  Logger::Write(LogType::Log, "x: found \"token-0123456789-a\"");
  EXPECT_THAT(log.Messages(), ElementsAre("refused: ***, ***!", "x: found \"***\""));
}

TEST(Logger, WhatATerminalWouldObeyIsNotPrinted) {
  testing::internal::CaptureStderr();
  Logger::Write(LogType::Error, "no command \x1b[2J\x07\xc2\x9b\x7f of H\u00e4\u0161ek\n\tat noon");
  // Each byte is replaced by itself: one mark for \x07, two for the pair \xc2\x9b and one for
  // \x7f. Accented letters, line breaks and tabs pass.
  EXPECT_EQ(testing::internal::GetCapturedStderr(), "error: no command ?[2J???? of H\u00e4\u0161ek\n\tat noon\n");
}

TEST(Logger, AQuietThreadStillReportsFaults) {
  const LogCapture log;
  std::thread([] {
    Logger::SetVerboseHere(false);
    Logger::Write(LogType::Log, "chatter");
    Logger::Write(LogType::Error, "fault");
  }).join();
  Logger::Write(LogType::Log, "here");
  EXPECT_THAT(log.Messages(), ElementsAre("fault", "here"));
}

}  // namespace
