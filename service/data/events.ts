import { DAY } from './durations';
import { markets } from './markets/markets';
import { createRandom } from './random';

const formats = [
  ['Quarterly Outlook', 'Webinar', 'Online', 'Global'],
  ['Methodology Briefing', 'Webinar', 'Online', 'Global'],
  ['Asia Forum', 'Forum', 'Singapore', 'Asia Pacific'],
  ['Pricing and Hedging Workshop', 'Training', 'Geneva, Switzerland', 'Europe'],
  ['Americas Conference', 'Conference', 'Houston, United States', 'Americas'],
  ['Week: Annual Summit and Analysts’ Day', 'Conference', 'London, United Kingdom', 'Europe'],
] as const;

/** Events keep their days for as long as the service runs. */
const firstDay = Math.floor(Date.now() / DAY) * DAY;

/**
 * The conferences and webinars of the coming months, the nearest first. Without `sectors`, all of
 * them.
 */
export function listEvents(sectors?: readonly string[]) {
  const now = new Date().toISOString();
  return markets
    .filter(({ sector }) => sectors?.includes(sector) ?? true)
    .flatMap(({ sector, commodity, goods }) => {
      const random = createRandom(`events ${sector}`);
      return formats.map(([name, Type, Location, region], place) => {
        const Title = `${sector} ${name}`;
        const day = firstDay + (random.int(2, 9) + 4 * place ** 2) * DAY;
        // Events never start at a weekend.
        const start = day + ([1, 0, 0, 0, 0, 0, 2][new Date(day).getUTCDay()] ?? 0) * DAY;
        return {
          Title,
          // Relative to the web platform's address.
          Link: `events/${Title.toLowerCase().replace(/\W+/g, '-')}`,
          EventStartDate: new Date(start + (9 * DAY) / 24).toISOString(),
          Location,
          Commodity: [commodity],
          Type,
          Region: [region],
          Summary: `Our analysts and editors on what moves the markets for ${goods}.`,
        };
      });
    })
    .filter(({ EventStartDate }) => EventStartDate > now)
    .sort((one, other) => one.EventStartDate.localeCompare(other.EventStartDate));
}
