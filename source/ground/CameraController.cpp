#include "ground/CameraController.h"

#include "engine/Binder.h"

BIND(CameraController, Component, mainCamera, minPosX, maxPosX, minPosZ, maxPosZ, camSpeed, orthoZoomMin, orthoZoomMax,
     orthoZoomDefault, orthoZoomSpeed, useOrthographicsCamera)
