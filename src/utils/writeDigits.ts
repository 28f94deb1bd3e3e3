const raised: Readonly<Record<string, string>> = {
  sup: '⁰¹²³⁴⁵⁶⁷⁸⁹⁺⁻⁻',
  sub: '₀₁₂₃₄₅₆₇₈₉₊₋₋',
};

/** Footnotes and powers stay apart from the figures that they follow, also without a style. */
export function writeDigits(text: string, tags: readonly string[]): string {
  const digits = raised[tags.findLast((tag) => tag in raised) ?? ''];
  if (!digits) return text;
  return text.replace(
    /\d|[+\-−](?=\d)/g,
    (digit) => digits['0123456789+-−'.indexOf(digit)] ?? digit,
  );
}
