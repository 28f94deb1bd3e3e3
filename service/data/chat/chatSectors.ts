export type ChatSector = {
  /** The title of the sector's section in the disclaimer. */
  contentType: string;
  /** The name that the app sends; absent while the sector has no chat. */
  keySector?: string;
  /** The chat answers from the content of these sectors' markets. */
  markets: string[];
};

const plain = (name: string): ChatSector => ({
  contentType: name,
  keySector: name,
  markets: [name],
});

export const chatSectors: ChatSector[] = [
  { ...plain('Crude Oil'), contentType: 'Crude Oil Markets' },
  ...['Refined Products', 'LNG', 'European Gas', 'European Power'].map(plain),
  { contentType: 'Metals - Steel', keySector: 'Metals Steel', markets: ['Steel', 'Metals'] },
  ...['Agriculture', 'Shipping'].map(plain),
  { contentType: 'Chemicals', markets: ['Chemicals'] },
];
