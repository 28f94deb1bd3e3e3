import { dequal } from 'dequal';

import { sanitizeFilters } from '@/utils/sanitizeFilters';

import { type Update, useFilterDraft } from './useFilterDraft';

export type FilterValues<Filters, Facets> = { filters: Filters; facets: Facets };

type FilterValueOptions<Filters, Facets> = {
  onChange: (stored: FilterValues<Filters, Facets>, local: FilterValues<Filters, Facets>) => void;
  /** Called when "Done" accepts the draft; may change the values that the sheet goes on with. */
  settle?: (
    accepted: FilterValues<Filters, Facets>,
    previous: FilterValues<Filters, Facets>,
  ) => FilterValues<Filters, Facets>;
};

/** The draft of a sheet with two kinds of values: its own filters, and the facets of the list. */
export function useFilterValueWithDraft<Filters extends object, Facets extends object>(
  filters: Filters,
  facets: Facets,
  { onChange, settle = (accepted) => accepted }: FilterValueOptions<Filters, Facets>,
) {
  type Values = FilterValues<Filters, Facets>;

  const { local, draft, setLocal, setDraft } = useFilterDraft<Values>(
    { filters, facets },
    {
      onChange,
      merge: (current, edited) =>
        settle(
          {
            filters: { ...current.filters, ...edited.filters },
            facets: { ...current.facets, ...edited.facets },
          },
          current,
        ),
      isSame: (edited, current) =>
        dequal(edited.filters, current.filters) &&
        dequal(sanitizeFilters(edited.facets), sanitizeFilters(current.facets)),
      // Other facets are offered once a filter such as the period has been applied.
      follow: (current, stored, previous) =>
        dequal(stored.facets, previous.facets) ? current : { ...current, facets: stored.facets },
    },
  );

  const inPart =
    <Key extends keyof Values>(set: (update: (values: Values) => Values) => void, key: Key) =>
    (update: Update<Values[Key]>) =>
      set((values) => ({
        ...values,
        [key]: typeof update === 'function' ? update(values[key]) : update,
      }));

  return {
    localFilters: local.filters,
    localFacetFilters: local.facets,
    draftFilters: draft.filters,
    draftFacetFilters: draft.facets,
    setLocalFilters: inPart(setLocal, 'filters'),
    setLocalFacetFilters: inPart(setLocal, 'facets'),
    setDraftFilters: inPart(setDraft, 'filters'),
    setDraftFacetFilters: inPart(setDraft, 'facets'),
  };
}
