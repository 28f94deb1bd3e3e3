import type { UnknownAction } from '@reduxjs/toolkit';

import type { FacetValue } from '@/constants/filters';

import type { FilterChoice } from './MultiFilterModel';
import type { StateSelector } from './StateSelector';

/** Where the sheet reads the values that its callers do not give. */
export type FilterSources = {
  fetchSubjects: () => UnknownAction;
  getSubjects: StateSelector<readonly FilterChoice[]>;
  loadContentTypes: () => Promise<readonly FilterChoice[]>;
  loadGeographies: () => Promise<readonly FacetValue[]>;
};

export type WithSources = { sources: FilterSources };
