import { timeSeries } from '../series/catalogue';
import { groupBy } from '../series/groups';
import { escapeHtml } from './frame';

const listOnce = (texts: string[]) => escapeHtml([...new Set(texts)].sort().join(', '));

/** A paragraph for each data set of the analysts. */
export const dataSetParagraphs = [...groupBy(timeSeries, ({ item }) => item.dataType)]
  .sort(([one], [other]) => one.localeCompare(other))
  .map(([name, series]) => {
    const steps = listOnce(series.map(({ item }) => item.dataFrequency.toLowerCase()));
    const sectors = listOnce(series.flatMap(({ item }) => item.sector));
    return `<b>${escapeHtml(name)}</b><br>${series.length} series, ${steps}<br><small>${sectors}</small>`;
  });
