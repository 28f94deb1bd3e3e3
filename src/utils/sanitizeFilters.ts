const isFilled = (value: unknown): boolean => {
  if (typeof value === 'boolean') return true;
  return (typeof value === 'string' || Array.isArray(value)) && value.length > 0;
};

/** The record without its empty entries; only texts, lists and booleans can be filled. */
export const sanitizeFilters = <Filters extends object>(filters: Filters): Partial<Filters> =>
  Object.fromEntries(
    Object.entries(filters).filter(([, value]) => isFilled(value)),
  ) as Partial<Filters>;
