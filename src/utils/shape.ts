/**
 * Everything from outside is read through a shape once, where it enters the app. A member that is
 * null or of another kind counts as absent, an absent list becomes empty, and members that the
 * shape does not name stay as they are. A value without faults is not copied.
 */
export type Shape<Value> = {
  /** The value with its faults mended; undefined when it is not of this kind at all. */
  read: (value: unknown) => Value | undefined;
};

/**
 * The shape of a member that is always present: it has a default, or its record is useless without
 * it.
 */
type SureShape<Value> = Shape<Value> & ({ getAbsent: () => Value } | { isRequired: true });

/** Every member of the type, so that none can be forgotten. */
export type Members<Value> = {
  [Name in keyof Required<Value>]: undefined extends Value[Name]
    ? Shape<Value[Name]>
    : SureShape<Value[Name]>;
};

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Services send the same id or figure now as a text, now as a number: both are read. */
export const text: Shape<string> = {
  read(value) {
    if (typeof value === 'string') return value;
    return typeof value === 'number' ? String(value) : undefined;
  },
};

/** The sign of a zero, such as -0.004 leaves when it is rounded. */
const ZERO_SIGN = /^-(?=0+(?:\.0*)?(?![\d.]))/;

/** A figure that is shown with the decimals with which it came. */
export const figure: Shape<string> = {
  read: (value) => text.read(value)?.replace(ZERO_SIGN, ''),
};

export const number: Shape<number> = {
  read(value) {
    const figure = typeof value === 'string' && value.trim() !== '' ? Number(value) : value;
    return typeof figure === 'number' && Number.isFinite(figure) ? figure : undefined;
  },
};

/** Either of the two, as it came. */
export const textOrNumber: Shape<string | number> = {
  read: (value) => (typeof value === 'string' || typeof value === 'number' ? value : undefined),
};

export const boolean: Shape<boolean> = {
  read: (value) => (typeof value === 'boolean' ? value : undefined),
};

/** For values that the app only passes on. */
export const anything: Shape<unknown> = { read: (value) => value };

export const oneOf = <const Value>(values: readonly Value[]): Shape<Value> => ({
  read: (value) => values.find((known) => known === value),
});

export const either = <One, Other>(one: Shape<One>, other: Shape<Other>): Shape<One | Other> => ({
  read: (value) => one.read(value) ?? other.read(value),
});

/**
 * Entries that do not fit are left out. The list for which an answer was asked is `required`: what
 * a service says in its place, such as that it is being updated, must not pass for "no results".
 */
export const list = <Entry>(entry: Shape<Entry>): SureShape<Entry[]> => ({
  getAbsent: () => [],
  read(value) {
    if (!Array.isArray(value)) return undefined;
    let copy: Entry[] | undefined;
    for (let index = 0; index < value.length; index += 1) {
      const sound = entry.read(value[index]);
      if (sound === undefined || sound !== value[index]) copy ??= value.slice(0, index);
      if (sound !== undefined) copy?.push(sound);
    }
    return copy ?? value;
  },
});

/** A record under names that the sender chooses; read it with `getOwn`. Absent, it is empty. */
export const dictionary = <Entry>(entry: Shape<Entry>): SureShape<Record<string, Entry>> => ({
  getAbsent: () => ({}),
  read(value) {
    if (!isRecord(value)) return undefined;
    const names = Object.keys(value);
    if (names.every((name) => entry.read(value[name]) === value[name])) {
      return value as Record<string, Entry>;
    }
    return Object.fromEntries(
      names.flatMap((name) => {
        const sound = entry.read(value[name]);
        return sound === undefined ? [] : [[name, sound]];
      }),
    );
  },
});

type Member = Shape<unknown> & { getAbsent?: () => unknown; isRequired?: true };

/** Name the type, `record<Report>({ ... })`: the compiler holds the members to it. */
export function record<Value extends object>(members: Members<Value>): Shape<Value> {
  const named = Object.entries<Member>(members).map(([name, { read, getAbsent, isRequired }]) => ({
    name,
    read,
    getAbsent,
    isRequired,
  }));
  return {
    read(value) {
      if (!isRecord(value)) return undefined;
      let copy: Record<string, unknown> | undefined;
      for (const member of named) {
        const given = value[member.name];
        let sound = given === undefined ? undefined : member.read(given);
        if (sound === undefined) {
          if (member.isRequired) return undefined;
          sound = member.getAbsent?.();
        }
        if (sound === given) continue;
        copy ??= { ...value };
        // Deleted, not undefined: when this record is merged over an older one, it must not erase
        // its value.
        if (sound === undefined) delete copy[member.name];
        else copy[member.name] = sound;
      }
      return (copy ?? value) as Value;
    },
  };
}

/**
 * Without this member the record is of no use: it leaves its list, or its load fails. Some services
 * write null for an empty list, which is there all the same.
 */
export const required = <Value>({
  read,
  getAbsent,
}: Shape<Value> & { getAbsent?: () => Value }): SureShape<Value> => ({
  read: (value) => (value === null ? getAbsent?.() : read(value)),
  isRequired: true,
});

export const orElse = <Value>(
  { read }: Shape<Value>,
  absent: NoInfer<Value>,
): SureShape<Value> => ({
  read,
  getAbsent: () => absent,
});

/** For a list that means something else when it is absent than when it is empty. */
export const optional = <Value>({ read }: Shape<Value>): Shape<Value> => ({ read });

/** For members of a record that is written back: their nulls stay. */
export const nullable = <Value>({ read }: Shape<Value>): Shape<Value | null> => ({
  read: (value) => (value === null ? null : read(value)),
});

/** For a shape that contains itself, such as a tree. */
export const lazy = <Value>(getShape: () => Shape<Value>): Shape<Value> => ({
  read: (value) => getShape().read(value),
});

/**
 * The body of an answer, read through its shape. A body of another kind counts as a failed load.
 */
export function readAnswer<Value>(shape: Shape<Value>, body: unknown): Value {
  const sound = shape.read(body);
  if (sound === undefined) throw new Error('Wrong data');
  return sound;
}
