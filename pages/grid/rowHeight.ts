import { create } from './dom';
import { getDef, type GridColumn, type GridModel } from './model';

/** Of two lines. */
const ROW_HEIGHT = 44;
/** Above and below the text, with a line for its note. */
const PADDING = 16;
/** Other texts are too short to take the most lines. */
const MEASURED_TEXTS = 20;

/** All rows are as high as the longest text needs that must not be cut. */
export function measureRowHeight(
  model: GridModel,
  columns: readonly { column: GridColumn; width: number }[],
): number {
  const texts = columns
    .filter(({ column }) => getDef(column).hasLongText)
    .flatMap(({ column, width }) =>
      model.getLongestTexts(column, MEASURED_TEXTS).map((text) => {
        const line = create('div', { className: 'long-text', text });
        line.style.width = `${width}px`;
        return line;
      }),
    );
  if (texts.length === 0) return ROW_HEIGHT;
  const probe = create('div', { attributes: { 'aria-hidden': true } }, ...texts);
  document.body.append(probe);
  const longest = Math.max(...texts.map(({ offsetHeight }) => offsetHeight));
  probe.remove();
  return Math.max(ROW_HEIGHT, longest + PADDING);
}
