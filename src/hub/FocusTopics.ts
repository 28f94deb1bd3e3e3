/**
 * Topics of `Observable` through which screens, sheets and loaders that share no state hand the
 * screen reader's focus on.
 */
export const FocusTopics = {
  LOADER_FOCUS: 'loader-focus',
  MAP_SEARCH_RESULTS: 'map-search-results',
  INITIAL_FOCUS_TO_CLOSE_BUTTON_IN_BOTTOM_SHEET: 'initial-focus-to-close-button-in-bottom-sheet',
  NEWS_DETAILS_BOTTOM_SHEET_CLOSED: 'news-details-bottom-sheet-closed',
  BOTTOM_SHEET_CLOSED_DISPLAY_OPTIONS: 'bottom-sheet-closed-display-options',
  BOTTOM_SHEET_CLOSED_LEGENDS: 'bottom-sheet-closed-legends',
  BOTTOM_SHEET_CLOSED_MAP_LAYERS: 'bottom-sheet-closed-map-layers',
  BOTTOM_SHEET_CLOSED_MAP_LAYER_SEARCH: 'bottom-sheet-closed-map-layer-search',
} as const;

type FocusTopic = (typeof FocusTopics)[keyof typeof FocusTopics];

declare module './topics' {
  interface TopicPayloads extends Record<FocusTopic, undefined> {}
}
