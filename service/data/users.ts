export type UserProfile = {
  Country?: string;
  theme?: string;
  culture: string;
  language: string;
  timezoneIANA: string;
  timezoneICU: string;
};

export type User = {
  email: string;
  password: string;
  uid: number;
  firstName: string;
  lastName: string;
  company: string;
  packages: { name: string }[];
  /** Answered in the header "x-type-of-user". */
  typeOfUser: string;
  /** Answered in the header "x-countries". */
  countries: string;
  /** Codes of the pages that the user may open. */
  pages: string[];
  /** Null if the user has never saved a preference. */
  profile: UserProfile | null;
  /** Whether the user already has saved lists, searches and alerts. */
  isRegular: boolean;
  locked: boolean;
};

const appAccess = 'tvn__allow__mobile__app__access';
/** A restriction: the user may be signed in on one device at a time. */
export const singleSession = 'tvn__block__concurrent__access';

/** To the workspace with all its widgets. */
export const workspaceRight = 'workspace_for_mobile';

/**
 * All rights that can be bought. The single-session rule is a restriction, so it is not among them.
 */
const everyRight = [
  appAccess,
  'tvn__price__profile',
  'tvn__news',
  'tvn__research__reports',
  'tvn__outages',
  'tvn__notifications',
  'lng__advanced_charting',
  'tvn__topic__page',
  'tvn__list',
  'tvn__shortcuts',
  'lng__forward_curves_charting',
  'dashboards__market_monitor',
  workspaceRight,
  'lng__research_reports',
  'tvn__analytics__datasets',
  'tvn__news__infographics',
  'tvn__moc__widget',
  'tvn__heards',
  'lng__maps',
  'tvn__show__upstream__documents',
  'tvn__recurringanalysis',
  'tvn__opensearch',
  'tvn__upstream_query',
  'tvn__genai',
  'tvn__profiles',
  'tvn__client__events',
];

/** All codes that the list of pages can contain, for any user. */
export const pageCodes = [...everyRight, singleSession];

const inLondon: UserProfile = {
  Country: 'United Kingdom',
  culture: 'en-US',
  language: 'en',
  timezoneIANA: 'Etc/GMT',
  timezoneICU: 'UTC',
};

type Person = Pick<User, 'email' | 'uid' | 'firstName' | 'lastName'> & Partial<User>;

const person = (given: Person): User => ({
  password: 'tavrin',
  company: 'Northwater Trading',
  packages: [
    { name: 'Crude Oil & Refined Products' },
    { name: 'Global Gas, Power & LNG' },
    { name: 'Metals & Agriculture' },
  ],
  typeOfUser: 'FULL-ACCESS',
  countries: 'United Kingdom',
  pages: everyRight,
  profile: inLondon,
  isRegular: false,
  locked: false,
  ...given,
});

/** New objects at each call, because tests change users while the service runs. */
export const createUsers = (): User[] =>
  [
    person({
      email: 'full@example.com',
      uid: 410_001,
      firstName: 'Clara',
      lastName: 'Whitfield',
      isRegular: true,
    }),
    person({
      email: 'lme@example.com',
      uid: 410_002,
      firstName: 'Marcus',
      lastName: 'Oyelaran',
      company: 'Harrow Metals',
      pages: [...everyRight, singleSession],
    }),
    person({
      email: 'noapp@example.com',
      uid: 410_003,
      firstName: 'Ines',
      lastName: 'Haldorsen',
      pages: everyRight.filter((code) => code !== appAccess),
    }),
    person({
      email: 'locked@example.com',
      uid: 410_004,
      firstName: 'Peter',
      lastName: 'Lindqvist',
      locked: true,
    }),
    person({
      email: 'china@example.com',
      uid: 410_005,
      firstName: 'Wei',
      lastName: 'Zhang',
      company: 'Donghai Commodities',
      isRegular: true,
      countries: 'China',
      profile: {
        Country: 'China',
        culture: 'zh-CN',
        language: 'chn',
        timezoneIANA: 'Asia/Shanghai',
        timezoneICU: 'China Standard Time',
      },
    }),
    person({
      email: 'spanish@example.com',
      uid: 410_006,
      firstName: 'José',
      lastName: 'Ibáñez',
      company: 'Comercial Andina de Energía',
      isRegular: true,
      countries: 'Spain',
      profile: {
        Country: 'Spain',
        culture: 'es-ES',
        language: 'es',
        timezoneIANA: 'Europe/Paris',
        timezoneICU: 'Romance Standard Time',
      },
    }),
    person({
      email: 'news@example.com',
      uid: 410_007,
      firstName: 'Nora',
      lastName: 'Beaumont',
      company: 'Beaumont Freight Desk',
      packages: [{ name: 'News' }],
      typeOfUser: 'NEWS-ONLY',
      pages: [appAccess, 'tvn__news'],
      profile: null,
    }),
  ].map((user) => ({
    ...user,
    pages: [...user.pages],
    profile: user.profile && { ...user.profile },
  }));
