import { createTurns } from '@/services/http/createTurns';
import { getSignInMark } from '@/store/signInMark';
import { mergeChanges } from '@/utils/mergeChanges';

import { getAnalyticsFacetPayload, keepNarrowed } from './rules/savedFilters';
import { timeSeriesApi } from './service';
import { getId } from './slice';
import type { AnalyticsFacet, FilterValues, SavedFacetFilter, Template } from './types';

/** One press of "Apply": the filters before it, and after it, and what they could choose from. */
type Choice = { earlier: FilterValues; chosen: FilterValues; facets: readonly AnalyticsFacet[] };

const layOver = (choices: readonly Choice[], saved: SavedFacetFilter[] = []) =>
  choices.reduce(
    (latest, { earlier, chosen, facets }) =>
      mergeChanges(
        getAnalyticsFacetPayload(earlier, facets),
        getAnalyticsFacetPayload(chosen, facets),
        keepNarrowed(latest, facets),
      ),
    saved,
  );

/**
 * Saves the choices of a template one after another, so that the last one wins and two quick ones do
 * not create two records. One that could not be saved goes with the next.
 */
export function createChoiceSaver() {
  const unsaved = new Map<string, readonly Choice[]>();
  const takeTurn = createTurns();
  const getUnsaved = (template: Template) => unsaved.get(getId(template)) ?? [];

  async function saveAll(template: Template) {
    const choices = getUnsaved(template);
    // They have gone with the save before.
    if (choices.length === 0) return undefined;
    const saved = await timeSeriesApi.postFacetsUserPreferences(template, (latest) =>
      layOver(choices, latest),
    );
    unsaved.set(getId(template), getUnsaved(template).slice(choices.length));
    return saved;
  }

  return {
    /** The saved filters, with the choices that are still on their way. */
    async read(template: Template): Promise<SavedFacetFilter[]> {
      const choices = getUnsaved(template);
      const [page] = await timeSeriesApi.getFacetsUserPreferences(template);
      return layOver(choices, page?.payload.facetFilter);
    },

    /** Returns the filters that are saved then, which can hold choices of another device. */
    save(template: Template, choice: Choice): Promise<SavedFacetFilter[] | undefined> {
      const key = getId(template);
      const signIn = getSignInMark();
      unsaved.set(key, [...getUnsaved(template), choice]);
      return takeTurn(key, () => signIn.guard(() => saveAll(template)));
    },
  };
}
