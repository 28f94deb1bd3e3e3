/**
 * What each topic of `Observable` carries, `undefined` for nothing. Whoever owns a topic adds its
 * line in their own file; a topic that ends in an id is written as a pattern:
 *
 *     declare module '@/hub/topics' {
 *       interface TopicPayloads {
 *         [topic: `GeoMaps_Measure_${string}`]: undefined;
 *       }
 *     }
 */
export interface TopicPayloads {}

export type Topic = keyof TopicPayloads;
