#include "ground/Staff.h"

#include "engine/Binder.h"

BIND(Staff, Component, canvas, loadingBarAnimator, walkAnimator, skillParticleN, skillParticleR, skillParticleSS,
     StaffModelRoot, destinationPoint, StationTrainRoot, StationTicketRoot, StationRocketRoot, StationTicketText, speed,
     ColorTimerActive, ColorTimerInactive)
