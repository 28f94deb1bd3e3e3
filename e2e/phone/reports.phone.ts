import assert from 'node:assert/strict';
import { Directory, File, Paths } from 'expo-file-system';
import { startActivityAsync } from 'expo-intent-launcher';
import { Platform } from 'react-native';

import { journey } from './harness/journey';

journey('a report is read and saved, and a spreadsheet is handed over', async (phone) => {
  const { press, see, seeNo, control, until } = phone;

  await press({ id: 'tab-button-menu' });
  await press({ id: /^reports-menu-button/ });
  await press('Crude Oil Daily');
  await see({ id: 'pdf-document' });
  await press({ id: 'close-button-icon' });
  await seeNo({ id: 'pdf-document' });
  await press({ id: 'report-item-bookmark-button-icon' });
  await see('Report added to Saved Items');

  const PublicationGrouping = [{ Id: 'zip', MimeType: 'application/zip' }];
  await control('PUT', 'answers', [
    {
      path: 'v1/search$',
      body: { Items: [{ Id: 'data', ReportName: 'Oil Data', PublicationGrouping }] },
    },
    { path: 'stream/zip', body: {} },
  ]);
  await press({ id: 'researchReports' });
  // Every Android device has this folder.
  const storage = new Directory('file:///storage/emulated/0');
  storage.create({ intermediates: true });
  await press('Oil Data');
  const folder = Platform.OS === 'ios' ? Paths.document : `${storage.uri}/Download/halvorn`;
  await until(() => new File(folder, 'zip.zip').exists);
  await seeNo({ id: 'sheet-panel' });
  if (Platform.OS === 'android') {
    await press('Oil Data');
    await until(() => new File(folder, 'zip(2).zip').exists);
    await seeNo({ id: 'sheet-panel' });
  }

  const spreadsheet = {
    Id: 'log',
    WellIdentifier: '42-1',
    MimeType: 'application/vnd.ms-excel',
    PublicationDate: '2024-03-05T12:00:00Z',
  };
  await control('PUT', 'answers', [
    { path: 'upstreamDocuments$', body: { Result: { Value: { Items: [spreadsheet] } } } },
    { path: 'stream/log', body: { depth: 9000 } },
  ]);
  await press({ id: 'upstreamDocuments' });
  await press('42-1');
  const kept = new File(Paths.cache, 'tavrin-documents', 'log', '42_1_05-03-2024.xls');
  await until(() => kept.exists);
  await seeNo({ id: 'sheet-panel' });
  await until(() => Platform.OS === 'ios' || jest.mocked(startActivityAsync).mock.calls.length > 0);
  assert.equal(await kept.text(), '{"depth":9000}');

  await press({ id: 'back-button-icon' });
  await press({ id: /^data-query-button/ });
  await press('Data Set');
  await press('Rig Activity');
  await press('Done');
  await press({ id: 'grid' });
  await press({ id: 'upstream-data-item' });
  await see('On Site Since');
});
