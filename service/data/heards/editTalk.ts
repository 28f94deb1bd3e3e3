import type { Price } from '../prices/createPrices';
import { type Talk, writePrice, writeTalk } from './talk';

/**
 * The ways in which reporters write what the form has no fields for: a figure struck out and
 * corrected, a footnote, a small table, a sign before a price that looks like a tag. They are sent as
 * they are typed, and readers of heards meet each of them every day.
 */
const edits: ((price: Price, talk: Talk, headline: string) => string)[] = [
  ({ unit }, talk, headline) => {
    const corrected = headline.replace(talk.price, `<s>${shift(talk, -1)}</s> ${talk.price}`);
    return `${corrected}: ${talk.source}. Corrects the price, in ${unit}.`;
  },
  ({ unit }, talk, headline) =>
    `${headline}<sup>1</sup>: ${talk.source}. <sup>1</sup> For 10<sup>4</sup> ${unit.split('/')[1]} or more.`,
  ({ unit }, talk) =>
    `<table><tr><th>Lot</th><th>Bid</th><th>Offer</th><th>Unit</th></tr><tr><td>1</td><td>${shift(talk, -1)}</td><td>${shift(talk, 1)}</td><td>${unit}</td></tr><tr><td>2</td><td>${shift(talk, -2)}</td><td>${shift(talk, 2)}</td><td>${unit}</td></tr></table>`,
  ({ name, unit }, talk) =>
    `${name} seen <${writePrice(talk.price, unit)}, offers at ${writePrice(shift(talk, 1), unit)}: ${talk.source}.`,
];

/** The price some steps away, in the same digits. */
function shift({ price }: Talk, steps: number) {
  const value = Number(price);
  return (value + steps * 0.01 * Math.abs(value)).toFixed(price.split('.')[1]?.length ?? 0);
}

/** The talk as a reporter has typed it; each number gets the next way. */
export function editTalk(price: Price, talk: Talk, number: number) {
  const { headline } = writeTalk(price, talk);
  return edits[Math.abs(number) % edits.length]?.(price, talk, headline) ?? headline;
}
