import { type PageNeeds, writePolicy } from './pagePolicy';

function addToHead(html: string, markup: string): string {
  const start = /^\s*(<!doctype[^>]*>\s*)?(<html[^>]*>\s*)?(<head(\s[^>]*)?>)?/i.exec(html);
  const position = start?.[0].length ?? 0;
  return html.slice(0, position) + markup + html.slice(position);
}

const SCRIPT_END = '</script>';

/** Inside a text of the script, markup could end its element or keep it from ending. */
const toElement = (script: string, attributes = '') =>
  `<script${attributes}>${script.replace(/<(?=!--|\/?script)/gi, '\\u003c')}${SCRIPT_END}`;

/** The page with a script that runs before all others. */
export const addScript = (html: string, script: string): string =>
  addToHead(html, toElement(script));

type Guard = { nonce: string; needs: PageNeeds; script: string };

/**
 * Adds a content security policy too: only the page's own scripts run, and nothing else is loaded.
 */
export function guardPage(html: string, { nonce, needs, script }: Guard): string {
  const mark = ` nonce="${nonce}"`;
  const marked = html
    .split(SCRIPT_END)
    .map((part) => part.replace('<script', `<script${mark}`))
    .join(SCRIPT_END);
  const policy = `<meta http-equiv="Content-Security-Policy" content="${writePolicy(nonce, needs)}">`;
  return addToHead(marked, policy + toElement(script, mark));
}
