#include "engine/host/Host.h"

int main(int count, char** words) {
  return Engine::Host::Run({words + 1, words + count}, {"gallery", [] {}});
}
