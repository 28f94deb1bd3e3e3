import { screen } from '@testing-library/react-native';

import { renderComponent } from '@/testing/renderComponent';

import { WrittenContentItem } from './WrittenContentItem';

jest.mock('@/platform/pages/LocalPage', () => ({ LocalPage: () => null }));
jest.mock('@/features/bookmarks/components/ArticleBookmark', () => ({
  ArticleBookmark: () => null,
}));

test('a card of the workspace tells the kind, the key pages and the date', () => {
  renderComponent(
    <WrittenContentItem
      item={{
        Id: '1',
        Headline: 'Brent gains',
        ContentType: 'Alt Analysis',
        ServiceLine: ['PGA', 'PCR'],
        PageNumber: ['100', '2'],
        UpdatedDate: '2024-03-14T13:05:00Z',
        CorrectionType: 'Correction',
        Summary: '<b>Up</b> &amp; away',
      }}
    />,
  );
  const stamp = '3/14/2024 1:05:00 PM UTC';
  expect(screen.getByTestId('time-stamp')).toHaveTextContent(`AltView PGA100, PCR2 ${stamp}`);
  expect(screen.getByTestId('news-item-container').props.accessibilityLabel).toBe(
    `Brent gains, Updated, Up & away,${stamp}`,
  );
});
