import { createCipheriv, createHash, randomBytes } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { root } from './lib/run.mjs';

/**
 * Encrypts a table of environments for the app:
 *
 *   node scripts/environments.mjs scripts/environments/local.json
 *
 * `template.json` next to that file shows the record of a real service. Keep a filled-in copy
 * outside the repository, because its keys give access to the service.
 */
process.loadEnvFile(join(root, '.env'));

function refuse(reason) {
  console.error(reason);
  process.exit(1);
}

function readTable(path) {
  try {
    return JSON.parse(readFileSync(path, 'utf8'))?.environments ?? {};
  } catch (error) {
    if (error.code === 'ENOENT') return refuse(`There is no file ${path}.`);
    return refuse(`${path} cannot be read: ${error.message}`);
  }
}

const passPhrase = process.env.EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE;
if (!passPhrase) refuse('EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE in .env is empty.');
const [source] = process.argv.slice(2);
if (!source) refuse('Usage: node scripts/environments.mjs <table.json>');

const environments = readTable(source);
const names = Object.keys(environments);
if (names.length === 0) refuse(`${source} has no "environments".`);

/** A misspelt member would be missing in the app, without a word. */
const [template] = Object.values(readTable(join(root, 'scripts/environments/template.json')));
for (const [name, environment] of Object.entries(environments)) {
  const unknown = Object.keys(environment).filter((member) => !(member in template));
  if (unknown.length > 0) {
    refuse(`"${name}" has members that the app does not know: ${unknown.join(', ')}.`);
  }
}

// The same as: openssl enc -aes-256-cbc -md md5 -salt -a -pass env:...
const md5 = (...parts) => createHash('md5').update(Buffer.concat(parts)).digest();
const salt = randomBytes(8);
const secret = Buffer.concat([Buffer.from(passPhrase), salt]);
const first = md5(secret);
const second = md5(first, secret);
const cipher = createCipheriv('aes-256-cbc', Buffer.concat([first, second]), md5(second, secret));
const encrypted = Buffer.concat([
  Buffer.from('Salted__'),
  salt,
  cipher.update(JSON.stringify({ environments })),
  cipher.final(),
]).toString('base64');

writeFileSync(
  join(root, 'src/config/environmentsTable.ts'),
  `// Made by scripts/environments.mjs; holds: ${names.join(', ')}.
export const environmentsTable =
  '${encrypted}';
`,
);
console.log(`The app now knows ${names.join(', ')}.`);
