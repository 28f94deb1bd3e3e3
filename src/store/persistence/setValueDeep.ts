type Replacements = Record<string, unknown>;

const isPlain = (value: object) => {
  const prototype: unknown = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};

const isObject = (value: unknown) => typeof value === 'object' && value !== null;

/**
 * Makes a function that puts fixed values in place of members of the given names, at every depth.
 * Failures go whatever their member is called, since those of the HTTP client hold the request with
 * its token, and functions go because no storage takes them.
 *
 * What needs no change comes back as the same object, and what was seen before is not walked again:
 * the store's slices share most of their parts from one write to the next. The points of a history
 * are looked at with it, and are far too many to note each.
 */
export function setValueDeep(replacements: Replacements) {
  const seen = new WeakMap<object, unknown>();

  const replace = (value: unknown): unknown => {
    if (typeof value === 'function') return undefined;
    if (typeof value !== 'object' || value === null) return value;
    if (value instanceof Error) return null;
    if (seen.has(value)) return seen.get(value);
    const result = replaceInside(value);
    if (result !== value || Object.values(value).some(isObject)) seen.set(value, result);
    return result;
  };

  const replaceInside = (value: object): unknown => {
    if (Array.isArray(value)) {
      const items = value.map(replace);
      return items.some((item, index) => item !== value[index]) ? items : value;
    }
    if (!isPlain(value)) return value;

    let changed = false;
    const record: Record<string, unknown> = {};
    for (const [name, member] of Object.entries(value)) {
      record[name] = Object.hasOwn(replacements, name) ? replacements[name] : replace(member);
      changed ||= record[name] !== member;
    }
    return changed ? record : value;
  };

  return replace;
}
