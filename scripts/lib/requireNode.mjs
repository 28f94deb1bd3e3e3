import { readFileSync } from 'node:fs';

const { engines } = JSON.parse(
  readFileSync(new URL('../../package.json', import.meta.url), 'utf8'),
);

/** Compares versions member by member. */
const isLater = ([own, ...others], [least = 0, ...rest]) =>
  own === undefined || own > least || (own === least && isLater(others, rest));
const current = process.versions.node.split('.').map(Number);
// "^22.13" ends with Node 22, ">=25" has no end.
const isFit = engines.node.split(' || ').some((range) => {
  const least = range.replace(/^\D+/, '').split('.').map(Number);
  return isLater(current, least) && (range.startsWith('>=') || current[0] === least[0]);
});

if (!isFit) {
  console.error(`Tavrin needs Node ${engines.node}; this is ${process.version}.`);
  process.exit(1);
}
