/** Content types that every desk writes in much the same way. */
export type Format = {
  headline: string;
  lead: string;
  /** The kind of picture of an infographic, by which infographics can be filtered. */
  picture?: Picture;
  /** The key sectors that have it; all if absent. */
  sectors?: string[];
};

export type Picture =
  | 'Trade Routes'
  | 'Price History'
  | 'Market Shares'
  | 'Stock Levels'
  | 'Outage Calendar'
  | 'Capacity Plans'
  | 'Weather Maps';

const withPlants = [
  'Crude Oil',
  'Refined Products',
  'LNG',
  'Steel',
  'European Power',
  'Chemicals',
  'Biofuels',
];

const rationale: Format[] = [
  {
    headline: '{benchmark}: assessment rationale, {assessed}',
    lead: '{benchmark} was assessed at {level} on {assessed}, {change} on the day, in line with the most competitive bid and the trades reported in the assessment window.',
  },
  {
    headline: 'How {benchmark} was assessed on {assessed}',
    lead: 'In the absence of {bids|offers|trades}, {benchmark} was assessed at {level} by its spread to the nearest traded grade, which was judged unchanged.',
  },
  {
    headline: '{benchmark} bids and offers: summary and rationale, {assessed}',
    lead: 'The assessment of {benchmark} at {level} took into account {3..17} bids, {4..21} offers and {1..6} trades that met the published standards.',
  },
];

const notice: Format[] = [
  {
    headline: 'Subscriber note: {benchmark} assessment corrected for {assessed}',
    lead: 'The assessment of {benchmark} for {assessed} has been corrected to {level}. Our database and all related averages have been updated.',
  },
  {
    headline: 'Proposal to change the loading dates behind {benchmark}',
    lead: 'We propose to move the assessed loading period of {benchmark} by {five|seven|ten} days from {nextMonth} and ask for comments within four weeks.',
  },
  {
    headline: 'Holiday schedule: {goods} assessments around the {nextMonth} break',
    lead: 'No {goods} assessments will be published on the public holidays of {nextMonth}. Assessment windows on the days before close early.',
  },
  {
    headline: 'Decision: new daily price for {goods} to launch in {nextMonth}',
    lead: 'After a consultation with market participants we will publish a further daily {goods} assessment from the first working day of {nextMonth}.',
  },
  {
    headline: 'Methodology review of {benchmark} completed',
    lead: 'The yearly review of the {benchmark} methodology is complete. No changes of substance were made; wording on minimum volumes is now clearer.',
  },
];

const tender: Format[] = [
  {
    headline: 'TENDER: {company} offers {n:2..8} parcels for {nextMonth} lifting',
    lead: '{company} has invited offers for {n} parcels on FOB terms. The tender closes at 16:00 local time on {weekday} and stays valid for two days.',
  },
  {
    headline: 'TENDER: {company} seeks {goods}, delivery {first|second} half {nextMonth}',
    lead: 'Suppliers may submit prices as a premium or discount to {benchmark} until {weekday} noon.',
  },
  {
    headline:
      'TENDER RESULT: {company} awards {nextMonth} volumes at {premium|discount} to {benchmark}',
    lead: '{Two|Three|Four} companies took part, market participants said. The price was put at {0.20..3.40} {over|under} the benchmark.',
  },
];

const heard: Format[] = [
  {
    headline:
      'HEARD: {benchmark} bid at {0.10..1.90} {over|under} the last assessment, {nextMonth} loading',
    lead: 'A trader reported the bid on {day}. No seller had answered it by the close.',
  },
  {
    headline:
      'HEARD: {company} offers {goods} for {nextMonth} at {premium|discount} to {benchmark}',
    lead: 'The offer was seen by {two|three} brokers on {day} and could not be confirmed with the seller.',
  },
  {
    headline:
      'HEARD: {goods} traded at {benchmark} {plus|minus} {0.10..2.40}, {nextMonth} delivery',
    lead: '{company} was named as the buyer. The deal was done on {day}, a source close to it said.',
  },
];

const orders: Format[] = [
  {
    headline: 'BIDS, OFFERS, TRADES: {benchmark}, {assessed}',
    lead: '{3..17} bids, {4..21} offers and {2..6} trades were reported by the close. {benchmark} was assessed at {level}, {change} on the day.',
  },
  {
    headline:
      '{benchmark} bid {0.10..0.90} under and offered {0.10..0.90} over its last assessment',
    lead: '{company} showed the best bid at the close on {assessed}. Nobody sold to it.',
  },
  {
    headline: '{^goods}: {n:2..6} trades for {nextMonth} reported at the close on {assessed}',
    lead: '{company} bought {a third|half|most} of the volume. The prices were in line with {benchmark} at {level}.',
  },
];

const port: Format[] = [
  {
    headline:
      '{harbour}: {n:11..58} ships waiting, berths {open|closed} after {fog|swell|maintenance}',
    lead: 'Waiting time for tankers at {harbour} is {1..6} days. Tugs and pilots work {normally|at reduced hours}, the agent reported on {day}.',
  },
  {
    headline: 'Port update {harbour}: bunker barges delayed by up to {n:8..36} hours',
    lead: 'Suppliers in {harbour} report a delay of up to {n} hours on {day}. Deliveries at the outer anchorage need calm seas.',
  },
  {
    headline: '{harbour} port notes: draft limit {back to normal|cut by {0.2..1.1} m}',
    lead: 'Masters should check the latest notice before arrival. {harbour} handled {18..96} calls in the past seven days.',
  },
];

const briefing: Format[] = [
  {
    headline: '{^goods}, the week ahead: {three|four|five} things to watch',
    lead: 'Policy dates, maintenance and a few large cargoes: what could move {goods} between now and next {weekday}.',
  },
  {
    headline: 'Morning briefing: {goods} {steady|firmer|softer} as {place} returns to the market',
    lead: 'What happened overnight, what it did to {benchmark}, and what is due today.',
  },
  {
    headline: '{region} {goods} briefing for {date}',
    lead: 'Supply, demand and prices on one page, with the numbers that changed since yesterday.',
  },
  {
    headline: 'What we told clients about {goods} this week',
    lead: 'The {five|six|seven} questions we heard most often, and our answers to them.',
  },
];

const recurring: Format[] = [
  {
    headline: '{^goods} balance: {region} {short|long} through {nextMonth}',
    lead: 'Our monthly balance shows a {surplus|deficit} that {grows|shrinks} until the end of next quarter, {smaller|larger} than in the last edition.',
  },
  {
    headline: 'Price outlook: {benchmark} seen between {floor} and {ceiling}',
    lead: 'We keep the mid-point of our six-month range and name the {two|three} events that would push {benchmark} out of it.',
  },
  {
    headline: '{region} {goods} demand tracker, {month} edition',
    lead: 'Demand {rose|fell} by {0.4..3.9}% from a year ago, measured from customs, grid and freight data.',
  },
  {
    headline: 'Trade flow monitor: {goods} into {place} at {n:6|9|14|18}-month {high|low}',
    lead: 'Arrivals, routes and the gap to last year, from the position data of {2100..6400} voyages.',
  },
];

const insight: Format[] = [
  {
    headline: 'Ten charts: what {month} changed for {goods}',
    lead: 'From freight to forward curves, the pictures that explain a month in {goods}.',
  },
  {
    headline: 'Is {place} paying too much for {goods}?',
    lead: 'Measured against its neighbours, {place} pays {3..14}% more. A look at freight, taxes and habit.',
  },
  {
    headline: 'Behind the number: how {benchmark} got its premium',
    lead: 'A premium of {2..9}% needs a reason. We found four, and two of them will not last.',
  },
  {
    headline: 'What a warmer {nextMonth} would do to {goods}',
    lead: 'Two degrees above normal sound harmless. In this market they move {1..4}% of monthly demand.',
  },
  {
    headline: '{^place} and the price of patience: lessons from a slow year in {goods}',
    lead: 'Those who bought late paid less in {seven|eight|nine} months out of twelve. It may not work again.',
  },
  {
    headline: 'Contrarian view: {goods} is {tighter|looser} than the screen says',
    lead: 'Stocks that cannot move are not stocks. Taking them out leaves {5..17}% less in {place} than headlines suggest.',
  },
  {
    headline: 'Winners and losers of the new {goods} trade map',
    lead: 'Longer routes, new buyers, old ships: who gained and who paid since {place} changed suppliers.',
  },
];

const blog: Format[] = [
  {
    headline: 'From the desk: a quiet {weekday} that was not quiet at all',
    lead: 'Our {goods} editors on the phone call that changed an afternoon, and on what a price really is.',
  },
  {
    headline: 'Reader question: why does {benchmark} move before the news does?',
    lead: 'Because somebody always sees the ship first. A short walk through a day of price discovery.',
  },
  {
    headline: 'Postcard from {harbour}',
    lead: 'Our reporter counted cranes, drank bad coffee and learned why berth four is always free.',
  },
];

const podcast: Format[] = [
  {
    headline: 'Podcast: how a price is made',
    lead: 'Our editors explain what becomes of the bids, offers and trades at the close of a market.',
    sectors: ['Crude Oil'],
  },
];

const video: Format[] = [
  {
    headline: 'Video: from the well to the refinery',
    lead: 'Three places where the price of oil is made.',
    sectors: ['Crude Oil'],
  },
];

const webinar: Format[] = [
  {
    headline: '{^goods} outlook {year}: live discussion with our analysts',
    lead: 'Join us on {weekday} at 14:00 London time. We present the new forecast and take questions for half an hour.',
  },
  {
    headline: '{region} {goods} forum, {nextMonth}',
    lead: 'A half-day meeting for buyers and sellers, with a panel on contracts and one on logistics. Places are limited.',
  },
  {
    headline: 'Methodology training: how we assess {benchmark}',
    lead: 'A one-hour online session for new subscribers, with examples from recent assessment windows.',
  },
  {
    headline: 'Briefing call: what the latest {goods} policy means for {place}',
    lead: 'Thirty minutes with the editors who follow the file, and a recording for those who cannot join.',
  },
];

const promo: Format[] = [
  {
    headline: 'New: hourly {goods} data for {place}',
    lead: 'See how the service works and ask for a trial through your account manager.',
  },
];

const infographic: Format[] = [
  {
    headline: '{^goods} flows into {place}, {month}',
    lead: 'The largest routes and their volumes.',
    picture: 'Trade Routes',
  },
  {
    headline: '{benchmark}: two years in one picture',
    lead: 'Price, range and the days that moved it.',
    picture: 'Price History',
  },
  {
    headline: 'Who supplies {place} with {goods}',
    lead: 'Shares of the main suppliers.',
    picture: 'Market Shares',
  },
  {
    headline: '{region} {goods} stocks against the five-year range',
    lead: 'Weekly data, with the range of the past five years.',
    picture: 'Stock Levels',
  },
  {
    headline: 'Maintenance calendar: {goods}, next {three|six} months',
    lead: 'Planned outages by site.',
    picture: 'Outage Calendar',
    sectors: withPlants,
  },
  {
    headline: '{^goods} capacity to {2030|2032|2035}: plans and progress',
    lead: 'New capacity by year of start.',
    picture: 'Capacity Plans',
    sectors: withPlants,
  },
  {
    headline: '{benchmark}/{benchmark2} spread',
    lead: 'How far the two prices stand apart.',
    picture: 'Price History',
    sectors: ['Crude Oil', 'LNG'],
  },
  {
    headline: 'Top {five|seven} {goods} exporters, {month}',
    lead: 'Compared with a year ago.',
    picture: 'Market Shares',
  },
  {
    headline: '{region} temperatures in {nextMonth} and what they mean for {goods}',
    lead: 'Blue is colder than normal, red is warmer.',
    picture: 'Weather Maps',
  },
];

const table: Format[] = [
  { headline: '{^goods} settlements, {date}', lead: 'Closing values of the main contracts.' },
  {
    headline: 'Daily {goods} market data: {region}, {date}',
    lead: 'Volumes and prices in one table.',
  },
];

export const formats = {
  rationale,
  notice,
  tender,
  heard,
  orders,
  port,
  briefing,
  recurring,
  insight,
  blog,
  podcast,
  video,
  webinar,
  promo,
  infographic,
  table,
};

export type FormatName = keyof typeof formats;
