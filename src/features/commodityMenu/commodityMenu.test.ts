import { configService } from '@/config/configService';
import { fromBffMenu } from '@/services/menu/menuApi';

import { getLevel, getNextLevel } from './commodityMarketsLevel';
import {
  parseAnalyticsModel,
  parseCommodityMarketsModel,
  parseServiceLineMenuModel,
} from './commodityMenuModels';
import type { MenuItemNode } from './MenuItemNode';

const topic = (title: string, serviceline: string) => ({
  title,
  url: `#tavrin/topic?serviceline=${encodeURIComponent(serviceline)}&topic=${title}`,
  isAuthorized: true,
});
const oil = { title: 'Oil', items: [topic('Crude', 'Crude Oil'), topic('Dubai', 'Crude Oil')] };
const metals = { title: 'Metals', items: [topic('Scrap', 'Steel'), topic('Copper', 'Metals')] };
const gas = topic('Gas', 'European Gas');

const parse = (...items: Parameters<typeof fromBffMenu>[0] & object) =>
  parseCommodityMarketsModel(fromBffMenu(items));
const titlesOf = (nodes: readonly MenuItemNode[] = []) => nodes.map(({ Title }) => Title);
const getNode = (nodes: readonly MenuItemNode[], title: string) => {
  const node = nodes.find(({ Title }) => Title === title);
  if (!node) throw new Error(`There is no ${title}`);
  return node;
};

afterEach(() => jest.restoreAllMocks());

test('the commodity markets leave out what stands elsewhere, what is ignored and what leads nowhere', () => {
  jest.spyOn(configService, 'getTopMenuItemsIgnore').mockReturnValue(['Ignored']);
  const model = parse(
    oil,
    { title: 'Deep', items: [{ ...gas, code: 'Tools' }, topic('Ignored', 'LNG')] },
    { ...gas, items: [topic('Ignored', 'LNG')] },
    { title: 'Anything', code: 'Tools', items: [gas] },
    { title: 'Ignored', url: '#x' },
  );
  expect(titlesOf(model)).toEqual(['Oil', 'Gas']);
});

test('a service line keeps the titles of its whole menu, and none of the pages of the web alone', () => {
  const model = parseServiceLineMenuModel(
    fromBffMenu([
      topic('News & Insights', 'LNG'),
      { title: 'Elsewhere', url: 'https://id.example/sso/saml2/x' },
      { title: 'Web workspace', url: '#tavrin/workspace' },
    ]),
  );
  expect(titlesOf(model)).toEqual(['News & Insights']);
  expect(model[0]?.leftTopicItems).toEqual(['News & Insights', 'Elsewhere', 'Web workspace']);
});

describe('the level below', () => {
  const model = parse(oil, metals, gas);
  const open = (node: MenuItemNode) => {
    const params = getNextLevel(node);
    if (!params) return null;
    const { menuItems, baseItem } = getLevel(params, model);
    const shown = menuItems.filter(({ nodeVisible }) => nodeVisible);
    return { title: params.title, rows: titlesOf(shown), base: baseItem?.Title };
  };
  const scrap = getNode(getNode(model, 'Metals').MenuItems, 'Scrap');

  test.each([
    ['a branch of one service line', getNode(model, 'Oil'), ['Crude', 'Dubai'], 'Crude'],
    ['a branch of several', getNode(model, 'Metals'), ['Scrap', 'Copper'], undefined],
    ['a link at the top', getNode(model, 'Gas'), [], 'Gas'],
    ['a leaf among several service lines', scrap, ['Scrap'], 'Scrap'],
  ])('%s', (_name, node, rows, base) => {
    expect(open(node)).toEqual({ title: node.Title, rows, base });
  });

  test('a leaf of one service line opens its own page', () => {
    expect(open(getNode(getNode(model, 'Oil').MenuItems, 'Dubai'))).toBeNull();
  });

  test('a single entry that repeats the title is hidden only there', () => {
    jest.spyOn(configService, 'getTopMenuItemsIgnoreZeltPlus').mockReturnValue(['Scrap']);
    expect(open(scrap)).toMatchObject({ rows: [], base: 'Scrap' });
    expect(scrap.nodeVisible).toBe(true);
  });
});

test('the analytics menu is what stands below the analytics entries and leads somewhere', () => {
  jest.spyOn(configService, 'getAnalyticsIgnoreZeltPlus').mockReturnValue(['Gas', 'Dubai']);
  const model = parseAnalyticsModel(
    fromBffMenu([
      metals,
      { title: 'Research', code: 'AnalyticsResearch', items: [oil, gas] },
      { title: 'More Analytics', items: [{ title: 'Empty' }, topic('Hydro', 'Power')] },
    ]),
  );
  expect(titlesOf(model)).toEqual(['Oil', 'Hydro']);
  expect(titlesOf(getNode(model, 'Oil').MenuItems)).toEqual(['Crude']);
});
