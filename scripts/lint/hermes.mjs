import { readFileSync } from 'node:fs';

/** What Hermes, the engine on phones, lacks although the compiler, Node and browsers have it. */
const { methods, statics, iteratorHelpers } = JSON.parse(
  readFileSync(new URL('hermes.json', import.meta.url), 'utf8'),
);

const ITERATOR_MAKERS = ['entries', 'keys', 'values', 'matchAll'];

const nameOf = ({ computed, property }) => (computed ? property.value : property.name);

function findValue(name, scope) {
  if (!scope) return null;
  return scope.set.has(name)
    ? scope.set.get(name).defs[0]?.node.init
    : findValue(name, scope.upper);
}

/**
 * Without types, an iterator is recognised by the call that created it: here, or where the variable
 * got its value.
 */
function isIterator(node, scope) {
  const value = node.type === 'Identifier' ? findValue(node.name, scope) : node;
  const callee = (value?.type === 'ChainExpression' ? value.expression : value)?.callee;
  return (
    callee?.type === 'MemberExpression' &&
    ITERATOR_MAKERS.includes(nameOf(callee)) &&
    callee.object.name !== 'Object'
  );
}

export const hermes = {
  create: (context) => ({
    MemberExpression(node) {
      const name = nameOf(node);
      const owner = node.object.name;
      const refuse = (what) =>
        context.report({ node, message: `Hermes, the engine of the phones, has no ${what}.` });

      if (Object.hasOwn(methods, name)) refuse(name);
      else if (Object.hasOwn(statics, owner) && statics[owner].includes(name)) {
        refuse(`${owner}.${name}`);
      } else if (
        iteratorHelpers.includes(name) &&
        isIterator(node.object, context.sourceCode.getScope(node))
      ) {
        refuse(`${name} on iterators: spread it into an array first`);
      }
    },
  }),
};
