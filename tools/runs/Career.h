#pragma once

/// One save from the first start on: the automatic player plays so many runs, and between them he is at home, where he
/// claims what waits for him and buys power-ups. Prints how often he tried each chapter until it was won, and with what
/// he came to it; told, also every run. Gives the program's exit code.
int PlayCareer(int seed, int runs, bool isTold);
