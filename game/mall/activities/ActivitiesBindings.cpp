#include "game/mall/activities/ActivitiesBindings.h"

#include "framework/services/audio/AudioService.h"
#include "framework/ui/PanelBindings.h"
#include "game/characters/player/ILazyPlayerInstanceProvider.h"
#include "game/foundation/cameras/WorldToUIConverter.h"
#include "game/foundation/util/InGameTimer.h"
#include "game/mall/activities/ActivityArrows.h"
#include "game/mall/activities/ActivityZones.h"
#include "game/mall/activities/ThiefCharacter.h"
#include "game/mall/activities/UniqueActivitiesManager.h"
#include "game/mall/activities/VipCharacter.h"
#include "game/mall/config/OldMallConfigsProviderService.h"

namespace Tidewell {

void AddActivitiesComponents() {
  ComponentRegister::Add<ActivityArrow, ActivityArrowWithTimer, VipCharacter, VipClientBubble, VipBubbleItem,
                         ThiefCharacter, ThiefBubble, AngerVisitorServicesContainer, WorkersStrikeZone>();
}

void InstallActivities(Container& container) {
  container.Bind<AngerVisitorServicesContainer::Factory>();
  container.Bind<UniqueActivitiesManager>();
}

void InstallActivitiesPanels(Container& container) {
  BindPanel(container, TemplateRef<ActivityArrow>("templates/mall/events/Arrow"));
  BindPanel(container, TemplateRef<ActivityArrowWithTimer>("templates/mall/events/ArrowWithTimer"));
}

}  // namespace Tidewell
