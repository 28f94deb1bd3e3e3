import { StyleSheet } from 'react-native';

import { BottomSheet, type BottomSheetProps } from '@/components/sheets/BottomSheet';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useUnlockOrientationIfVisible } from '@/hooks/device/useUnlockOrientationIfVisible';
import type { Overlays } from '@/hub/names';
import { t } from '@/i18n/t';
import { ForceThemeContext } from '@/theme/ForceThemeContext';
import { metrics } from '@/theme/metrics';

import type { DocumentReading, DocumentSource } from '../types';
import { useSpreadsheetAppCheck } from '../useSpreadsheetAppCheck';
import { DocumentContent } from './DocumentContent';
import { DocumentViewerHeader, type DocumentViewerHeaderProps } from './DocumentViewerHeader';

export type DocumentViewerParams = DocumentSource &
  Omit<DocumentViewerHeaderProps, 'document'> & {
    /** The page from which it was opened, for the usage events. */
    commodity?: string;
    /** False leaves out the buttons for sharing and alerts. */
    showSheetHeader?: boolean;
    /** False draws the document alone, for a parent that embeds it. */
    isShowBottomSheet?: boolean;
    /** Called when the load fails. */
    onError?: () => void;
    /** Noted by the viewer itself. */
    reading?: DocumentReading;
  };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.DocumentViewer]: DocumentViewerParams;
  }
}

type DocumentViewerProps = DocumentViewerParams &
  Pick<
    BottomSheetProps,
    'visible' | 'onDismiss' | 'multiOverlay' | 'customContainer' | 'isFromWorkspace'
  >;

/** Shows one document, always on a light background. Spreadsheets are opened in another app. */
export function DocumentViewer({
  id,
  url,
  keyFileFormat,
  keyFileVersion,
  mimeType,
  fileName,
  queryParams,
  isFromVaveZE,
  title,
  packageShortCode,
  language,
  hideAlerts,
  showSheetHeader = true,
  isShowBottomSheet = true,
  visible = false,
  onDismiss,
  onError,
  multiOverlay,
  customContainer,
  isFromWorkspace = false,
  reading,
}: DocumentViewerProps) {
  const { isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const format = { mimeType, keyFileFormat, keyFileVersion };
  const document = { id, url, fileName, queryParams, isFromVaveZE, ...format };
  const isShown = useSpreadsheetAppCheck({ ...format, onDismiss }) === true && visible;
  useUnlockOrientationIfVisible(isShown);

  const shownTitle = title || t('documentViewer.title');
  const content = (
    <DocumentContent
      // Compared by value: a new object of the caller does not mean another document.
      key={JSON.stringify(document)}
      document={document}
      onDismiss={onDismiss}
      onError={onError}
      reading={reading}
      title={shownTitle}
    />
  );
  const renderButtons = () => (
    <DocumentViewerHeader
      document={document}
      hideAlerts={hideAlerts}
      language={language}
      packageShortCode={packageShortCode}
      title={title}
    />
  );

  return (
    <ForceThemeContext value="light">
      {isShowBottomSheet ? (
        <BottomSheet
          behavior={isFromWorkspace ? 'right' : 'bottom'}
          contentTitleStyle={styles.title}
          customContainer={customContainer}
          isBroadcastAccessibilityEvent={!isFromWorkspace}
          isFromDocumentViewer
          isFromWorkspace={isFromWorkspace}
          isLandScape={isLandScape}
          isTablet={isTablet}
          multiOverlay={multiOverlay}
          onDismiss={onDismiss}
          renderHeaderContent={showSheetHeader ? renderButtons : undefined}
          theme="light"
          title={shownTitle}
          visible={isShown}
          withCloseButton
        >
          {content}
        </BottomSheet>
      ) : (
        content
      )}
    </ForceThemeContext>
  );
}

const styles = StyleSheet.create({ title: { marginHorizontal: 9 * metrics.gridStep } });
