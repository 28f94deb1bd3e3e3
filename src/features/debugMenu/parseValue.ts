export type CustomValueType = 'integer' | 'string';

/** The value of a typed text; undefined if it is invalid. */
export function parseValue(type: CustomValueType, text: string): number | string | undefined {
  if (type === 'string') return text;
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? undefined : number;
}
