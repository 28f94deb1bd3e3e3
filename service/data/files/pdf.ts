export type DocumentText = {
  title: string;
  subtitle: string;
  paragraphs: { text: string; isHeading: boolean }[];
  /** A line of values, the oldest first. */
  chart: { name: string; values: number[] };
  table: string[][];
};

const lineLength = 92;

/** PDF's built-in fonts have only the letters of western Europe. */
const quote = (text: string) =>
  text
    .replace(/[\u2018\u2019]/g, "'")
    .replace(/[\u201c\u201d]/g, '"')
    .replace(/[^\x20-\x7e\xa0-\xff]/g, '?')
    .replace(/[\\()]/g, '\\$&');

function wrap(text: string, length = lineLength): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(/\s+/)) {
    if (line && line.length + word.length >= length) {
      lines.push(line);
      line = word;
    } else {
      line = line ? `${line} ${word}` : word;
    }
  }
  return [...lines, line];
}

type Line = {
  text: string;
  font: 'F1' | 'F2' | 'F3';
  size: number;
  gap: number;
  /** Drawn below the text. */
  values?: number[];
};

const chartWidth = 450;
const chartHeight = 130;

/** Grid lines with their values, and the line over them. */
function drawChart(values: number[], top: number): string {
  const [low, high] = [Math.min(...values), Math.max(...values)];
  const grid = [0, 0.25, 0.5, 0.75, 1].map((share) => {
    const y = top - share * chartHeight;
    const label = (high - share * (high - low)).toFixed(2);
    return `56 ${y} m ${56 + chartWidth} ${y} l S BT /F1 8 Tf ${62 + chartWidth} ${y - 3} Td (${label}) Tj ET`;
  });
  const line = values.map((value, index) => {
    const x = 56 + (index * chartWidth) / (values.length - 1);
    const y = top - ((high - value) / (high - low || 1)) * chartHeight;
    return `${x.toFixed(1)} ${y.toFixed(1)} ${index ? 'l' : 'm'}`;
  });
  return ['q 0.85 G 0.5 w', ...grid, '0.1 0.4 0.75 RG 1.5 w', ...line, 'S Q'].join('\n');
}

const heading = (text: string): Line[] =>
  wrap(text, 70).map((line) => ({ text: line, font: 'F2', size: 13, gap: 19 }));

const space = (gap: number): Line => ({ text: '', font: 'F1', size: 10.5, gap });

const layOut = ({ title, subtitle, paragraphs, chart, table }: DocumentText): Line[] => [
  ...wrap(title, 52).map((text): Line => ({ text, font: 'F2', size: 17, gap: 22 })),
  { text: subtitle, font: 'F1', size: 10, gap: 34 },
  { text: chart.name, font: 'F2', size: 13, gap: chartHeight + 48, values: chart.values },
  ...heading('Assessments'),
  ...table.map((cells, index): Line => ({
    text: cells.map((cell, place) => (place ? cell.padStart(14) : cell.padEnd(48))).join(''),
    font: 'F3',
    size: 9,
    gap: index === 0 ? 16 : 13,
  })),
  space(18),
  ...paragraphs.flatMap(({ text, isHeading }) =>
    isHeading
      ? [space(8), ...heading(text)]
      : [...wrap(text).map((line): Line => ({ ...space(15), text: line })), space(8)],
  ),
];

/** A document on A4 pages. */
export function makePdf(text: DocumentText): Buffer {
  const pages: string[][] = [[]];
  let y = 780;
  for (const { text: words, font, size, gap, values } of layOut(text)) {
    if (y - gap < 55) {
      pages.push([]);
      y = 780;
    }
    pages.at(-1)?.push(`BT /${font} ${size} Tf 56 ${y} Td (${quote(words)}) Tj ET`);
    if (values) pages.at(-1)?.push(drawChart(values, y - 14));
    y -= gap;
  }

  const fonts = ['Helvetica', 'Helvetica-Bold', 'Courier'].map(
    (name) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`,
  );
  const kids = pages.map((_, index) => `${6 + index * 2} 0 R`);
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${kids.join(' ')}] /Count ${pages.length} >>`,
    ...fonts,
    ...pages.flatMap((lines, index) => {
      const bar = '0.06 0.14 0.24 rg 0 828 595 14 re f 0 g';
      const foot = `BT /F1 8 Tf 56 40 Td (Tavrin  |  Page ${index + 1} of ${pages.length}) Tj ET`;
      const content = [bar, ...lines, foot].join('\n');
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${7 + index * 2} 0 R /Resources << /Font << /F1 3 0 R /F2 4 0 R /F3 5 0 R >> >> >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];

  let file = '%PDF-1.4\n';
  const starts = objects.map((object, index) => {
    const start = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const end = file.length;
  const size = objects.length + 1;
  file += `xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}`;
  file += `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${end}\n%%EOF\n`;
  return Buffer.from(file, 'latin1');
}
