export type DocumentText = {
  title: string;
  subtitle: string;
  paragraphs: string[];
  table: string[][];
};

const lineLength = 92;

/** The built-in fonts know the letters of western Europe only. */
const quote = (text: string) =>
  text
    .replace(/[\u2018\u2019]/g, "'")
    .replace(/[\u201c\u201d]/g, '"')
    .replace(/[^\x20-\x7e\xa0-\xff]/g, '?')
    .replace(/[\\()]/g, '\\$&');

function wrap(text: string): string[] {
  const lines: string[] = [];
  let line = '';
  for (const word of text.split(/\s+/)) {
    if (line && line.length + word.length >= lineLength) {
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
};

const layOut = ({ title, subtitle, paragraphs, table }: DocumentText): Line[] => [
  ...wrap(title).map((text): Line => ({ text, font: 'F2', size: 17, gap: 22 })),
  { text: subtitle, font: 'F1', size: 10, gap: 26 },
  ...paragraphs.flatMap((paragraph) => [
    ...wrap(paragraph).map((text): Line => ({ text, font: 'F1', size: 10.5, gap: 15 })),
    { text: '', font: 'F1' as const, size: 10.5, gap: 8 },
  ]),
  ...table.map((cells, index): Line => ({
    text: cells.map((cell, place) => (place ? cell.padStart(14) : cell.padEnd(48))).join(''),
    font: 'F3',
    size: 9,
    gap: index === 0 ? 16 : 13,
  })),
];

/** A document on A4 pages. */
export function makePdf(text: DocumentText): Buffer {
  const pages: string[][] = [[]];
  let y = 780;
  for (const { text: words, font, size, gap } of layOut(text)) {
    if (y < 70) {
      pages.push([]);
      y = 780;
    }
    pages.at(-1)?.push(`BT /${font} ${size} Tf 56 ${y} Td (${quote(words)}) Tj ET`);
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
