import { hasValue, type Entry } from './entry';

export type Test = (entry: Entry) => boolean;

/**
 * Words in lower case between single blanks, with one blank at either end. Chinese and Japanese have
 * no blanks between words, so that each character is one.
 */
export const toSearchText = (text: string) =>
  ` ${text
    .toLowerCase()
    // British readers look for "aluminium".
    .replaceAll('alumini', 'alumin')
    .replace(/[\p{sc=Han}\p{sc=Hiragana}\p{sc=Katakana}]/gu, ' $& ')
    .replace(/[^\p{L}\p{N}]+/gu, ' ')
    .trim()} `;

const fields =
  'id|contentType|contentGroup|sector|commodity|geography|publication|serviceLine|pageNumber|subject|documentType|Code|Assessment_Frequency';

/** A quote that is never closed matches alone and asks for nothing. */
const tokenPattern = new RegExp(
  [
    String.raw`\s*(?:(${fields})\s+IN\s*\(((?:"[^"]*"|[^)"])*)\)`,
    String.raw`(${fields})\s*:\s*(?:"([^"]*)"|([^\s()"]+))`,
    String.raw`"([^"]*)"`,
    String.raw`([()])`,
    String.raw`([^\s()"]+)`,
    '")',
  ].join('|'),
  'gy',
);

type Token =
  { kind: 'test'; test: Test | undefined } | { kind: 'and' | 'or' | 'not' | 'open' | 'close' };

const isAnyOf =
  (field: string, values: string[]): Test =>
  (entry) =>
    hasValue(entry, field, (value) => values.includes(value.toLowerCase()));

/**
 * Words must match as a whole, though perhaps in the plural, unless they are unfinished. A text
 * without letters or digits matches anything.
 */
function testWords(words: string, isUnfinished: boolean): Test | undefined {
  const wanted = toSearchText(words).trimEnd();
  if (wanted === '') return undefined;
  const endings = isUnfinished ? [''] : [' ', 's ', 'es '];
  return ({ text }) => endings.some((ending) => text.includes(wanted + ending));
}

const listValues = (list: string) =>
  [...list.matchAll(/"([^"]*)"|([^,"]+)/g)]
    .map(([, quoted, plain = '']) => (quoted ?? plain).trim().toLowerCase())
    .filter(Boolean);

function toToken(
  [, field, list = '', key, phrase, value = '', words, sign, word = '']: string[],
  isUnfinished: boolean,
) {
  if (field) return { kind: 'test', test: isAnyOf(field, listValues(list)) } as const;
  if (key) {
    return { kind: 'test', test: isAnyOf(key, [(phrase ?? value).toLowerCase()]) } as const;
  }
  if (sign) return { kind: sign === '(' ? 'open' : 'close' } as const;
  if (words === undefined) {
    if (word === 'AND' || /^NEAR\/\d+$/.test(word)) return { kind: 'and' } as const;
    if (word === 'OR') return { kind: 'or' } as const;
    if (word === 'NOT') return { kind: 'not' } as const;
  }
  return { kind: 'test', test: testWords(words ?? word, isUnfinished) } as const;
}

const decode = (query: string) => {
  try {
    return /%[\da-f]{2}/i.test(query) ? decodeURIComponent(query) : query;
  } catch {
    return query;
  }
};

/**
 * Reads a query: words, "phrases", `field: "value"`, `field IN ("a","b")`, joined by AND, OR,
 * NEAR/1 or a blank, with or without parentheses. An empty part matches everything, because the
 * app's queries may have empty ends. Returns no test if all entries match. While somebody types,
 * the last word is unfinished.
 */
export function parseQuery(query: string, isTyping = false): Test | undefined {
  const matches = [...decode(query).replace(/\\"/g, '"').matchAll(tokenPattern)];
  const tokens: Token[] = matches.map((match, index) =>
    toToken(match, isTyping && index === matches.length - 1),
  );
  let place = 0;
  const isNext = (kind: Token['kind']) => tokens[place]?.kind === kind;
  const join = (left: Test | undefined, right: Test | undefined, joined: Test) =>
    left && right ? joined : (left ?? right);

  function readOne(): Test | undefined {
    const token = tokens[place];
    place += 1;
    if (token?.kind === 'test') return token.test;
    if (token?.kind === 'not') {
      const test = readOne();
      return test && ((entry) => !test(entry));
    }
    if (token?.kind !== 'open') return undefined;
    const inside = readAny();
    if (isNext('close')) place += 1;
    return inside;
  }

  function readAll(): Test | undefined {
    let found: Test | undefined;
    while (place < tokens.length && !isNext('or') && !isNext('close')) {
      const left = found;
      const right = readOne();
      found = join(left, right, (entry) => Boolean(left?.(entry) && right?.(entry)));
    }
    return found;
  }

  function readAny(): Test | undefined {
    let found = readAll();
    while (isNext('or')) {
      place += 1;
      const left = found;
      const right = readAll();
      found = join(left, right, (entry) => Boolean(left?.(entry) || right?.(entry)));
    }
    return found;
  }

  let found: Test | undefined;
  while (place < tokens.length) {
    const left = found;
    const right = readAny();
    found = join(left, right, (entry) => Boolean(left?.(entry) && right?.(entry)));
    // A closing parenthesis without an opening one.
    if (isNext('close')) place += 1;
  }
  return found;
}
