// Writes LICENCES.txt: what others wrote and this app ships, with the terms it comes under. Run it
// after changing packages: npm run licences
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { installPackages } from './lib/install.mjs';
import { root, run } from './lib/run.mjs';

const scratch = join(root, '.cache', 'licences');
const pageInputs = join(scratch, 'pages.json');
const bundles = join(scratch, 'bundles');

await installPackages();
mkdirSync(scratch, { recursive: true });
const platforms = ['web', 'android', 'ios'].flatMap((name) => ['--platform', name]);
for (const args of [
  ['node', 'pages/build.mjs', '--inputs', pageInputs],
  ['npx', 'expo', 'export', ...platforms, '--source-maps', '--output-dir', bundles],
]) {
  const code = await run(args[0], args.slice(1));
  if (code !== 0) process.exit(code);
}

/** All source files in the app's bundles and in its embedded pages. */
const sources = [
  ...JSON.parse(readFileSync(pageInputs, 'utf8')),
  ...readdirSync(bundles, { recursive: true })
    .filter((file) => file.endsWith('.map'))
    .flatMap((file) => JSON.parse(readFileSync(join(bundles, file), 'utf8')).sources),
  // The native projects take fonts from the packages, not from a bundle.
  ...JSON.stringify(JSON.parse(readFileSync(join(root, 'app.json'), 'utf8'))).split('"'),
];
const packages = new Set(
  sources.flatMap((file) => /^.*node_modules\/(@[^/]+\/)?[^/]+(?=\/)/.exec(file)?.[0] ?? []),
);

/** "A Name <address> (page)" or a record: npm allows both. Some give their address alone. */
function nameOf(author) {
  const name = (author?.name ?? author)?.replace(/ *[<(].*/, '');
  return name?.includes('@') ? undefined : name;
}

/** The licence text of a package, or the licence's name and the author if it has none. */
function describe(folder) {
  const path = join(root, folder.slice(folder.indexOf('node_modules')));
  const { name, version, license, author } = JSON.parse(
    readFileSync(join(path, 'package.json'), 'utf8'),
  );
  const file = readdirSync(path).find((entry) => /^(licen[cs]e|copying)/i.test(entry));
  const terms = file
    ? readFileSync(join(path, file), 'utf8')
    : `Copyright ${nameOf(author) || `the authors of ${name}`}. Licence: ${license}`;
  return { title: `${name} ${version}`, terms: terms.replaceAll('\r', '').trim() };
}

const parts = [
  ...[...packages]
    .filter((folder) => existsSync(join(root, folder.slice(folder.indexOf('node_modules')))))
    .map(describe),
  {
    title: 'Icon font',
    terms: readFileSync(join(root, 'assets', 'fonts', 'LICENSE.txt'), 'utf8').trim(),
  },
];

/** Packages with exactly the same terms are listed together. */
const titlesByTerms = new Map();
for (const { title, terms } of parts) {
  titlesByTerms.set(terms, [...new Set([...(titlesByTerms.get(terms) ?? []), title])].sort());
}
const sections = [...titlesByTerms]
  .map(([terms, titles]) => `${titles.join('\n')}\n\n${terms}`)
  .sort((a, b) => a.localeCompare(b, 'en'));
const line = `\n\n${'-'.repeat(80)}\n\n`;
writeFileSync(
  join(root, 'LICENCES.txt'),
  `The app contains the following works of others.${line}${sections.join(line)}\n`,
);
console.log(`${packages.size} packages in LICENCES.txt`);
