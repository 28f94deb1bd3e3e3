import { run } from '../news/pastedStories';

/**
 * What editors add to the rationales of some prices, by symbol. Traders read a price by these
 * texts, so they have what real ones have: a correction, a footnote, small tables, a sign before a
 * price, and a word processor's markup, which is longer than a preview.
 */
export const rationaleNotes: Record<string, string | undefined> = {
  // TTF day-ahead
  GEG137: run('Bids &lt;EUR30/MWh<sup>1</sup> were excluded. <sup>1</sup> From one buyer.'),
  // Copper cash
  MTL137:
    '<table><tr><th>Spread</th><th>Bid</th><th>Offer</th><th>Unit</th></tr><tr><td>Cash-3M</td><td><s>-12.50</s> -10.50</td><td>-9.75</td><td>$/mt</td></tr><tr><td>3M-15M</td><td>21.00</td><td>24.00</td><td>$/mt</td></tr></table>',
  // Jet CIF NWE cargo: its premium to gasoil, with merged cells
  PPE211:
    '<table><tr><td rowspan="2"><b>Premium, $/mt</b></td><td colspan="2"><b>10-15 days</b></td><td colspan="2"><b>15-25 days</b></td></tr><tr><td>Bid</td><td>Offer</td><td>Bid</td><td>Offer</td></tr><tr><td>Rotterdam<br>30,000 mt</td><td colspan="2">+36.50</td><td>+38.25</td><td>+40.00</td></tr><tr><td>Le Havre</td><td><s>+37.55</s> +35.75</td><td>+38.50</td><td></td><td>+41.25</td></tr></table>',
  // Murban
  PCA285:
    'The spread to Dubai was corrected from <s>$0.54</s> to $0.45/b<sup>2</sup>; parcels <500,000 b were left out.<br><sup>2</sup> 10<sup>6</sup> b or less.',
};
