/*
 * Runs the game as a child process and takes signals one by one in a loop, with no handlers.
 * HoldSignals blocks them, so that they stay pending until NextSignal fetches one; WaitForSignal
 * and RunGame both build on that and need HoldSignals to have run first.
 */
#include "server/GameProcess.h"

#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <cstdio>
#include <cstring>
#include <optional>
#include <system_error>

namespace server {
namespace {

sigset_t HeldSignals() {
  sigset_t signals;
  ::sigemptyset(&signals);
  for (const int signal : {SIGINT, SIGTERM, SIGHUP, SIGCHLD}) ::sigaddset(&signals, signal);
  return signals;
}

int NextSignal() {
  const sigset_t signals = HeldSignals();
  int signal = 0;
  ::sigwait(&signals, &signal);
  return signal;
}

// Both arrays are built before the fork, since the child of a program with threads may hardly do
// more than call the system. They point into the caller's strings, which must outlive the call.
pid_t Start(std::vector<std::string>& command, std::string& setting) {
  std::vector<char*> words;
  for (std::string& word : command) words.push_back(word.data());
  words.push_back(nullptr);
  std::vector<char*> settings{setting.data()};
  for (char** own = environ; *own != nullptr; ++own) settings.push_back(*own);
  settings.push_back(nullptr);
  const pid_t server = ::getpid();
  const pid_t game = ::fork();
  if (game < 0) throw std::system_error(errno, std::generic_category(), "Cannot start the game");
  if (game > 0) return game;

  ::prctl(PR_SET_PDEATHSIG, SIGTERM);
  // A blocked signal stays blocked across execve, and the game would never notice SIGTERM.
  const sigset_t signals = HeldSignals();
  ::sigprocmask(SIG_UNBLOCK, &signals, nullptr);
  // Had the server died before prctl took effect, no signal would come; another parent gives that
  // away.
  if (::getppid() == server) ::execve(words.front(), words.data(), settings.data());
  std::perror(words.front());
  ::_exit(127);
}

}  // namespace

void HoldSignals() {
  const sigset_t signals = HeldSignals();
  ::sigprocmask(SIG_BLOCK, &signals, nullptr);
  // If SIGCHLD were inherited as ignored, the system would discard the exit code and waitpid would
  // fail.
  std::signal(SIGCHLD, SIG_DFL);
}

void WaitForSignal() {
  while (NextSignal() == SIGCHLD) continue;
}

int RunGame(std::vector<std::string> command, std::string setting) {
  using Clock = std::chrono::steady_clock;
  // Whoever ends a whole group of processes may send the same signal twice.
  constexpr auto ShortestPause = std::chrono::milliseconds(300);
  const pid_t game = Start(command, setting);
  std::optional<Clock::time_point> asked;
  while (true) {
    const int signal = NextSignal();
    if (signal != SIGCHLD) {
      // From a terminal the game has got the signal too, which makes no difference to it.
      const bool isImpatient = signal == SIGINT && asked && Clock::now() - *asked > ShortestPause;
      ::kill(game, isImpatient ? SIGKILL : SIGTERM);
      if (!asked) asked = Clock::now();
      continue;
    }
    int status = 0;
    // SIGCHLD also comes when the game is merely stopped or continued.
    if (::waitpid(game, &status, WNOHANG) != game) continue;
    if (WIFEXITED(status)) return WEXITSTATUS(status);
    std::fprintf(stderr, "The game was ended by a signal (%s). What it had not saved is lost.\n",
                 ::strsignal(WTERMSIG(status)));
    // As shells do: SIGKILL, signal 9, gives 137.
    return 128 + WTERMSIG(status);
  }
}

}  // namespace server
