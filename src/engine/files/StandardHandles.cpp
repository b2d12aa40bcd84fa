#include "engine/files/StandardHandles.h"

#include <fcntl.h>
#include <unistd.h>

namespace engine {

void OpenClosedStandardHandles() {
  int handle = 0;
  do {
    handle = ::open("/dev/null", O_RDWR);  // takes the lowest that is free
  } while (handle >= 0 && handle <= STDERR_FILENO);
  if (handle >= 0) ::close(handle);
}

}  // namespace engine
