export type CustomValueType = 'integer' | 'string';

/** The value that a typed text stands for; undefined when it stands for none. */
export function parseValue(type: CustomValueType, text: string): number | string | undefined {
  if (type === 'string') return text;
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? undefined : number;
}
