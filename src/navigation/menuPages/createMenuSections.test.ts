import { configService } from '@/config/configService';
import { createUserFlags } from '@/store/user/userFlags';
import { UserPages } from '@/store/user/userPages';

import { createMenuSections } from './createMenuSections';

const everyPage = Object.values(UserPages);

type Situation = Partial<Parameters<typeof createMenuSections>[0]> & { without?: string };

function getEntries({ without = '', ...situation }: Situation = {}) {
  jest.spyOn(configService.featureFlags, 'getValue').mockReturnValue(true);
  return createMenuSections({
    flags: createUserFlags(everyPage.filter((page) => page !== without)),
    isOfflineMode: false,
    isChinaUser: false,
    hasAnalyticItems: false,
    hasCommodityItems: true,
    hasWorkspace: true,
    unreadAlertsCount: 0,
    ...situation,
  }).flatMap(({ data }) => data);
}
const titlesOf = (situation: Situation) => getEntries(situation).map(({ title }) => title);

test('whoever may open everything has 18 entries, each with its number', () => {
  const entries = getEntries();
  expect(entries).toHaveLength(18);
  expect(entries[0]?.title).toBe('Workspace');
  expect(entries[16]).toMatchObject({
    title: 'Profile & Settings',
    testId: 'settings-menu-button 17 of 18',
    accessibilityValue: { text: '17 of 18' },
  });
});

test('offline some entries wait, and the research shows what there would be', () => {
  const entries = getEntries({ isOfflineMode: true });
  const open = entries.filter(({ isDisabled }) => !isDisabled).map(({ title }) => title);
  expect(entries.map(({ title }) => title)).toContain('Research & Analytics');
  expect(open).toEqual([
    'Saved Items',
    'Saved Calculations',
    'Watchlist',
    'News & Insights',
    'Reports',
    'Profile & Settings',
    'Support',
  ]);
});

test.each<[string, Situation, string[]]>([
  ['in China', { isChinaUser: true }, ['VaveZE']],
  [
    'without notifications',
    { without: UserPages.notifications },
    ['Saved Calculations', 'Alerts', 'Alert Feed'],
  ],
  ['without news', { without: UserPages.news }, ['News & Insights']],
  ['without a menu of markets', { hasCommodityItems: false }, ['Commodity Markets']],
])('%s', (_name, situation, missing) => {
  const left = titlesOf(situation);
  expect(titlesOf({}).filter((title) => !left.includes(title))).toEqual(missing);
});
