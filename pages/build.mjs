import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

import { build } from 'esbuild';

/**
 * Bundles each folder of `pages/` (its `main.ts` and, where there is one, its `page.css`) into one
 * HTML file that needs nothing beside it: `assets/pages/<folder>.html`. A `worker.ts` is bundled
 * apart, and given to the page as the text `WORKER_SCRIPT`. With `--inputs FILE` it also writes the
 * list of all files that went into the pages.
 */
const sources = dirname(fileURLToPath(import.meta.url));
const target = join(sources, '..', 'assets', 'pages');

const inputs = new Set();

const bundle = async (entry, define = {}) => {
  const { outputFiles, metafile } = await build({
    entryPoints: [entry],
    bundle: true,
    write: false,
    metafile: true,
    minify: true,
    format: 'iife',
    target: 'es2022',
    legalComments: 'none',
    define,
    loader: {
      '.svg': 'dataurl',
      '.png': 'dataurl',
      '.woff2': 'dataurl',
      '.ttf': 'dataurl',
      '.gif': 'dataurl',
      '.pfb': 'binary',
      '.wasm': 'binary',
    },
    // esbuild decides by this name whether the output is CSS.
    outfile: entry.endsWith('.css') ? 'page.css' : 'page.js',
    logLevel: 'error',
  });
  for (const input of Object.keys(metafile.inputs)) inputs.add(input);
  const textOf = (extension) =>
    outputFiles.find(({ path }) => path.endsWith(extension))?.text.trim() ?? '';
  return { script: textOf('.js'), style: textOf('.css') };
};

const buildPage = async (name) => {
  const style = join(sources, name, 'page.css');
  const worker = join(sources, name, 'worker.ts');
  const define = existsSync(worker)
    ? { WORKER_SCRIPT: JSON.stringify((await bundle(worker)).script) }
    : {};
  const [main, page] = await Promise.all([
    bundle(join(sources, name, 'main.ts'), define),
    existsSync(style) ? bundle(style) : { style: '' },
  ]);
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no">
<style>${main.style}${page.style}</style>
</head>
<body>
<script>${main.script}</script>
</body>
</html>
`;
};

const names = readdirSync(sources, { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && existsSync(join(sources, entry.name, 'main.ts')))
  .map(({ name }) => name);

mkdirSync(target, { recursive: true });
for (const file of readdirSync(target)) {
  if (!names.includes(file.replace(/\.html$/, ''))) rmSync(join(target, file));
}

await Promise.all(
  names.map(async (name) => {
    const file = join(target, `${name}.html`);
    const html = await buildPage(name);
    // A running development server reloads the app whenever this file is written.
    if (!existsSync(file) || readFileSync(file, 'utf8') !== html) writeFileSync(file, html);
  }),
);

const option = process.argv.indexOf('--inputs');
if (option > 0) writeFileSync(process.argv[option + 1], JSON.stringify([...inputs]));
