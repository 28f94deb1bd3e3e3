import { dequal } from 'dequal';

import { isRecord } from './shape';

type Item = Record<string, unknown>;

/** The members by which records tell the entries of a list apart. */
const idNames = ['id', 'key', 'Key', 'Name', 'dataset', 'field', 'name'];

/** A choice with its label: half of one does not fit half of another. */
const isChoice = (value: Item) => 'label' in value && 'value' in value;

const findTwin = (items: Item[], one: Item, idName: string) =>
  items.find((item) => dequal(item[idName], one[idName]));

const isListWith = (idName: string, list: unknown): list is Item[] =>
  Array.isArray(list) &&
  list.every(
    (item) => isRecord(item) && item[idName] !== undefined && findTwin(list, item, idName) === item,
  );

/**
 * Whoever saves last has decided: what I knew and removed is gone, also if they have changed it. What
 * they have removed is gone unless I have changed it.
 */
function mergeItems(idName: string, base: Item[], mine: Item[], theirs: Item[]): Item[] {
  const merged = theirs.flatMap((item) => {
    const before = findTwin(base, item, idName);
    const own = findTwin(mine, item, idName);
    if (own) return [merge(before, own, item) as Item];
    return before ? [] : [item];
  });
  const added = mine.filter(
    (item) => !findTwin(theirs, item, idName) && !dequal(findTwin(base, item, idName), item),
  );
  return [...merged, ...added];
}

type Option = { Value: unknown; checked: boolean };

const isOptionList = (list: unknown): list is Option[] =>
  isListWith('Value', list) && list.every(({ checked }) => typeof checked === 'boolean');

const isTicked = (options: Option[], value: unknown) =>
  options.some((option) => option.checked && dequal(option.Value, value));

/** An option that is not listed is not ticked. */
const mergeTicks = (base: Option[], mine: Option[], theirs: Option[]): Option[] =>
  theirs.map((option) => {
    const own = isTicked(mine, option.Value);
    return own === isTicked(base, option.Value) ? option : { ...option, checked: own };
  });

/** Whether both lists offer the same choice, and do not just name what was chosen. */
const isSameOffer = (mine: Option[], theirs: Option[]) =>
  mine.length > 1 &&
  dequal(new Set(mine.map(({ Value }) => Value)), new Set(theirs.map(({ Value }) => Value)));

function merge(base: unknown, mine: unknown, theirs: unknown): unknown {
  if (dequal(mine, base)) return theirs;
  if (dequal(theirs, base)) return mine;
  for (const idName of idNames) {
    if (isListWith(idName, mine) && isListWith(idName, theirs)) {
      return mergeItems(idName, isListWith(idName, base) ? base : [], mine, theirs);
    }
  }
  if (isOptionList(mine) && isOptionList(theirs) && isSameOffer(mine, theirs)) {
    return mergeTicks(isOptionList(base) ? base : [], mine, theirs);
  }
  if (!isRecord(mine) || !isRecord(theirs) || isChoice(mine)) return mine;
  const before = isRecord(base) ? base : {};
  const names = new Set([...Object.keys(theirs), ...Object.keys(mine)]);
  const members = [...names].map((name) => [name, merge(before[name], mine[name], theirs[name])]);
  return Object.fromEntries(members.filter(([, member]) => member !== undefined));
}

/**
 * Joins what two clients have made of the same record: what one has changed since `base`, and what
 * the other has. Where both have changed the same member, the first one's holds.
 *
 * Lists whose items have ids are joined item by item, and those of all options tick by tick. Any
 * other list is one value, as it may be a period, a position or a single choice; and an empty choice
 * often means "all", so that what is left of two choices could be everything.
 */
export const mergeChanges = <Value>(base: Value | undefined, mine: Value, theirs: Value): Value =>
  merge(base, mine, theirs) as Value;
