const { createHash } = require('node:crypto');
const { mkdirSync, readFileSync, renameSync, writeFileSync } = require('node:fs');
const { join, relative } = require('node:path');
const babelJest = require('babel-jest').default;

const configFile = join(__dirname, 'jest.babel.js');
const hash = (...texts) =>
  texts.reduce((sum, text) => sum.update(text).update('\0'), createHash('sha1')).digest('hex');
const tools = hash(
  process.version,
  ...[__filename, configFile, join(__dirname, 'package-lock.json')].map((file) =>
    readFileSync(file),
  ),
);

/**
 * Compiling the app takes longer than most tests. Both phones get nearly all files alike, so what a
 * test or a journey has compiled for one serves all others: a first phone journey takes a third less.
 */
exports.createTransformer = ({ platform }) => {
  const compiler = babelJest.createTransformer({
    caller: { name: 'metro', bundler: 'jest', platform, supportsReactCompiler: true },
    configFile,
  });
  const getCacheKey = (source, path) =>
    hash(
      tools,
      relative(__dirname, path),
      source,
      platform === 'web' || /EXPO_OS|Platform/.test(source) ? platform : '',
    );

  return {
    getCacheKey,
    process(source, path, options) {
      const folder = join(options.config.cacheDirectory, 'compiled');
      const kept = join(folder, getCacheKey(source, path));
      try {
        return JSON.parse(readFileSync(kept, 'utf8'));
      } catch {
        const compiled = compiler.process(source, path, options);
        mkdirSync(folder, { recursive: true });
        // Another worker may be reading it already.
        writeFileSync(`${kept}.${process.pid}`, JSON.stringify(compiled));
        renameSync(`${kept}.${process.pid}`, kept);
        return compiled;
      }
    },
  };
};
