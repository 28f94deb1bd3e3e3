import { Refusal } from '../../service';
import { type Entry, hasValue } from '../search/entry';

type Test = (entry: Entry) => boolean;

/** A value without quotes may contain "and": it ends only where another condition begins. */
const bareValue = String.raw`[^"]*?(?=\s+(?:and|or)\s+[(\s]*\w+\s*(?::|IN\s*\()|[\s)]*$)`;
const single = new RegExp(String.raw`^(\w+)\s*:\s*(?:"([^"]*)"|(${bareValue}))`, 'i');
const many = /^(\w+)\s+IN\s*\(((?:\s*"[^"]*"\s*,?)*)\)/i;

/** Compares whole values without regard to case. A star at either end stands for any text. */
function isAnyOf(field: string, wanted: string[]): Test {
  const patterns = wanted.map((value) => {
    const escaped = value.replace(/[^\w\s]/g, String.raw`\$&`);
    return escaped.replace(/^\\\*|\\\*$/g, '.*');
  });
  const pattern = new RegExp(`^(?:${patterns.join('|')})$`, 'i');
  return (entry) => hasValue(entry, field, (value) => pattern.test(value));
}

/**
 * Reads conditions such as `field: "a"`, `field: a` and `field IN ("a","b")`, joined by "and" and
 * "or" and grouped by parentheses. An empty query matches everything; an invalid one is refused.
 */
export function parseSeriesQuery(query: string): Test {
  let rest = query.trim();
  if (!rest) return () => true;

  const refuse = () => new Refusal(400, `The query cannot be read at "${rest}"`);

  function take(pattern: RegExp) {
    const match = pattern.exec(rest);
    if (match) rest = rest.slice(match[0].length).trimStart();
    return match;
  }

  function readOne(): Test {
    if (take(/^\(/)) {
      const inside = readAny();
      if (!take(/^\)/)) throw refuse();
      return inside;
    }
    const [, listField, list = ''] = take(many) ?? [];
    if (listField) {
      return isAnyOf(
        listField,
        [...list.matchAll(/"([^"]*)"/g)].map(([, value = '']) => value),
      );
    }
    const [, field, quoted, bare = ''] = take(single) ?? [];
    if (!field) throw refuse();
    return isAnyOf(field, [quoted ?? bare]);
  }

  function readAll(): Test {
    const tests = [readOne()];
    while (take(/^and\b/i)) tests.push(readOne());
    return (entry) => tests.every((test) => test(entry));
  }

  function readAny(): Test {
    const tests = [readAll()];
    while (take(/^or\b/i)) tests.push(readAll());
    return (entry) => tests.some((test) => test(entry));
  }

  const test = readAny();
  if (rest) throw refuse();
  return test;
}
