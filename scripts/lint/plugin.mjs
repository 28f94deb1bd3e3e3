import { posix, relative, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

import { findBrokenRule } from './house.mjs';

const src = fileURLToPath(new URL('../../src', import.meta.url));

/** The path from `src` of what is imported; null for packages and for files outside. */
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

export default { meta: { name: 'house' }, rules: { floors } };
