import { useEffect, useEffectEvent, useState } from 'react';

import { useAppState } from '@/hooks/device/useAppState';
import { runOnNextFrame } from '@/platform/device/appLife';
import { isExcelAvailable } from '@/platform/otherApps/spreadsheetApp';
import { isTargetingExcel } from '@/records/documents/fileFormats';
import { eventHandler } from '@/services/files/eventHandler';

import type { DocumentSource } from './types';

/**
 * Whether the document can be opened; undefined while that is not known. A spreadsheet needs
 * another app. Without one, the user sees a notice and the viewer is closed.
 */
export function useSpreadsheetAppCheck({
  onDismiss,
  ...document
}: DocumentSource & { onDismiss?: () => void }): boolean | undefined {
  const isSpreadsheet = isTargetingExcel(document);
  const { appState } = useAppState();
  const [hasApp, setHasApp] = useState<boolean>();

  useEffect(() => {
    // Checked again when the user comes back, who may have installed one.
    if (isSpreadsheet && appState !== 'background') void isExcelAvailable().then(setHasApp);
  }, [isSpreadsheet, appState]);

  const refuse = useEffectEvent(() => {
    runOnNextFrame(() => eventHandler('common.missingExternalApp'));
    onDismiss?.();
  });
  const isRefused = isSpreadsheet && hasApp === false;
  useEffect(() => {
    if (isRefused) refuse();
  }, [isRefused]);

  return isSpreadsheet ? hasApp : true;
}
