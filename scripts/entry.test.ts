import { buildSync } from 'esbuild';
import { join } from 'node:path';

/** The app's own files in the first script of the web build, each with one that imports it. */
function listEntryFiles() {
  const { inputs } = buildSync({
    absWorkingDir: join(__dirname, '..'),
    entryPoints: ['index.ts'],
    bundle: true,
    write: false,
    metafile: true,
    packages: 'external',
    external: ['*.html', '*.png', '*.ttf'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts'],
    logLevel: 'silent',
  }).metafile;

  const importers = new Map([['index.ts', '']]);
  for (const file of importers.keys()) {
    for (const { path, kind } of inputs[file]?.imports ?? []) {
      if (kind !== 'dynamic-import' && !importers.has(path)) importers.set(path, file);
    }
  }
  return [...importers].map(([file, importer]) => `${file} from ${importer}`);
}

test('nothing that lies behind the sign-in comes before the form', () => {
  const files = listEntryFiles();
  const behind =
    /^src\/(features|records|app\/signedIn|navigation\/(screens|overlays\/overlays)\.|i18n\/otherTables)/;

  expect(files).toContainEqual(expect.stringMatching(/^src\/auth\/screens\/LoginForm/));
  expect(files.filter((file) => behind.test(file))).toEqual([
    // The push service is told of the stored user at once.
    'src/features/pushes/pushNotificationMiddleware.ts from src/app/generateStore.ts',
  ]);
});
