/** The newsroom: who writes from where. All of them are invented. */
export const reporters = [
  { name: 'Eleanor Whitcombe', place: 'London' },
  { name: 'Tomasz Rybak', place: 'London' },
  { name: 'Mei-Ling Goh', place: 'Singapore' },
  { name: 'Arjun Venkataraman', place: 'Singapore' },
  { name: 'Dana Kowalczyk', place: 'Houston' },
  { name: 'Luis Armendariz', place: 'Houston' },
  { name: 'Beatriz Fontoura', place: 'Sao Paulo' },
  { name: 'Henrik Solbakken', place: 'Oslo' },
  { name: 'Yuna Hwangbo', place: 'Seoul' },
  { name: 'Claire Delorme', place: 'Paris' },
  { name: 'Omar Al-Rashdan', place: 'Dubai' },
  { name: 'Katja Ahrensfeld', place: 'Dusseldorf' },
] as const;

export type Reporter = (typeof reporters)[number];

export const addressOf = ({ name }: Reporter) =>
  `${name.toLowerCase().replace(/[^a-z]+/g, '.')}@newsroom.example.com`;
