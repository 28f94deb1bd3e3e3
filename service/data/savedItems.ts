import type { Library } from '../library';

const toPayload = (folders: Record<string, object[]>) => ({
  bookmarks: Object.entries(folders).map(([name, items]) => ({ category: { name, items } })),
});

function createSavedReports({ reports }: Library) {
  const pick = (contentType: string, count: number) =>
    [...new Set(reports.map(({ publication }) => publication))]
      .filter((publication) => publication.contentType === contentType)
      .sort((a, b) => a.name.localeCompare(b.name))
      .slice(-count);
  const toItem = ({ code }: { code: string }) => ({ packageShortCode: code, language: 'English' });
  return toPayload({
    // The web platform saves a report by its name alone.
    'My Reports': pick('Research Reports', 3).map((one, index) =>
      index === 0 ? { name: one.name } : toItem(one),
    ),
    'My Profiles': pick('Company Profile Reports', 1).map(toItem),
  });
}

const toSearch = (page: string, name: string, url: string) => ({
  configKey: { category: 'searchBookmarks', name: page },
  payload: toPayload({
    'My Searches': [
      {
        criterias: [{ Key: 'period', Values: [{ Value: ['', ''] }] }],
        name,
        url: `#tavrin/${url}`,
        bookmarkTimestamp: '2024-03-05T14:07:00.000Z',
      },
    ],
  }),
});

/** What a user has saved besides articles, by the type of the records. */
export const createSavedItems = (library: Library) => ({
  reportsBookmarks: () => [{ payload: createSavedReports(library) }],
  searchBookmarks: () => [
    toSearch(
      'Market Commentary',
      'Cargo talk',
      'insightsResult?query=cargoes&contentType=Market%20Commentary&source=search',
    ),
    toSearch('Assessment Rationale', 'Diesel assessments', 'rationaleSearch?query=diesel'),
  ],
  powerBIBookmarks: () => [
    {
      configKey: { category: 'powerBIBookmarks', name: 'Bookmarks' },
      payload: toPayload({
        'My Dashboards': ['Crude Oil', 'LNG', 'European Gas'].map((sector) => ({
          url: `#tavrin/powerbi?dashboardName=${encodeURIComponent(`${sector} Monitor`)}`,
          name: `${sector} Monitor`,
        })),
      }),
    },
  ],
  upstreamDocumentsBookmarks: () => [
    {
      payload: toPayload({
        'My Upstream Documents': library.upstreamDocuments
          .filter(({ item }) => item.MimeType.includes('pdf'))
          .slice(-2)
          .map(({ item }) => ({ id: item.Id, wellIdentifier: item.WellIdentifier })),
      }),
    },
  ],
});
