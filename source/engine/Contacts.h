#pragma once
#include <vector>

class Body;

// Knows which bodies touch, seen from above, and tells both sides once a frame.
class Contacts {
public:
  void Add(Body& body);
  void Remove(Body& body);
  void Step();

private:
  void FindParted();
  void FindMet();
  void LookFrom(Body& body, std::vector<Body*>::iterator other, int row, float near);
  static bool StandsBefore(const Body* a, const Body* b);

  std::vector<Body*> bodies;  // by rows as deep as two can touch, from left to right in each
  float widest = 0;           // radius
  struct News {
    Body *one, *other;  // none when one has left meanwhile
    bool met;
  };
  std::vector<News> news;
};
