/*
 * Calculates with amounts held as a mantissa and a power of ten, and turns them into short text.
 * The operations work on the raw pair and pass the result to checkE, which normalises it. Where a
 * step is refused or changes nothing, Keep hands back the first amount as it came.
 */
#include "game/core/spare/big_numbers.h"

#include <algorithm>
#include <cmath>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/core/tools/conversions.h"

namespace Fun {

// Amounts come by value, so a caller may name the same variables as input and output, as canSub
// does.
static int Keep(double nowm, int nowe, double& m, int& e, int answer) {
    m = nowm;
    e = nowe;
    return answer;
}

int checkE(double nowm, int nowe, double& m, int& e) {
    if (std::abs(nowm) >= 1 && std::abs(nowm) < 10) return Keep(nowm, nowe, m, e, 1);
    // The text form does the shifting: 20 and 5 print as 2.00000000000000e+01, which gives 2 and 5
    // + 1 = 6. Infinity and NaN print without an exponent and are kept.
    const std::string text = Format("{:.14e}", nowm);
    const size_t at = text.find('e');
    if (at == text.npos) {
        Log::Write("error float(e)" + text);
        return Keep(nowm, nowe, m, e, 1);
    }
    return Keep(CFunc::ObjToDouble(text.substr(0, at)), nowe + CFunc::ObjToInt32(text.substr(at + 1)), m, e,
                1);
}

static int Sum(double am, int ae, double bm, int be, double& m, int& e) {
    // Both are brought to the larger exponent: 1.5, 4 and 2, 3 become 1.5 + 0.2, so 1.7 and 4.
    const int common = std::max(ae, be);
    return checkE(am * std::pow(10., ae - common) + bm * std::pow(10., be - common), common, m, e);
}

int addE(double nowm, int nowe, double addm, int adde, double& m, int& e) {
    if (addm <= 0) return Keep(nowm, nowe, m, e, addm == 0);
    return Sum(nowm, nowe, addm, adde, m, e);
}

int subE(double nowm, int nowe, double subm, int sube, double& m, int& e) {
    if (subm == 0) return Keep(nowm, nowe, m, e, 1);
    if (!canSub(nowm, nowe, subm, sube)) return Keep(nowm, nowe, m, e, 0);
    if (sube > nowe) Log::Write("这个不会出现subE");
    return Sum(nowm, nowe, -subm, sube, m, e);
}

int multiplyE(double nowm, int nowe, double bym, int bye, double& m, int& e) {
    return checkE(nowm * bym, nowe + bye, m, e);
}

int divideE(double nowm, int nowe, double bym, int bye, double& m, int& e) {
    return bym == 0 ? Keep(nowm, nowe, m, e, 1) : checkE(nowm / bym, nowe - bye, m, e);
}

int canSub(double nowm, int nowe, double subm, int sube) {
    checkE(nowm, nowe, nowm, nowe);
    checkE(subm, sube, subm, sube);
    if (subm < 0 || sube > nowe) return 0;
    // Both are normalised by now, so the mantissas matter only when the exponents are equal.
    return sube < nowe || subm <= nowm;
}

int computCatBy(int buynum, double xishu, double buyb, int buye, double& mb, int& me) {
    if (buynum <= 100) return checkE(buyb * std::pow(xishu, buynum), buye, mb, me);
    checkE(std::pow(xishu, 100), 0, mb, me);
    const int hundreds = buynum / 100;
    return checkE(mb * buyb * hundreds * std::pow(xishu, buynum % 100), buye + me, mb, me);
}

std::string bigUnit(int thousands) {
    static constexpr const char* named[] = {"", "k", "m", "b", "t"};
    if (thousands < 5) return named[std::max(thousands, 0)];
    // 5 gives "aa" and 31 gives "ba"; from 680 on it stays at "zz".
    const int pair = std::min(thousands - 5, 26 * 26 - 1);
    return {static_cast<char>('a' + pair / 26), static_cast<char>('a' + pair % 26)};
}

// Expects a normalised amount: 1.2349 and 4 become 12.349 with unit 1, shown as "12.35k". Up to
// exponent 2 the amount is cut to whole units, not rounded.
std::string moneyToABC(double m, int e) {
    // A hair more, or 1.15 times 100 would be 114.999...
    const double shown = m * std::pow(10., e % 3) * (1 + 1e-12);
    return e <= 2 ? Format("{:.0f}", std::floor(shown)) : Format("{:.4g}", shown) + bigUnit(e / 3);
}

}  // namespace Fun
