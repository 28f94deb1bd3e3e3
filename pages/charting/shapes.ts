import type { Shape } from '@/utils/shape';

export const matching = (pattern: RegExp): Shape<string> => ({
  read: (value) => (typeof value === 'string' && pattern.test(value) ? value : undefined),
});

export const count: Shape<number> = {
  read: (value) =>
    typeof value === 'number' && Number.isInteger(value) && value >= 0 ? value : undefined,
};

export const decimalsShape: Shape<number> = {
  read: (value) => [0, 1, 2, 3, 4, 5, 6].find((known) => known === value),
};
