import { createSpotlightList } from './createSpotlightList';

export const briefings = createSpotlightList({ name: 'briefings', isResearchTab: false });

export const briefingsReducer = briefings.reducer;

export const {
  fetch: fetchBriefings,
  fetchSuccess: fetchBriefingsSuccess,
  fetchFail: fetchBriefingsFail,
} = briefings.actions;
