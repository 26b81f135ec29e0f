#include "ground/staff/Staff.h"

#include "engine/tree/Binder.h"

BIND(Staff, Component, canvas, loadingBarAnimator, walkAnimator, skillParticleN, skillParticleR, skillParticleSS,
     StaffModelRoot, destinationPoint, StationTrainRoot, StationTicketRoot, StationRocketRoot, StationTicketText, speed,
     ColorTimerActive, ColorTimerInactive)
