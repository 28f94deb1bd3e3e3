import type { Random } from './random';

export type Vocabulary = Readonly<Record<string, readonly string[]>>;

/** With commas between the thousands. */
export function formatAmount(value: number, decimals: number): string {
  const text = value.toFixed(decimals);
  return value < 1000 ? text : text.replace(/\d(?=(\d{3})+(\.|$))/g, '$&,');
}

/**
 * Writes texts from patterns. A name keeps its value, so the headline and the body of an article
 * speak of the same company and the same figure.
 *
 *   {company}               a word of the vocabulary
 *   {company2}              another one of the same list
 *   {rises|falls}           one of these
 *   {12..40}, {1.5..4.0}    a number, with the decimals of the first
 *   {n:12..40}, {n}         a value with a name, and the same value again
 *   {way:up|down} {way?rose|fell}   the word in the place of the first choice
 *   {^company}              with a capital letter
 */
export function createWriter(
  random: Random,
  vocabulary: Vocabulary,
  given: Record<string, string>,
) {
  const values = new Map(Object.entries(given));
  const places = new Map<string, number>();

  const makeNumber = (from: string, to: string) => {
    const decimals = from.split('.')[1]?.length ?? 0;
    return formatAmount(Number(from) + random.next() * (Number(to) - Number(from)), decimals);
  };

  const makeWord = (name: string) => {
    const base = name.replace(/\d$/, '');
    const words = vocabulary[name] ?? vocabulary[base];
    if (!words) throw new Error(`No words are known for "${name}"`);
    const used = [...values.values()];
    const fresh = words.filter((word) => !used.includes(word));
    return write(random.pick(fresh.length > 0 ? fresh : words));
  };

  const make = (rule: string, name: string) => {
    const range = /^([\d.]+)\.\.([\d.]+)$/.exec(rule);
    if (range) return makeNumber(range[1] ?? '', range[2] ?? '');
    const choices = rule.split('|');
    if (choices.length === 1) return makeWord(rule);
    const place = random.int(0, choices.length - 1);
    places.set(name, place);
    return choices[place] ?? '';
  };

  const resolve = (token: string): string => {
    const linked = /^(\w+)\?(.*)$/.exec(token);
    if (linked) return linked[2]?.split('|')[places.get(linked[1] ?? '') ?? 0] ?? '';
    const [, name, rule] = /^(\w+)(?::(.*))?$/.exec(token) ?? [];
    if (!name || /^[\d.]/.test(token)) return make(token, '');
    const value = values.get(name) ?? make(rule ?? name, name);
    values.set(name, value);
    return value;
  };

  /** Replaces the innermost braces first, because a choice may contain a number. */
  function write(pattern: string): string {
    const text = pattern.replace(/\{(\^?)([^{}]+)\}/g, (_match, capital: string, token: string) => {
      const word = resolve(token);
      return capital ? word.charAt(0).toUpperCase() + word.slice(1) : word;
    });
    return text === pattern ? text : write(text);
  }

  return write;
}

export type Writer = ReturnType<typeof createWriter>;
