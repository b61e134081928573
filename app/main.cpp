/*
 * Hands the arguments, without the program's own name, to the host as the game's start.
 */
#include "engine/host/Host.h"
#include "game/app/GameComponents.h"
#include "game/app/GameData.h"

int main(int count, char** words) {
  return Engine::Host::Run({words + 1, words + count},
                           {"boot", Tidewell::AddGameComponents, Tidewell::CheckGameData, "PlayerHead"});
}
