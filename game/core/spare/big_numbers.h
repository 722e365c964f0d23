#pragma once
#include <string>

// Amounts beyond any whole number, as mantissa and exponent: 1.5 and 4 are 15000. The result comes back in
// `m` and `e`; 0 is answered where the first amount stays because the step isn't possible, else 1.
namespace Fun {

int checkE(double nowm, int nowe, double& m, int& e);                       // one digit before the point
int addE(double nowm, int nowe, double addm, int adde, double& m, int& e);  // nothing negative
int subE(double nowm, int nowe, double subm, int sube, double& m, int& e);  // no more than there is
int multiplyE(double nowm, int nowe, double bym, int bye, double& m, int& e);
int divideE(double nowm, int nowe, double bym, int bye, double& m, int& e);  // by 0: it stays
int canSub(double nowm, int nowe, double subm, int sube);

// The price `buyb`, `buye` after `buynum` purchases, each of which raised it by the factor `xishu`.
int computCatBy(int buynum, double xishu, double buyb, int buye, double& mb, int& me);

std::string bigUnit(int thousands);       // "", "k", "m", "b", "t", "aa", "ab", ... "zz"
std::string moneyToABC(double m, int e);  // "999", "12.35k"

}  // namespace Fun
