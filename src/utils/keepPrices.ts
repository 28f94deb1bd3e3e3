const elements =
  'a abbr acronym address area article aside audio b base bdi bdo big blockquote body br button ' +
  'canvas caption center cite code col colgroup data dd del details dfn dialog dir div dl dt em ' +
  'embed fieldset figcaption figure font footer form frame frameset h[1-6] head header hgroup hr ' +
  'html i iframe image img input ins kbd label legend li link main map mark menu meta nav nobr ' +
  'noscript object ol option p param picture pre q s samp script section select small source span ' +
  'strike strong style sub summary sup svg table tbody td template textarea tfoot th thead time ' +
  'title tr track tt u ul var video wbr';

/** How the name of an attribute begins. Frameworks mark theirs: "_ngcontent", "@open". */
const attribute = '[_:@#]?[a-z]';

/**
 * A "<" that begins no tag. A tag is one of HTML, also if the text ends within it, or another word
 * that is closed properly.
 */
const sign = new RegExp(
  `<(?!${[
    `/?(?:${elements.replaceAll(' ', '|')})(?:\\s*(?:/|>|$)|\\s+${attribute})`,
    String.raw`/?[a-z][\w:.-]*(?:\s+${attribute}[\w:.-]*\s*=\s*(?:"[^"]*"|'[^']*'|[^\s"'=<>]+))*\s*/?>`,
    String.raw`!(?:--|\[|doctype)`,
    String.raw`\?[a-z]`,
  ].join('|')})`,
  'gi',
);

/** Prices are no tags: "Bids <$80, <EUR5 and <EUR 75/MWh as offers hold >$85". */
export const keepPrices = (html: string): string => html.replace(sign, '&lt;');
