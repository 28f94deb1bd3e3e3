import { act, fireEvent, screen } from '@testing-library/react-native';

import {
  reportsContextMenuActions,
  upstreamDocumentsContextMenuActions,
} from '@/components/menus/contextMenuActions';
import { ReportsDownloadMenuOptions } from '@/features/documents/menus/ReportsDownloadMenuOptions';
import { UpstreamDocumentsContextMenuOptions } from '@/features/documents/menus/UpstreamDocumentsContextMenuOptions';
import type { DocumentFile } from '@/records/documents/types';
import { switchToOffline } from '@/store/user/slice';
import { getButtonLabels } from '@/testing/getButtonLabels';
import { renderComponent } from '@/testing/renderComponent';

import { ReportsContextMenuOptions } from './ReportsContextMenuOptions';

const file = (MimeType: string, index = 0): DocumentFile => ({
  Id: `${MimeType}${index}`,
  MimeType,
});

let events: string[];
beforeEach(() => {
  events = [];
});

const report = (...kinds: string[]) => ({
  ReportName: 'Weekly',
  PublicationGrouping: kinds.map(file),
});
const fixed = ['View Archives', 'Add to Saved Items', 'Create Alert', 'Share'];

test.each([
  [['pdf'], ['Download PDF'], ['pdf 0 false']],
  [
    ['pdf', 'xlsx'],
    ['Weekly ', 'Weekly '],
    ['pdf 0 true', 'xlsx 1 true'],
  ],
  [
    ['pdf', 'xls', 'pdf'],
    ['Weekly (1)', 'Weekly ', 'Weekly (2)'],
    ['pdf 0 true', 'xlsx 1 true', 'pdf 2 true'],
  ],
  [
    ['application/zip', 'docx'],
    ['Weekly (1)', 'Weekly (2)'],
    ['application/zip 0 true', 'docx 1 true'],
  ],
])('a report of %j', (kinds, labels, downloads) => {
  const { store } = renderComponent(
    <ReportsContextMenuOptions
      actionItems={reportsContextMenuActions}
      item={report(...kinds)}
      onDownloadDocument={(...call) => events.push(call.join(' '))}
    />,
  );
  expect(getButtonLabels()).toEqual([...labels, ...fixed]);
  screen
    .getAllByRole('button')
    .slice(0, labels.length)
    .forEach((row) => fireEvent.press(row));
  expect(events).toEqual(downloads);

  act(() => void store.dispatch(switchToOffline()));
  expect(getButtonLabels()).toEqual(['View Archives', 'Add to Saved Items', 'Share']);
});

test('an attachment names its files, and nothing else', () => {
  renderComponent(
    <ReportsDownloadMenuOptions
      mimeData={['pdf', 'png', 'pdf', 'xlsx'].map(file)}
      onDownloadDocument={(kind, index) => events.push(`${kind} ${index}`)}
      reportName="Outlook"
    />,
  );
  expect(getButtonLabels()).toEqual(['Outlook (1)', 'Outlook ', 'Outlook (2)', 'Outlook ']);
  fireEvent.press(screen.getByText('Outlook (2)'));
  expect(events).toEqual(['pdf 2']);
});

test('an upstream document offers its files of whatever kind', () => {
  renderComponent(
    <UpstreamDocumentsContextMenuOptions
      actionItems={upstreamDocumentsContextMenuActions}
      item={{
        WellIdentifier: 'W-7',
        PublicationGrouping: ['pdf', 'pdf', 'png', 'zip'].map(file),
      }}
      onDownloadDocument={(...call) => events.push(call.join(' '))}
    />,
  );
  const files = ['W-7 (1)', 'W-7 (2)', 'W-7 ', 'W-7 '];
  expect(getButtonLabels()).toEqual([...files, 'Add to Saved Items', 'Share']);
  screen.getAllByText('W-7 ').forEach((row) => fireEvent.press(row));
  expect(events).toEqual(['png 2 true', 'zip 3 true']);
});
