type Grade = [sign: string, name: string, gravity: number, sulfur: number];

// prettier-ignore
const groups: Record<string, Grade[]> = {
  'Light and sweet': [['Wm', 'WTI Midland', 42, 0.2], ['Ek', 'Ekofisk', 39, 0.2], ['Az', 'Azeri Light', 36, 0.2], ['Bo', 'Bonny Light', 35, 0.2]],
  'Light and sour': [['Cp', 'CPC Blend', 46, 0.6], ['Mu', 'Murban', 40, 0.8], ['Fo', 'Forties', 39, 0.7]],
  'Medium and sweet': [['Ca', 'Cabinda', 32, 0.1], ['Fc', 'Forcados', 31, 0.2]],
  'Medium and sour': [['Uz', 'Upper Zakum', 34, 1.8], ['Om', 'Oman', 33, 1.4], ['Du', 'Dubai', 30, 2.1], ['Bm', 'Basrah Medium', 28, 3]],
};

const tile =
  'display:inline-block;width:104px;margin:8px 8px 0 0;padding:8px;box-sizing:border-box;border:1px solid;border-radius:6px;font-size:12px;line-height:1.4';

const writeGrade = ([sign, name, gravity, sulfur]: Grade) =>
  `<span style="${tile}"><b style="font-size:24px">${sign}</b><br>${name}<br>${gravity}° · ${sulfur.toFixed(1)} %</span>`;

/** The periodic table of oil: a paragraph of tiles for each kind of crude. */
export const gradeParagraphs = Object.entries(groups).map(
  ([kind, grades]) => `<b>${kind}</b><br>${grades.map(writeGrade).join('')}`,
);
