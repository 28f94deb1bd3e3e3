import type { Story } from '../markets/market';
import type { ArticleText } from './article';

/** An article whose text came into the newsroom with the markup of another program. */
export type PastedStory = Pick<Story, 'commodities' | 'geographies' | 'topic' | 'headline'> & {
  /** Made from its headline if it is not given. */
  id?: string;
  /** How often it was corrected while the market moved. */
  edition?: number;
  contentType: string;
  sector: string;
  /** Age in hours. */
  age: number;
  /** The summary, by which it can be searched. */
  lead: string;
  /** The summary as it is sent, if its markup came along. */
  summary?: string;
  /** The name as it is sent. */
  author?: string;
  /** Why it was corrected, as it is sent. */
  correction?: string;
  text: ArticleText;
};

/** A run of text as a word processor leaves it: with a font, a size and colours of its own. */
export const run = (text: string) =>
  `<span lang="EN-GB" style="font-size:11.0pt;font-family:&quot;Arial&quot;,sans-serif;color:black;background:white">${text}</span>`;

/** A paragraph of a word processor. Its markup is longer than most summaries. */
export const typed = (text: string) =>
  `<p class="BodyText" style="margin-top:0cm;margin-right:0cm;margin-bottom:8.0pt;line-height:107%;color:black">${run(text)}<o:p></o:p></p>`;

/**
 * The texts that no pattern writes, as editors paste them: each stands for a kind of markup that
 * readers meet every day. They are untidy on purpose, so leave them as they are. Their places in
 * the lists are a little down, and their desks are not those of the saved articles.
 */
export const pastedStories: PastedStory[] = [
  // From a word processor: black text on white, a heading row that is white on navy, merged first
  // cells, a figure struck out and corrected, footnotes. Its author's name has an entity, and the
  // reason of its correction has markup.
  {
    contentType: 'Top News',
    sector: 'Metals',
    age: 15.5,
    commodities: ['Copper', 'Aluminum'],
    geographies: ['Europe', 'China'],
    topic: 'Supply',
    headline: 'Copper stocks in Europe & Asia corrected to 81,200 mt, lowest in two years',
    lead: 'Copper in registered warehouses fell to 81,200 mt, not 80,100 mt as first reported, the lowest in two years.',
    summary: typed(
      'Copper in registered warehouses fell to <s>80,100</s> 81,200 mt<sup>1</sup>, the lowest in two years.',
    ),
    author: 'Siobhan O&apos;Neil',
    correction:
      'Corrects stocks in the headline and first paragraph to <b>81,200 mt</b>, not <s>80,100 mt</s>; adds Asia &amp; a footnote',
    text: {
      Body: `<div style="color:windowtext;background-color:#ffffff">
${typed('Copper in registered warehouses fell to <s>80,100</s> 81,200 mt<sup>1</sup> on Thursday, the lowest in two years, while aluminum rose for a third week.')}
${typed('<b><span style="color:#1f3864">Premiums</span></b> in Rotterdam were heard at <del>$180</del> <ins>$195</ins>/mt<sup>2</sup>, and Shanghai buyers bid &lt;$70/mt.')}
<table border="1" cellspacing="0" cellpadding="0" width="623" style="width:467.5pt;border-collapse:collapse">
<tr style="background:#1f3864"><td width="120" bgcolor="#1f3864"><b><span style="color:white">Region</span></b></td><td width="120" bgcolor="#1f3864"><b><span style="color:white">Metal</span></b></td><td bgcolor="#1f3864"><b><span style="color:white">Stocks (mt)</span></b></td><td bgcolor="#1f3864"><b><span style="color:white">Week (Mt)</span></b></td><td bgcolor="#1f3864"><b><span style="color:white">Premium ($/mt)</span></b></td></tr>
<tr><td rowspan="2" valign="top">${run('Europe')}</td><td>${run('Copper')}</td><td align="right">${run('33,900')}</td><td align="right">${run('-0.0021')}</td><td align="right">${run('<s>180</s> 195')}</td></tr>
<tr><td>${run('Aluminum')}</td><td align="right">${run('212,400')}</td><td align="right">${run('+0.0046')}</td><td align="right">${run('310')}</td></tr>
<tr><td rowspan="2" valign="top">${run('Asia')}</td><td>${run('Copper')}</td><td align="right">${run('47,300')}</td><td align="right">${run('-0.0034')}</td><td align="right">${run('68')}</td></tr>
<tr><td>${run('Aluminum')}</td><td align="right">${run('298,700')}</td><td align="right">${run('+0.0012')}</td><td align="right">${run('172')}</td></tr>
<tr><td colspan="2">${run('<b>All metal</b>')}</td><td align="right">${run('592,300')}</td><td align="right">${run('+0.0003')}</td><td align="right">${run('&nbsp;')}</td></tr>
</table>
<p class="BodyText"><o:p>&nbsp;</o:p></p>
<p class="FootnoteText" style="font-size:10.0pt;color:black"><sup>1</sup> Without metal that is booked to leave. <sup>2</sup> Duty unpaid, in warehouse.</p>
</div>`,
      HighlightedContent: `<ul type="disc"><li class="BodyText" style="color:black">${run('Copper stocks <s>80,100</s> 81,200 mt<sup>1</sup>')}</li><li class="BodyText" style="color:black">${run('Premium &lt;$70/mt in Shanghai, $195/mt in Rotterdam')}</li></ul>`,
    },
  },
  // From a newsletter tool: blocks of a fixed width, lines that never wrap, digits raised and
  // lowered by tags, an arrow within a sentence, a film, a drawing, a picture by http with a
  // caption, a preformatted table, and one inside another, with merged headings.
  {
    contentType: 'Top News',
    sector: 'European Power',
    age: 17,
    commodities: ['Electricity', 'Carbon'],
    geographies: ['Germany', 'France'],
    topic: 'Policy',
    headline: 'Germany’s power plants emit 9% less CO₂ as wind sets a record',
    lead: 'German power plants emitted 158 × 10⁶ mt of CO₂ last year, 9% less than the year before.',
    summary:
      '<div style="width:600px;color:#333333">German power plants emitted 158 × 10<sup>6</sup> mt of CO<sub>2</sub> last year, 9% less than the year before.</div>',
    text: {
      Body: `<div class="wrapper" style="width:640px;min-width:640px;background-color:#f4f4f4;color:#000000">
<p style="font-family:Helvetica;font-size:14px;color:#202020">German power plants emitted 158 × 10<sup>6</sup> mt of CO<sub>2</sub> last year, 9% less than the year before, as wind farms made 151 × 10<sup>6</sup> MWh.</p>
<p style="white-space:nowrap;color:#202020">Gas plants ran for fewer hours than in any year before, and coal plants in the south were called on eleven days only. Carbon <img alt="up" width="12" src="data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='24' height='24'%3E%3Cpath d='M12 2l11 20H1z' fill='%230e7c86'/%3E%3C/svg%3E"> rose all the same.</p>
<p style="color:#202020">Watch the briefing:</p><iframe src="//films.tavrin.example/briefings/power?autoplay=1" title="Power in four minutes" width="560" height="315"></iframe>
<figure><img id="grid-epd-7c86e" alt="Power lines" src="http://pictures.tavrin.example/lines.jpg"><figcaption>The lines to the south, which were full on 94 days</figcaption></figure>
<figure style="margin:0 40px;width:600px"><svg width="900" height="120" viewBox="0 0 900 120" role="img" aria-label="Emissions by year"><rect x="0" y="10" width="860" height="40" fill="#8c97a6"/><rect x="0" y="65" width="782" height="40" fill="#0e7c86"/><text x="12" y="36" fill="#ffffff">Before: 174</text><text x="12" y="91" fill="#ffffff">Last year: 158</text></svg><figcaption style="color:#606060">CO<sub>2</sub> from power plants, 10<sup>6</sup> mt a year</figcaption></figure>
<font color="#000000"><b>Hourly prices at noon</b>, EUR/MWh:</font>
<pre style="font-family:Courier;color:#000000">Area            Mon      Tue      Wed      Thu      Fri      Sat      Sun     Week    Month
Germany       41.20    38.75    12.10    -3.40     0.00    -8.15   -14.90     9.37    28.40
France        36.05    35.90    18.45     6.20     4.10     0.00    -2.35    14.05    26.15
Netherlands   43.60    40.15    15.80    -1.05     1.25    -6.70   -11.40    11.66    30.75</pre>
<table width="640" cellpadding="0" style="width:640px"><tr><td width="640" style="white-space:nowrap">
<table width="600" cellpadding="6" bgcolor="#ffffff"><tr><th rowspan="2">Delivery</th><th colspan="2">Germany</th><th colspan="2">France</th><th colspan="2">Netherlands</th></tr>
<tr><th>Range</th><th>Change</th><th>Range</th><th>Change</th><th>Range</th><th>Change</th></tr>
<tr><td colspan="7"><b>Baseload, EUR/MWh</b></td></tr>
<tr><td>Next quarter</td><td>61.20-62.05</td><td>+0.35</td><td>48.10-49.00</td><td>-1.25</td><td>63.40-64.10</td><td>+0.15</td></tr>
<tr><td>Next year</td><td>74.85-75.30</td><td>-0.40</td><td>62.75-63.60</td><td>-0.85</td><td>76.10-76.90</td><td>-0.20</td></tr>
<tr><td colspan="7"><b>Peak, EUR/MWh</b></td></tr>
<tr><td>Next quarter</td><td>52.60-53.45</td><td>-0.90</td><td>44.35-45.20</td><td>-1.60</td><td>55.05-55.80</td><td>-0.70</td></tr>
<tr><td>Next year</td><td>81.15-82.00</td><td>+0.25</td><td>70.90-71.85</td><td>+0.10</td><td>83.30-84.05</td><td>+0.45</td></tr></table>
</td></tr></table>
<table width="600" cellpadding="6" bgcolor="#ffffff"><tr><td style="min-width:600px;color:#606060">You receive this note because you follow European power &amp; gas.</td></tr></table>
</div>`,
      HighlightedContent:
        '<table><tr><th>Year</th><th>10<sup>6</sup> mt CO<sub>2</sub></th></tr><tr><td>Before</td><td>174</td></tr><tr><td>Last year</td><td>158</td></tr></table><ul><li>Gas plants ran &lt;2,100 hours</li></ul>',
    },
  },
  // Typed in haste: signs before prices that look like tags, also in the headline.
  {
    contentType: 'News',
    sector: 'European Power',
    age: 1.7,
    commodities: ['Electricity', 'Natural Gas'],
    geographies: ['Netherlands'],
    topic: 'Demand',
    headline: 'Dutch evening power seen <EUR90/MWh; bids <EUR85, offers >EUR95',
    lead: 'Dutch evening power was seen <EUR90/MWh, with bids <EUR85 and offers at EUR95.50.',
    author: 'Zoë D&#39;Angelo-Núñez',
    text: {
      Body: `<p>Dutch evening power was seen <EUR90/MWh, with bids <EUR85 and offers at EUR95.50<sup>1</sup>.</p>
<p>Gas plants need TTF <EUR30/MWh to run at that price, brokers said; a trade at <s>EUR29.80</s> EUR28.90 was reported late.</p>
<p>Spark spreads: >EUR12 in the evening & <EUR0 at noon.</p>
<p><small><sup>1</sup> For 25 MW; smaller parcels were offered >EUR97.</small></p>`,
      HighlightedContent: '',
    },
  },
  // A commentary whose summary has a small table, as it comes where the first block is taken.
  {
    contentType: 'Market Commentary',
    sector: 'Metals',
    age: 2.4,
    commodities: ['Copper'],
    geographies: ['China'],
    topic: 'Smelting',
    headline: 'Copper concentrate: charges stay <$10/mt as smelters wait',
    lead: 'Treatment charges stayed <$10/mt. Spot: $7.50/mt, $0.50 lower.',
    summary:
      '<table><tr><th>Charge</th><th>$/mt</th><th>Change</th></tr><tr><td>Spot</td><td><s>8.00</s> 7.50</td><td>-0.50</td></tr><tr><td>Yearly</td><td>21.25</td><td>0.00</td></tr></table>',
    author: 'Siobhan O&apos;Neil',
    text: {
      Body: `<table><tr><th>Charge</th><th>$/mt</th><th>Change</th></tr><tr><td>Spot</td><td><s>8.00</s> 7.50</td><td>-0.50</td></tr><tr><td>Yearly</td><td>21.25</td><td>0.00</td></tr></table>
<p>Treatment charges stayed <$10/mt as smelters in China waited for the yearly talks.<sup>1</sup></p>
<p><sup>1</sup> For clean concentrate, 10<sup>4</sup> mt or more.</p>`,
      HighlightedContent: '',
    },
  },
  // Key points that are the summary: a correction, a footnote, a small table, a sign before a price.
  {
    contentType: 'Briefing',
    sector: 'Metals',
    age: 10.2,
    commodities: ['Copper', 'Zinc'],
    geographies: ['Global'],
    topic: 'Inventories',
    headline: 'Base metals at noon: five figures to know',
    lead: 'Copper premiums, zinc charges and stocks in five figures.',
    text: {
      Body: `<p>Five figures from the morning, two of them corrected since our first edition.</p>
<ul><li>Copper premium, Rotterdam: <s>$180</s> $195/mt</li><li>Zinc charges: <$40/mt<sup>1</sup></li></ul>
<p><sup>1</sup> Spot, delivered to China.</p>`,
      HighlightedContent:
        '<ul><li>Copper premium <s>$180</s> $195/mt</li><li>Zinc charges <$40/mt<sup>1</sup></li><li>Stocks 5.9 × 10<sup>5</sup> mt</li></ul><table><tr><td>Copper</td><td>81,200</td><td>mt</td></tr><tr><td>Zinc</td><td>104,650</td><td>mt</td></tr></table>',
    },
  },
  // A note to subscribers, which corrects a price: both figures, and both names of a page.
  {
    contentType: 'SubscriptionNotice',
    sector: 'Crude Oil',
    age: 660,
    commodities: ['Crude Oil'],
    geographies: ['Europe'],
    topic: 'Differentials',
    headline: 'Subscriber note: a differential corrected from $0.10 to -$0.10/b',
    lead: 'A differential in the North Sea was corrected from $0.10/b to -$0.10/b.',
    summary: typed('A differential<sup>1</sup> was corrected: <s>$0.10/b</s> -$0.10/b.'),
    text: {
      Body: `${typed('A differential<sup>1</sup> in the North Sea was corrected: <s>$0.10/b</s> -$0.10/b.')}
<table><tr><th>Page</th><th>Was</th><th>Is</th></tr><tr><td>PGA0003</td><td><s>0.10</s></td><td>-0.10</td></tr><tr><td>PGA0005</td><td><s>0.10</s></td><td>-0.10</td></tr></table>
<p><sup>1</sup> To the strip of the same days. Averages <$0.01/b apart were left.</p>`,
      HighlightedContent: '',
    },
  },
];
