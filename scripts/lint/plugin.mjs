import { posix, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

import { hermes } from './hermes.mjs';
import { findBrokenRule } from './house.mjs';

const src = fileURLToPath(new URL('../../src', import.meta.url));

/**
 * The path of the imported file relative to `src`; null for packages and for files outside `src`.
 */
function resolve(importer, specifier) {
  const isOurs = specifier.startsWith('@/') || specifier.startsWith('.');
  const path = specifier.startsWith('@/')
    ? posix.normalize(specifier.slice(2))
    : posix.join(posix.dirname(importer), specifier);
  return isOurs && !path.startsWith('..') ? path : null;
}

const floors = {
  create(context) {
    const importer = relative(src, context.filename).replaceAll(sep, '/');
    const check = (source) => {
      const imported = typeof source?.value === 'string' && resolve(importer, source.value);
      const message = imported && findBrokenRule(importer, imported);
      if (message) context.report({ node: source, message });
    };
    const checkSource = ({ source }) => check(source);
    return {
      ImportDeclaration: checkSource,
      ImportExpression: checkSource,
      TSImportType: checkSource,
      ExportAllDeclaration: checkSource,
      ExportNamedDeclaration: checkSource,
      CallExpression(node) {
        if (node.callee.name === 'require') check(node.arguments[0]);
      },
    };
  },
};

/**
 * The React Compiler adds calls of `Symbol.for` to components, which fail if a variable is named
 * `Symbol`, as the symbol of a price is.
 */
const symbol = {
  create: (context) => ({
    Program() {
      for (const scope of context.sourceCode.scopeManager.scopes) {
        const node = scope.set.get('Symbol')?.identifiers[0];
        const message = 'Give it another name here: compiled components need the global Symbol.';
        if (node) context.report({ node, message });
      }
    },
  }),
};

const isInlineComponent = ({ id, init }) =>
  /^[A-Z]/.test(id.name) &&
  init?.type === 'CallExpression' &&
  init.callee.name !== 'memo' &&
  /Function/.test(init.arguments[0]?.type);

/**
 * The React Compiler passes over a component that is written as an argument, so that a list in it
 * draws all its rows again each time.
 */
const compiled = {
  create: (context) => ({
    VariableDeclarator(node) {
      const message = 'Declare the component first, and wrap it then: only so is it compiled.';
      if (isInlineComponent(node)) context.report({ node, message });
    },
  }),
};

export default { meta: { name: 'house' }, rules: { compiled, floors, hermes, symbol } };
