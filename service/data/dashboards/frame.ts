import { escapeHtml } from '../web/frame';

const themes = {
  light:
    '--page:#f3f5f8;--card:#fff;--text:#1b2530;--soft:#566270;--line:#dfe4ea;--bar:#006d89;--later:#9cc6d2',
  dark: '--page:#14171b;--card:#22262c;--text:#eef1f4;--soft:#a9b3be;--line:#383f47;--bar:#4fb0c9;--later:#2c5a67',
};

/** The font size follows the width, because a phone lays an embedded report out twice as wide. */
const style = `
  html { font: clamp(14px, 3.6vw, var(--largest)) / 1.4 Inter, Helvetica, Arial, sans-serif;
    color: var(--text); background: var(--page); height: 100% }
  body { height: 100%; margin: 0; overflow: auto }
  main { max-width: 64rem; margin: 0 auto; padding: 1rem 1rem 6rem; outline: 0 }
  h1 { margin: 0; font-size: 1.3rem }
  h2 { margin: 0 0 .7rem; font-size: 1rem }
  p, dt, th, small { margin: 0; color: var(--soft); font-size: .85rem; font-weight: 400 }
  section, dl > div { padding: .85rem; border-radius: .5rem; background: var(--card) }
  section { margin-top: .7rem }
  dl { display: grid; grid-template-columns: repeat(auto-fit, minmax(9.5rem, 1fr)); gap: .7rem; margin: .85rem 0 0 }
  dd { margin: 0; font-size: 1.45rem; font-weight: 600 }
  .bars { display: flex; gap: 1%; align-items: end; height: 10rem; border-bottom: 1px solid var(--line) }
  .bars i { flex: 1; border-radius: 2px 2px 0 0; background: var(--bar) }
  .bars .later { background: var(--later) }
  .ends { display: flex; justify-content: space-between; margin-top: .3rem }
  table { width: 100%; border-collapse: collapse; font-size: .9rem; font-variant-numeric: tabular-nums }
  th, td { padding: .45rem 0 .45rem .5rem; text-align: right }
  td { border-top: 1px solid var(--line) }
  tr > :first-child { padding-left: 0; text-align: left }`;

export type Bar = { label: string; value: number; isForecast: boolean };

export type Report = {
  title: string;
  subtitle: string;
  figures: [name: string, value: string][];
  chart: { title: string; bars: Bar[] };
  table: { title: string; columns: string[]; rows: string[][] };
};

export const writeFigure = (value: number, decimals = 0) =>
  value.toLocaleString('en-US', {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  });

const each = (tag: string, texts: readonly string[]) =>
  texts.map((text) => `<${tag}>${escapeHtml(text)}</${tag}>`).join('');

function writeChart({ title, bars }: Report['chart']) {
  const top = Math.max(...bars.map(({ value }) => value));
  const columns = bars.map(
    ({ label, value, isForecast }) =>
      `<i${isForecast ? ' class="later"' : ''} style="height:${((100 * value) / top).toFixed(1)}%" title="${label}: ${writeFigure(value)}"></i>`,
  );
  const ends = [
    bars[0]?.label ?? '',
    `Top ${writeFigure(top)}; paler: forecast`,
    bars.at(-1)?.label ?? '',
  ];
  return `<section>${each('h2', [title])}
<div class="bars" role="img" aria-label="${escapeHtml(title)}">${columns.join('')}</div>
<div class="ends">${each('small', ends)}</div></section>`;
}

type Look = { isDark?: boolean; script?: string };

/** A report as a page: its key figures, a chart and a table. */
export const writeReport = (
  { title, subtitle, figures, chart, table }: Report,
  { isDark = false, script = '' }: Look,
) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
${each('title', [title])}
<style>
  :root { ${isDark ? themes.dark : themes.light}; --largest: 16px }
  @media (min-resolution: 2dppx) and (min-height: 1200px) and (max-width: 900px) { :root { --largest: 28px } }${style}
</style>
<main tabindex="0">
${each('h1', [title])}${each('p', [subtitle])}
<dl>${figures.map(([name, value]) => `<div>${each('dt', [name])}${each('dd', [value])}</div>`).join('')}</dl>
${writeChart(chart)}
<section>${each('h2', [table.title])}<table><tr>${each('th', table.columns)}</tr>
${table.rows.map((cells) => `<tr>${each('td', cells)}</tr>`).join('\n')}</table></section>
</main>
<script>${script}</script>
`;
