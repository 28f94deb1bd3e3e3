/** One record with the fields of all; the last record that has a field decides its value. */
export const flattenObjects = <Value>(
  records: readonly Readonly<Record<string, Value>>[],
): Record<string, Value> => Object.assign({}, ...records);
