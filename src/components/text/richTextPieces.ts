/** A piece of a text: plain, or the link or action that its token stands for. */
export type RichTextPiece =
  | { type: 'text'; text: string }
  | { type: 'reportSupportError' | 'mailToSupport' }
  | { type: 'supportNumbers'; text: string }
  | { type: 'mailto'; address: string }
  | { type: 'inlineAction'; id: string; text: string };

const readers: [name: string, read: (rest: string) => RichTextPiece][] = [
  ['reportSupportError', () => ({ type: 'reportSupportError' })],
  [
    'inlineAction:',
    (rest) => {
      const [id = '', text = ''] = rest.split(':');
      return { type: 'inlineAction', id, text };
    },
  ],
  ['mailto:', (address) => ({ type: 'mailto', address })],
  ['mailToSupport', () => ({ type: 'mailToSupport' })],
  ['supportNumbers', (text) => ({ type: 'supportNumbers', text })],
];

/** A token or a number between its markers. All other brackets belong to the text, such as to a name. */
const marked = new RegExp(
  `<[{<]((?:${readers.map(([name]) => name).join('|')}).*?|\\d+)[}>]>`,
  's',
);

/** Takes a text apart at what is marked. A piece that begins with the name of a token is a token. */
export const splitRichText = (text: string): RichTextPiece[] =>
  text
    .split(marked)
    .filter((piece) => piece !== '')
    .map((piece) => {
      const reader = readers.find(([name]) => piece.startsWith(name));
      return reader ? reader[1](piece.slice(reader[0].length)) : { type: 'text', text: piece };
    });
