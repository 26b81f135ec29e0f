#pragma once
#include <string>
#include <string_view>
#include <vector>

class Object;

// The names by which scripts and people speak of things: fields of the classes ("closeButton", "cells[2]") and names of
// lines. A path narrows them ("popupMap/closeButton"); "row#1" is the second visible one of its name. In
// quotes stands the whole name of one object: "Button_Add Money".
namespace Names {
inline bool IsWhole(std::string_view path) { return path.starts_with('"'); }
std::vector<Object*> Find(Object& root, std::string_view path);  // all that are called so
Object* FindVisible(Object& root, std::string_view path);        // the first of them that can be seen
std::string Of(const Object& object);                            // "popupMap/closeButton"
bool IsVisible(const Object& object);
}  // namespace Names
