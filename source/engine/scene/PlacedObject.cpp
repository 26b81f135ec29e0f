/*
 * Puts an object where its line says and gives it the model named there. A single number as turn
 * goes about y; one look serves all material slots.
 */
#include "engine/scene/PlacedObject.h"

#include "engine/scene/ModelStore.h"

void PlacedObject::GoToPlace() {
  const Data& turn = line["turn"];
  SetPosition(line["xyz"].Triple());
  SetEuler(turn.IsNumber() ? vec3(0, turn.Number(), 0) : turn.Triple());
  SetScale(line["scale"].Triple(vec3(1)));
}

void PlacedObject::Dress(ModelStore& models) {
  if (!line.Has("model")) return;
  const Model& model = models.Get(line["model"].Text());
  SetModel(&model);
  if (line.Has("look")) SetLooks(std::vector(model.slots.size(), line["look"].Text()));
}
