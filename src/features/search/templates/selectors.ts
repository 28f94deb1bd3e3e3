/*
 * Reads the template pages. createSelectorByType binds the selectors to one content type, and they
 * all start from that type's page in the state. getNotesAlertList always reads the subscriber
 * notes, whose page is shared by all sectors, and adds the sector it was given.
 */
import { createSelector } from 'reselect';

import { PageContentType } from '@/constants/contentEnums';
import type { Facet } from '@/constants/filters';
import type { AlertList } from '@/features/alerts/types';
import { hasPeriod } from '@/records/articles/filters';
import { facetFilterNames, hasFacetChoice } from '@/records/facets/newsFacets';
import type { RootWith } from '@/store/slices';

export type SearchTemplateRoot = RootWith<'searchTemplate'>;

/** These facets come after all others, in this order. */
const lastFacets: readonly unknown[] = [facetFilterNames.geography, facetFilterNames.contentType];
/**
 * Facets that are not listed get -1 and so come first; geography gets 0 and content type 1. The
 * sort is stable, so facets of equal rank keep their order.
 */
const getRank = ({ Name }: Facet) => lastFacets.indexOf(Name);

/**
 * Each call makes a new getFacets with its own memory. Keep the result rather than calling this on
 * every render, or the facets are sorted into a new array each time.
 */
export function createSelectorByType(contentType: PageContentType) {
  const getData = ({ searchTemplate }: SearchTemplateRoot) => searchTemplate[contentType];

  return {
    getData,
    getFilters: (state: SearchTemplateRoot) => getData(state).filters,
    getFacetFilters: (state: SearchTemplateRoot) => getData(state).facetFilters,
    getFacets: createSelector([(state: SearchTemplateRoot) => getData(state).facets], (facets) =>
      [...facets].sort((one, other) => getRank(one) - getRank(other)),
    ),
    isFilterActive(state: SearchTemplateRoot) {
      const { filters, facetFilters } = getData(state);
      return hasPeriod(filters) || Boolean(filters.keyword) || hasFacetChoice(facetFilters);
    },
  };
}

/** The subscriber notes of a key sector as their bell has them. */
export const getNotesAlertList =
  (keySector: string) =>
  ({ searchTemplate }: SearchTemplateRoot): AlertList => {
    // An empty list of facets is taken to mean that they are still on their way.
    const { facets, facetFilters, filters } = searchTemplate[PageContentType.SubscriberNotes];
    return {
      from: 'searchTemplatePage',
      keySector,
      initialFacets: facets,
      areFacetsComing: facets.length === 0,
      facetFilters,
      filters,
    };
  };
