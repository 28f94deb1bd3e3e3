/**
 * Names as companies and plants really have them. Beside the plain ones, so that whoever opens the
 * app meets an apostrophe, a comma, "&", accents, brackets and a length of 70 letters wherever such
 * names are shown, sorted, searched, filtered by and saved.
 */
export const unusualNames = {
  trader: "O'Hara, Lund & Söhne (Trading)",
  refiner: 'Société Méditerranéenne de Raffinage et de Distribution des Carburants',
  refinery: "Val d'Orée, Site Nord (ex-Brénod & Fils)",
} as const;
