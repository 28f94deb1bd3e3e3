/** More failures than these have one cause, and would only take long to fail again. */
const MOST_BY_CHANCE = 20;

/** Stands above the journeys that have needed it. */
export const SECOND_TIME = 'Passed only the second time:';

const list = (journeys) => journeys.map(({ file, name }) => `  ${file}: ${name}\n`).join('');

/**
 * Ends a run of journeys: what has failed is played once more, by itself, after all others, since a
 * step that goes by the clock can fail on a busy machine. Only what fails twice has failed, and what
 * has needed its second time is named. `playAgain` gets the journey, and a pattern that only its name
 * fits; it returns whether the journey has passed.
 */
export async function endJourneys({ passed, failed }, playAgain) {
  const late = [];
  const broken = [];
  for (const journey of failed) {
    const isPlayed = failed.length <= MOST_BY_CHANCE;
    if (isPlayed) console.log(`\nOnce more, by itself:\n${list([journey])}`);
    const pattern = `^${journey.name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')}$`;
    (isPlayed && (await playAgain(journey, pattern)) ? late : broken).push(journey);
  }
  if (late.length > 0) console.log(`\n${SECOND_TIME}\n${list(late)}`);
  if (broken.length > 0) console.log(`\nFailed:\n${list(broken)}`);
  console.log(`${passed + late.length} passed, ${broken.length} failed`);
  process.exitCode = broken.length > 0 ? 1 : 0;
}
