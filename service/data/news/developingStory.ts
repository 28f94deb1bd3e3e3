import { createId } from '../random';
import type { PastedStory } from './pastedStories';

/** The id that all editions of the story have. */
export const developingId = createId('developing story');

/**
 * A story whose figures are corrected again and again while the market moves, so that readers see
 * its headline, its summary and its text change under their eyes.
 */
export function writeDevelopingStory(edition: number): PastedStory {
  const count = (time: number) => 14 + ((time * 5) % 23);
  const [now, before] = [count(edition), count(edition - 1)];
  const ships = edition > 0 ? `<s>${before}</s> ${now} ships` : `${now} ships`;
  return {
    id: developingId,
    edition,
    contentType: 'Top News',
    sector: 'Shipping',
    age: 18.5,
    commodities: ['Tankers'],
    geographies: ['United States'],
    topic: 'Logistics',
    headline: `Fog holds ${now} ships off Houston as channel stays shut`,
    lead: `Fog has shut the Houston ship channel; ${now} ships are waiting for a pilot.`,
    summary: `Fog has shut the Houston ship channel; ${ships} are waiting for a pilot.`,
    correction:
      edition > 0 ? `Corrects the number of ships to <b>${now}</b>, not ${before}` : undefined,
    text: {
      Body: `<p>Fog has shut the Houston ship channel, and ${ships} are waiting for a pilot, port agents said.</p>
<p>The channel opens by turns once the fog lifts: tankers first, then bulk carriers.</p>
<p>This is edition ${edition + 1} of the report. Figures change with each count of the pilots.</p>`,
      HighlightedContent: `<ul><li>${ships} wait</li><li>Tankers go first</li></ul>`,
    },
  };
}
