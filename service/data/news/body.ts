/*
 * Turns a draft into the HTML of an article and its highlights. Text that is already written is
 * used as it stands; otherwise writeBody calls compose again and goes on with the writer and the
 * random generator that it returns. The lead thus agrees with the one made earlier for the list,
 * and the rest follows from the seed. Because all parts draw from that one generator, adding,
 * removing or moving a draw changes everything drawn after it. Price figures come from the archive
 * instead, up to the time of the draft.
 */
import type { Market } from '../markets/market';
import type { Writer } from '../phrases';
import type { Random } from '../random';
import type { ArticleText, Draft } from './article';
import { compose } from './compose';
import { kindsWithSymbols } from './plan';

/** Sentences that can close a paragraph in any market. */
const closers = [
  'Market participants said liquidity should {improve|stay thin} until {nextMonth}.',
  'The figures are preliminary and may be revised when final data are published next week.',
  '{benchmark} was assessed at {level} on {assessed}, {change} from the previous session.',
  'Further details are expected on {weekday}, when the parties meet again.',
  'Forward curves have moved little since, which suggests that most traders had expected the news.',
  'Similar episodes in the past three years lasted {four|six|nine} weeks on average.',
];

/** Sentences about what may come next. */
const outlooks = [
  'Most analysts asked see {goods} {little changed|firmer|softer} by the middle of {nextMonth}, although none ruled out another surprise.',
  'The next hard data are due on {weekday}. Until then, traders expect {benchmark} to stay between {floor} and {ceiling}.',
  'Buyers in {place} have covered about {55..85}% of their needs for {nextMonth}, brokers estimated, and can afford to wait.',
  'What happens next depends on {the weather|freight|policy} more than on demand, according to our own balance for {nextMonth}.',
];

/**
 * Two different ones are drawn for each article that is not short, so the list needs at least two.
 */
const subheads = [
  'Market reaction',
  'Outlook',
  'What the numbers say',
  'Trade flows',
  'Next steps',
  'Background',
];

/**
 * Inserts the text unchanged; the line of symbols relies on this to keep its emphasis markup.
 */
const paragraph = (text: string) => `<p>${text}</p>`;

const cell = (tag: 'th' | 'td', text: string) => `<${tag}>${text}</${tag}>`;
const row = (tag: 'th' | 'td', texts: string[]) =>
  `<tr>${texts.map((text) => cell(tag, text)).join('')}</tr>`;

/** The assessments of thirty days. */
const MONTH = 21;

function makePriceTable({ market: { benchmarks }, archive, time }: Draft) {
  // Takes the sign from the value and the digits from its size, so that rises show a plus: 12
  // becomes +12.00 with two decimals, and zero becomes +0.00.
  const signed = (value: number, decimals: number) =>
    `${value < 0 ? '-' : '+'}${Math.abs(value).toFixed(decimals)}`;
  const lines = benchmarks.map(({ symbol, name, decimals, unit }) => {
    const values = archive.listAssessments(symbol, time, MONTH).map(({ value }) => value);
    // Treats the list as running from oldest to newest. With 480 and then 492 at the end, the row
    // shows 492.00, +12.00 and +2.50%. If there is only one value, it serves as both, and the
    // change is zero.
    const [before = 0, level = before] = values.slice(-2);
    return row('td', [
      name,
      level.toFixed(decimals),
      signed(level - before, decimals),
      `${signed((100 * (level - before)) / before, 2)}%`,
      Math.min(...values).toFixed(decimals),
      Math.max(...values).toFixed(decimals),
      unit,
    ]);
  });
  // Must keep the order of the cells in the rows above.
  const head = row('th', ['Price', 'Value', 'Change', '%', '30-day low', '30-day high', 'Unit']);
  return `<table>${head}${lines.join('')}</table>`;
}

/** Figures in columns of equal width, as the wires have sent them for decades. */
function makeTabularPage({ market: { benchmarks }, archive, time }: Draft, random: Random) {
  const lines = benchmarks.flatMap(({ symbol, name, decimals, unit }) =>
    archive.listForwards(symbol, time, 3).map((value, index) => {
      // Drawn at random and not taken from the archive, unlike the value beside it.
      const volume = String(random.int(120, 9800));
      const columns = [`M+${index + 1}`, value.toFixed(decimals), volume, unit];
      return `${name.slice(0, 28).padEnd(30)}${columns.map((text) => text.padStart(10)).join('')}`;
    }),
  );
  // Uses the same widths as the lines, with blanks above the names; change both together or the
  // columns no longer line up.
  const head = `${''.padEnd(30)}${['Term', 'Value', 'Volume', 'Unit'].map((text) => text.padStart(10)).join('')}`;
  return [head, ...lines].join('\n');
}

const makePicture = (kind: string, { serviceLine }: Market, random: Random) => {
  // The bounds keep the random part at five hexadecimal digits, so an id looks like
  // chart-shp-3fa2c.
  const id = `${kind}-${serviceLine.toLowerCase()}-${random.int(0x10000, 0xfffff).toString(16)}`;
  return `<img id="${id}" class="img-responsive" alt="" />`;
};

/** Paragraphs with facts about the market, each once, some with a closing sentence. */
function makeFacts(write: Writer, random: Random, details: string[], count: number) {
  // A shuffled copy of all closers, from which pop takes each at most once. At most five facts are
  // requested and there are six closers, so the empty fallback serves only the type checker.
  const endings = random.sample(closers, closers.length);
  return random.sample(details, count).map((detail) => {
    const fact = write(detail);
    // The bare fact is kept beside the full text because the highlights quote it without its
    // closing sentence. Writing the pattern a second time could choose other words and numbers.
    return { fact, text: random.chance(0.4) ? `${fact} ${write(endings.pop() ?? '')}` : fact };
  });
}

export const symbolsOf = ({ benchmarks }: Market) => benchmarks.map(({ symbol }) => symbol);

/** Generates the whole text of an article, the same each time. */
export function writeBody(draft: Draft): ArticleText {
  const { market, contentType } = draft;
  // Edited markup takes precedence over plain paragraphs, and both return before compose is
  // called, so nothing is generated for them.
  if (draft.text) return draft.text;
  if (draft.paragraphs) {
    return { Body: draft.paragraphs.map(paragraph).join('\n'), HighlightedContent: '' };
  }
  // This repeats the draws for headline and lead, which leaves the generator just behind them. The
  // body must continue from there and not from a new generator.
  const { lead, write, random } = compose(draft);
  if (contentType === 'Tabular Page') {
    return { Body: makeTabularPage(draft, random), HighlightedContent: '' };
  }

  const isLong = ['Top News', 'Spotlight', 'Alt Analysis', 'Analytics'].includes(contentType);
  const isShort = [
    'Flash',
    'Heards',
    'Tenders',
    'Market Information Summary',
    'Assessment Summary',
    'Port Commentary',
    'SubscriptionNotice',
    'Promo',
  ].includes(contentType);
  // Short kinds get one fact, long ones ask for five and all others for three. The slices below
  // spread them out: two after the lead, two after the context, the remainder after the outlook.
  const facts = makeFacts(write, random, market.details, isShort ? 1 : isLong ? 5 : 3);
  const paragraphs = facts.map(({ text }) => paragraph(text));
  // Written before the draws for pictures and subheads. Moving the call would change those choices
  // for the same seed.
  const context = paragraph(
    write(
      'The {goods} market in {place} has been {calm|nervous|in a narrow range} since the start of {month}, with {benchmark} moving between {low} and {high} over the past twelve weeks.',
    ),
  );

  const parts = [paragraph(lead), ...paragraphs.slice(0, 2)];
  if (!isShort) {
    if (random.chance(isLong ? 0.9 : 0.35)) parts.push(makePicture('chart', market, random));
    const [first, second] = random.sample(subheads, 2);
    parts.push(`<h3>${first}</h3>`, context);
    // Market commentary gets the table as often as long articles do, three times in four. The
    // table itself draws nothing, so its presence does not alter what follows.
    if (random.chance(isLong || contentType === 'Market Commentary' ? 0.75 : 0.25)) {
      parts.push(makePriceTable(draft));
    }
    parts.push(...paragraphs.slice(2, 4));
    if (isLong) {
      parts.push(`<h3>${second}</h3>`, paragraph(write(random.pick(outlooks))));
      parts.push(...paragraphs.slice(4));
      parts.push(makePicture(random.pick(market.scenes), market, random));
    }
  }

  if (kindsWithSymbols.includes(contentType)) {
    parts.push(paragraph(`<em>Symbols: ${symbolsOf(market).join(', ')}</em>`));
  }

  // Shortens a fact to its main statement: Stocks rose 3%, according to brokers becomes Stocks
  // rose 3%. The full stop counts only with a space after it, so a figure like 6.8 is not cut in
  // two.
  const highlights = facts
    .slice(0, 3)
    .map(({ fact }) => `<li>${fact.split(/, (?=according|although|tracking|which)|\. /)[0]}</li>`);
  // Escapes bare ampersands, for example in names, but leaves those that already begin a named
  // entity, which would otherwise be escaped twice.
  return {
    Body: parts.join('\n').replace(/&(?!\w+;)/g, '&amp;'),
    HighlightedContent:
      isLong || contentType === 'Briefing' ? `<ul>${highlights.join('')}</ul>` : '',
  };
}
