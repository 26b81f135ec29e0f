#include "engine/Contacts.h"

#include <algorithm>

#include "engine/Body.h"
#include "engine/SceneObject.h"

void Contacts::Add(Body& body) { bodies.push_back(&body); }

void Contacts::Remove(Body& body) {
  std::erase(bodies, &body);
  for (Body* other : body.touched) std::erase(other->touched, &body);
  body.touched.clear();
  for (auto& entry : news)
    if (entry.one == &body || entry.other == &body) entry = {};
}

void Contacts::Step() {
  for (Body* body : bodies) {
    const vec3 place = body->place->WorldPosition();
    body->at = {place.x, place.z};
  }
  std::sort(bodies.begin(), bodies.end(), [](Body* a, Body* b) { return a->at.x < b->at.x; });
  news.clear();
  FindParted();
  FindMet();

  const auto tell = [](Body* body, Object& other, bool met) {
    auto& components = body->object->Components();
    for (size_t i = 0; i < components.size(); ++i)
      if (met)
        components[i]->OnContactBegin(other);
      else
        components[i]->OnContactEnd(other);
  };
  for (size_t i = 0; i < news.size(); ++i) {
    if (news[i].one) tell(news[i].one, *news[i].other->object, news[i].met);
    if (news[i].one) tell(news[i].other, *news[i].one->object, news[i].met);  // unless the first hook hid one of them
  }
}

void Contacts::FindParted() {
  for (Body* body : bodies)
    std::erase_if(body->touched, [&](Body* other) {
      if (body->Touches(*other)) return false;
      if (body->object->id < other->object->id) news.push_back({body, other, false});
      return true;
    });
}

void Contacts::FindMet() {
  float widest = 0;
  for (Body* body : bodies) widest = std::max(widest, body->radius);
  for (auto left = bodies.begin(); left != bodies.end(); ++left) {
    Body& body = **left;
    for (auto right = left + 1; right != bodies.end() && (*right)->at.x - body.at.x < body.radius + widest; ++right) {
      Body& other = **right;
      if (!body.Touches(other) || std::find(body.touched.begin(), body.touched.end(), &other) != body.touched.end())
        continue;
      body.touched.push_back(&other);
      other.touched.push_back(&body);
      news.push_back({&body, &other, true});
    }
  }
}
