import { spawnSync } from 'node:child_process';
import {
  cpSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

const root = join(__dirname, '../..');

const cases = [
  ['store/a.ts', '@/services/x', 'floors below'],
  ['features/news/components/b.ts', '../../../navigation/x', 'floors below'],
  ['features/news/slice.ts', '@/components/text/x', 'nothing that is drawn'],
  ['features/news/spotlights/effects.ts', '../components/x', 'nothing that is drawn'],
  ['features/news/screens/c.ts', '@/features/prices/screens/x', 'never its screens/'],
  ['features/news/useD.ts', '@/features/prices/profile/sheets/x', 'never its sheets/'],
  ['features/prices/useE.ts', '@/features/news/useX', 'news stands above prices'],
  ['features/attic/f.ts', './x', 'no place among the features'],
  ['attic/e.ts', './x', 'on no floor'],
  ['hooks/f.ts', '@/components/x', null],
  ['features/news/useG.ts', '@/features/prices/components/x', null],
  ['features/workspaceArea/components/h.ts', '@/features/maps/widgets/x', null],
  ['navigation/i.ts', '@/features/prices/screens/x', null],
] as const;

const onHermes = [
  ['list?.toSorted()', true],
  ["list['toSorted']()", true],
  ['Object.groupBy(list, String)', true],
  ['Promise.withResolvers()', true],
  ['list.map(RegExp.escape)', true],
  ["new Intl.PluralRules('en')", true],
  ['map.values().map(String)', true],
  ['text.matchAll(/a/g).toArray()', true],
  ['{ const keys = map.keys(); keys.some(Boolean); }', true],
  ['Object.values(record).map(String)', false],
  ['[...map.values()].map(String).toReversed()', false],
  ['map.keys().next()', false],
  ['use(request.groupBy)', false],
  ["new Intl.NumberFormat('en')", false],
] as const;

let findings: string[];

beforeAll(() => {
  const project = mkdtempSync(join(tmpdir(), 'house-'));
  for (const path of ['.oxlintrc.json', 'scripts/lint']) {
    cpSync(join(root, path), join(project, path), { recursive: true });
  }
  symlinkSync(join(root, 'node_modules'), join(project, 'node_modules'));
  for (const [file, imported] of cases) {
    const path = join(project, 'src', file);
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, `export { x } from '${imported}';\n`);
  }
  mkdirSync(join(project, 'src/utils'));
  writeFileSync(join(project, 'src/utils/engine.ts'), onHermes.map(([code]) => code).join(';\n'));
  writeFileSync(
    join(project, 'src/utils/Price.tsx'),
    'export const Price = ({ Symbol }) => Symbol;',
  );
  writeFileSync(
    join(project, 'src/utils/Screen.tsx'),
    'export const Screen = withFrame(function Content() {});\nexport const Row = memo(function Row() {});',
  );
  const lint = join(root, 'node_modules/.bin/oxlint');
  const { stdout } = spawnSync(lint, ['-f', 'unix', 'src'], { cwd: project, encoding: 'utf8' });
  findings = stdout.split('\n');
  rmSync(project, { recursive: true });
});

test.each(cases)('%s importing %s: %s', (file, _imported, rule) => {
  const found = findings.filter((line) => line.startsWith(`src/${file}:`));
  expect(found).toHaveLength(rule ? 1 : 0);
  expect(found.join()).toContain(rule ?? '');
});

test.each(onHermes.map(([code, isRefused], index) => ({ code, isRefused, line: index + 1 })))(
  '$code is refused for phones: $isRefused',
  ({ isRefused, line }) => {
    const found = findings.filter((text) => text.startsWith(`src/utils/engine.ts:${line}:`));
    expect(found.some((text) => text.includes('Hermes'))).toBe(isRefused);
  },
);

test('a component cannot hide the global Symbol', () => {
  expect(findings.find((line) => line.includes('Price.tsx'))).toContain('global Symbol');
});

test('a component is declared before it is wrapped, but for one that is memoised', () => {
  const found = findings.filter((line) => line.includes('Screen.tsx'));
  expect(found).toEqual([
    expect.stringMatching(/^src\/utils\/Screen\.tsx:1:.*only so is it compiled/),
  ]);
});

test('the README lists the features in their order', () => {
  const read = (path: string) => readFileSync(join(root, path), 'utf8');
  const [, features = ''] =
    /const FEATURES = \[(.*?)\]/s.exec(read('scripts/lint/house.mjs')) ?? [];
  const [, list = ''] = /### The features\n(.*?)\n### /s.exec(read('README.md')) ?? [];
  const listed = [...list.matchAll(/^\| `(\w+)` \|/gm)].map(([, name]) => name);
  expect(listed).toEqual(features.match(/\w+/g));
});
