#pragma once

// EACH(m, a, b, c) writes m(a) m(b) m(c), for up to some 300 names.
#define EACH(m, ...) __VA_OPT__(EACH_SCAN(EACH_STEP(m, __VA_ARGS__)))
#define EACH_STEP(m, first, ...) m(first) __VA_OPT__(EACH_AGAIN EACH_PARENS(m, __VA_ARGS__))
#define EACH_AGAIN() EACH_STEP
#define EACH_PARENS ()
#define EACH_SCAN(...) EACH_SCAN4(EACH_SCAN4(EACH_SCAN4(EACH_SCAN4(__VA_ARGS__))))
#define EACH_SCAN4(...) EACH_SCAN3(EACH_SCAN3(EACH_SCAN3(EACH_SCAN3(__VA_ARGS__))))
#define EACH_SCAN3(...) EACH_SCAN2(EACH_SCAN2(EACH_SCAN2(EACH_SCAN2(__VA_ARGS__))))
#define EACH_SCAN2(...) EACH_SCAN1(EACH_SCAN1(EACH_SCAN1(EACH_SCAN1(__VA_ARGS__))))
#define EACH_SCAN1(...) __VA_ARGS__
