import { StyleSheet, View } from 'react-native';

import { BookmarkIcon } from '@/components/buttons/BookmarkIcon';
import { Icon } from '@/components/pictures/Icon';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import { useAppColors } from '@/hooks/useAppColors';
import { useShare } from '@/hooks/useShare';
import { shareReport } from '@/services/share/shareLink';
import { createReportUrl } from '@/services/share/webLinks';

import type { DocumentSource } from '../types';

export type DocumentViewerHeaderProps = {
  title?: string;
  document: DocumentSource;
  /** Both name the report for its alert. */
  packageShortCode?: string;
  language?: string;
  hideAlerts?: boolean;
};

/** Shares the document, and makes or removes the alert of its report. */
export function DocumentViewerHeader({
  title = '',
  document,
  packageShortCode,
  language,
  hideAlerts = false,
}: DocumentViewerHeaderProps) {
  const colors = useAppColors();
  const { isAlerted, handleAlertPress } = useHandleAlertPress({
    type: 'reports',
    item: { ReportName: title, PackageShortCode: packageShortCode, Language: language },
  });
  const share = useShare(() =>
    shareReport({
      name: [title, document.mimeType].filter(Boolean).join('.'),
      url: createReportUrl(document),
    }),
  );
  // An alert that names no report would never fire.
  const hasAlert = !hideAlerts && Boolean(document.mimeType && packageShortCode && language);

  return (
    <View style={styles.buttons}>
      <Icon
        accessibilityLabel="share"
        accessibilityValue={{ text: title }}
        color={colors.label}
        containerStyle={styles.button}
        name="Tavrin/share"
        onPress={share}
        size={20}
        testId="document-share-button"
      />
      {hasAlert && (
        <BookmarkIcon
          accessibilityLabel={isAlerted ? 'alert' : 'create alert'}
          activeIconName="Tavrin/alert2"
          containerStyle={styles.button}
          inactiveIconName="Tavrin/alert"
          isActive={isAlerted}
          onPress={handleAlertPress}
          testId="document-alert-button"
          title={title}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
  },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
