/** The kinds of the floating action button. */
export const ActivityButtonTypes = {
  Filter: 'filter',
  SaveSearch: 'save-search',
  AddToChart: 'add-to-chart',
  Alert: 'alert',
  Info: 'info-button',
  Plus: 'plus',
  Bookmark: 'bookmark',
} as const;
export type ActivityButtonTypes = (typeof ActivityButtonTypes)[keyof typeof ActivityButtonTypes];
