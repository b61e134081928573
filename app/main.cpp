#include "engine/host/Host.h"
#include "game/app/GameComponents.h"

int main(int count, char** words) {
  return Engine::Host::Run({words + 1, words + count}, {"boot", Tidewell::AddGameComponents});
}
