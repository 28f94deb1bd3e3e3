import { type Criteria, meetsCriteria, readCriteria } from './criteria';

const message = {
  content: { body: { p: 'Forties heard bid at $78.10/b' } },
  properties: {
    commodities: { commodity: ['Crude Oil'] },
    alertLines: { alertLine: [{ pageNumber: '0005' }, { pageNumber: '0003' }] },
  },
};

const on = (path: string, ...values: string[]) => ({
  key: `$.envelope.properties.${path}`,
  values,
});
const says = (value: string) => ({ operator: '$queryString', value });

test.each<[string, Criteria, boolean]>([
  ['a name above its commodity', on('commodities.commodity', 'Oil'), true],
  ['another commodity', on('commodities.commodity', 'LNG'), false],
  ['its second page', on('alertLines.alertLine.pageNumber', '0003'), true],
  ['a member that it lacks', on('market', 'Steel'), true],
  ['two words, of which it has one', { $and: [says('bid'), says('offered')] }, false],
  ['either of them', { $or: [says('bid'), says('offered')] }, true],
])('a heard, and a subscription to %s', (_, criteria, isSent) => {
  expect(meetsCriteria(message, criteria)).toBe(isSent);
});

test.each([null, 'all', { $and: [null, { key: 4, values: 'x' }] }])(
  'a subscription to %j is served, and disturbs no other',
  (sent) => {
    expect(meetsCriteria(message, readCriteria(sent))).toBe(true);
  },
);
