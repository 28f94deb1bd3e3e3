import { createRandom } from './data/random';

export type Spoil = 'nulls' | 'missing';

/** Ids are never spoiled, because the app could neither tell records apart nor request them. */
const isId = (name: string) => /^(id|sid|symbol|code)$/i.test(name) || /(Id|ID)s?$/.test(name);

/** The answer with a quarter of its members null or left out; the same ones for the same seed. */
export function spoil(answer: unknown, how: Spoil, seed: string): unknown {
  const random = createRandom(seed);
  const visit = (value: unknown): unknown => {
    if (Array.isArray(value)) return value.map(visit);
    if (typeof value !== 'object' || value === null) return value;
    return Object.fromEntries(
      Object.entries(value).flatMap(([name, member]) => {
        if (isId(name) || !random.chance(1 / 4)) return [[name, visit(member)]];
        return how === 'nulls' ? [[name, null]] : [];
      }),
    );
  };
  return visit(JSON.parse(JSON.stringify(answer)));
}
