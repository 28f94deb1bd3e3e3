import { createRandom } from '../random';
import type { Temper } from './catalogue';

/** In weekdays, a bit more than the six years of the histories. */
export const WALK_LENGTH = 1600;

const { cos, exp, log, PI, sqrt } = Math;

type Pace = Pick<Temper, 'volatility' | 'halfLife'>;

/**
 * How far a price has been from its usual level on each weekday, the latest first, as a logarithm.
 * It drifts away and comes back, in calm and in nervous times, with a jump now and then.
 */
export function walk(seed: string, { volatility, halfLife }: Pace): number[] {
  const random = createRandom(seed);
  const makeNormal = () => sqrt(-2 * log(1 - random.next())) * cos(2 * PI * random.next());

  const kept = 0.5 ** (1 / halfLife);
  const distances: number[] = [];
  let distance = 0;
  let nerves = 0;
  for (let day = 0; day < WALK_LENGTH; day += 1) {
    nerves = 0.96 * nerves + 0.09 * makeNormal();
    const jump = random.chance(0.008) ? 2.5 : 1;
    distance = kept * distance + volatility * exp(nerves - 0.1) * jump * makeNormal();
    distances.push(distance);
  }
  return distances.reverse();
}

/** The same moves, shifted so that the price is at its usual level today. */
export function walkHome(seed: string, pace: Pace): number[] {
  const distances = walk(seed, pace);
  const today = distances[0] ?? 0;
  return distances.map((distance) => distance - today);
}
