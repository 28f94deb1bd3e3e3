/** The kinds of items that can be subscribed to, under the names that the service knows. */
export const DataType = {
  Pricing: 'pricing',
  Heards: 'heards',
  Articles: 'articles',
  LMESession: 'alert-feeds',
  StructuredHeards: 'StructuredHeards',
} as const;
export type DataType = (typeof DataType)[keyof typeof DataType];
