import { journey } from './harness/journey';

journey('a workspace is copied, renamed, and opened from the saved items', async (phone) => {
  const { press, type, see, seeNo, until, getRequests, openLink } = phone;
  openLink('tavrin://workspace');
  await see({ id: 'workspace-name-Crude desk' });
  await press({ id: 'Open-menu' });
  await press('Evening reading');
  await press('Page1');
  await see({ id: 'workspace-name-Evening reading' });
  await press({ id: 'more-menu' });
  await press({ id: 'Bookmark-menu' });
  await see(/Workspace added to Saved Items/);

  await press({ id: 'Widget-menu' });
  await press({ id: 'add-widget-item-All Reports' });
  await seeNo('Add Widgets');
  await press({ id: 'Save-menu' });
  await press({ id: 'save-as-new-workspace-button' });
  await type({ id: 'input-dialog-textfield' }, 'Copy');
  await press({ id: 'save-button' });
  await see({ id: 'workspace-name-Copy' });
  await see({ id: 'expand-All Reports1' });

  await press({ id: 'Manage-menu' });
  await type({ id: 'workspace-edit' }, 'Oil');
  await press('Apply');
  await until(async () => JSON.stringify(await getRequests(/dashboard\//)).includes('"Oil"'));
  await seeNo({ label: 'content is loading' });

  // A screen reader finds only the prompt while it is open, and afterwards the sheet below it
  // again.
  await press({ label: 'Delete  Oil' });
  await see('Are you sure you wish to delete Oil workspace?');
  await seeNo('Manage Workspaces');
  await press({ id: 'workspace-delete-save' });
  await see('Manage Workspaces');
  await seeNo({ label: 'Delete  Oil' });

  openLink('tavrin://bookmarks');
  await press(/^workspaces?$/i);
  await press('Evening reading');
  await see({ id: 'workspace-name-Evening reading' });
});
