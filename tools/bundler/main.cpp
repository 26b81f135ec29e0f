/*
 * Checks the command line and lets Content do the work; the exit code is 2 for wrong usage and 1
 * for a failure.
 */
#include <cstdio>
#include <exception>

#include "Content.h"

int main(int count, char** arguments) {
  if (count != 4) {
    fprintf(stderr, "bundler CONTENT TARGET VERSION   makes the content that the game reads\n");
    return 2;
  }
  try {
    Content(std::filesystem::absolute(arguments[1]), std::filesystem::absolute(arguments[2]), arguments[3]).Make();
  } catch (const std::exception& failure) {
    fprintf(stderr, "content: %s\n", failure.what());
    return 1;
  }
}
