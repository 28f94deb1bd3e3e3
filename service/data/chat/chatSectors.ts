export type ChatSector = {
  /** The title of its section in the disclaimer. */
  contentType: string;
  /** As the app asks for it; absent where there is no chat yet. */
  keySector?: string;
  /** The sectors of the markets from whose content it answers. */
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
