import { isRecord, list, type Shape, text } from '@/utils/shape';

const optionValue: Shape<string> = {
  read: (option) => text.read(isRecord(option) ? option.value : option),
};

/**
 * The values of a saved list of options; older widgets have plain texts. Anything else gives an
 * empty list.
 */
export const readOptionValues = (saved: unknown): string[] => list(optionValue).read(saved) ?? [];

/** The label of the first of a saved list of options. */
export function readFirstLabel(saved: unknown): string | undefined {
  const first: unknown = Array.isArray(saved) ? saved[0] : undefined;
  return isRecord(first) ? text.read(first.label) : undefined;
}
