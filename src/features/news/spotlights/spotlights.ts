import { createSpotlightList } from './createSpotlightList';

export const spotlights = createSpotlightList({ name: 'spotlights', isResearchTab: true });

export const spotlightsReducer = spotlights.reducer;

export const {
  fetch: fetchSpotlights,
  fetchSuccess: fetchSpotlightsSuccess,
  fetchFail: fetchSpotlightsFail,
} = spotlights.actions;
