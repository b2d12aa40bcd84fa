/*
 * Starts a program in its own process group with both output streams on one pipe, and gathers what
 * it says. Says and End both draw on Read, which adds to the shared output, so text read by one
 * stays visible to the other.
 */
#include "play/Program.h"

#include <fcntl.h>
#include <gtest/gtest.h>
#include <poll.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <stdexcept>

Program::Program(std::vector<std::string> command) {
  std::vector<char*> words;
  for (std::string& word : command) words.push_back(word.data());
  words.push_back(nullptr);
  int ends[2];
  // Close-on-exec keeps stray copies of the write end out of started programs; one left open would
  // hold back the end of the pipe.
  if (::pipe2(ends, O_CLOEXEC) != 0) throw std::runtime_error("Cannot make a pipe");
  _id = ::fork();
  if (_id == 0) {
    ::setpgid(0, 0);
    ::dup2(ends[1], STDOUT_FILENO);
    ::dup2(ends[1], STDERR_FILENO);
    ::execv(words.front(), words.data());
    ::_exit(127);
  }
  ::setpgid(_id, _id);  // whoever is first
  ::close(ends[1]);
  _pipe = ends[0];
}

Program::~Program() {
  ::kill(-_id, SIGKILL);
  End();
  ::close(_pipe);
}

/// False at the end, and when nothing comes for longer than a busy machine takes: then the test has failed.
bool Program::Read() {
  constexpr int Patience = 120'000;
  pollfd waiting{.fd = _pipe, .events = POLLIN, .revents = 0};
  if (::poll(&waiting, 1, Patience) != 1) {
    ADD_FAILURE() << "The program hangs. It said: " << _output;
    ::kill(-_id, SIGKILL);
    return false;
  }
  char block[4096];
  const ssize_t count = ::read(_pipe, block, sizeof block);
  if (count > 0) _output.append(block, static_cast<std::size_t>(count));
  return count > 0;
}

bool Program::Says(std::string_view text) {
  while (_output.find(text) == std::string::npos) {
    if (!Read()) return false;
  }
  return true;
}

int Program::End() {
  while (Read()) continue;
  int status = 0;
  // The exit code is collected once and kept, because the destructor calls End again.
  if (_code < 0 && ::waitpid(_id, &status, 0) == _id)
    _code = WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
  return _code;
}
