import { readCriteria } from './criteria';
import { BOOKAMRK_PAGE_NAME_MAP, getQueryParamFromUrl, getUrlForSavedSearches } from './pages';

test.each(['oil, gas', 'oil & gas', 'a&source=b', 'x=1?#', '50% Öl', '%26', ''])(
  'the text "%s" comes back whole from every page',
  (text) => {
    for (const page of Object.values(BOOKAMRK_PAGE_NAME_MAP)) {
      expect(getQueryParamFromUrl(getUrlForSavedSearches(page, text))).toBe(text);
    }
  },
);

test.each([
  ['#tavrin/briefings?query=oil%20&%20gas&source=search', 'oil & gas'],
  ['#tavrin/profiles?query=50%', undefined],
])('the address %s of another client is read as %s', (url, text) => {
  expect(getQueryParamFromUrl(url)).toBe(text);
});

test('criteria are read back into filters, whatever else stands among them', () => {
  const checked = (Value: string) => ({ Value, checked: true });
  const criteria = [
    { Key: 'geography', Values: [{ Value: 'Europe', Child: [checked('UK'), checked('Italy')] }] },
    { Key: 'sector', Values: [checked('LNG'), { Value: 'Coal', checked: false }] },
    { Key: '', Values: [checked('Nameless')] },
    { Key: 'period', Values: [{ Value: ['2024-01-01', null] }] },
    { Key: 'keyword', Values: [checked('lng')] },
    null,
  ];
  const { facetFilters, filters } = readCriteria('Spotlights', criteria);
  expect(facetFilters).toEqual({ Geography: ['Italy', 'UK'], 'Key Sector': ['LNG'] });
  expect(filters).toMatchObject({
    contentType: ['Spotlight'],
    period: ['2024-01-01', ''],
    keyword: 'lng',
  });
});

test('of the criteria without a key, the type of subscriber notes is read and their order is not', () => {
  const criteria = [
    { Key: '', Values: [{ Value: 'Methodology', checked: true }] },
    { Key: '', Values: [{ Value: 'Date' }, { Value: 'Relevancy', checked: true }] },
  ];
  expect(readCriteria('Subscriber Notes', criteria).facetFilters).toEqual({
    Type: ['Methodology'],
  });
});
