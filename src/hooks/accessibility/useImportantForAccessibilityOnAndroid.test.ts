import { createTestStore } from '@/testing/createTestStore';

import { hideScreens } from './useImportantForAccessibilityOnAndroid';

test('the screens stay hidden behind a sheet when the dialog over it closes', () => {
  const { store } = createTestStore();
  const isReachable = () => store.getState().commonData.importantForAccessibility;
  const closeSheet = hideScreens(store.dispatch);
  const closeDialog = hideScreens(store.dispatch);

  closeDialog();
  expect(isReachable()).toBe(false);
  closeSheet();
  expect(isReachable()).toBe(true);
});
