import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import {
  DocumentViewer,
  type DocumentViewerParams,
} from '@/features/documents/components/DocumentViewer';
import { setIsSidePanVisible } from '@/features/workspace/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { isTargetingExcel } from '@/records/documents/fileFormats';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type ReportsWidgetDocumentPaneProps = {
  document: DocumentViewerParams;
  /** Covers the list, if there is no space beside it. */
  isCovering: boolean;
  onClose: () => void;
};

/** The opened report, beside the list. */
export function ReportsWidgetDocumentPane({
  document,
  isCovering,
  onClose,
}: ReportsWidgetDocumentPaneProps) {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();

  useEffect(() => {
    if (!isScreenReaderOn) return;
    dispatch(setIsSidePanVisible(true));
    return () => void dispatch(setIsSidePanVisible(false));
  }, [dispatch, isScreenReaderOn]);

  // Spreadsheets open in another app and need no space.
  const hasPane = !isTargetingExcel(document);
  const viewer = (
    <DocumentViewer
      {...document}
      isFromWorkspace
      visible
      customContainer={styles.document}
      isShowBottomSheet={hasPane}
      onDismiss={onClose}
      // Without a pane, an error view would cover the list for good; the notice about the failure
      // is enough.
      onError={hasPane ? undefined : onClose}
    />
  );
  return (
    <View
      style={hasPane ? (isCovering ? styles.cover : styles.pane) : styles.aside}
      testID="reports-document-pane"
    >
      {viewer}
    </View>
  );
}

const styles = StyleSheet.create({
  pane: { flex: 1, paddingTop: 2 * metrics.gridStep, paddingRight: 2 * metrics.gridStep },
  cover: StyleSheet.absoluteFill,
  aside: { position: 'absolute', top: '50%', left: 0, right: 0, pointerEvents: 'none' },
  document: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: metrics.gridStep,
    borderTopRightRadius: metrics.gridStep,
    backgroundColor: colors.light.panel,
  },
});
