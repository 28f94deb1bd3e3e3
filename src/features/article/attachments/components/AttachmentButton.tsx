import { type Ref, useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Loader } from '@/components/feedback/Loader';
import { Icon, type IconName } from '@/components/pictures/Icon';
import { hosted } from '@/components/sheets/hosted';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { ReportMimeType } from '@/constants/contentEnums';
import {
  ReportsDownloadMenuOptions,
  type ReportsDownloadMenuOptionsProps,
} from '@/features/documents/menus/ReportsDownloadMenuOptions';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { ignoredAttachmentMimeType, isDocument } from '@/records/articles/attachments';
import type { LinkFragment } from '@/records/articles/types';
import { imageFileFormats, textFileFormats } from '@/records/documents/fileFormats';
import type { DocumentFile } from '@/records/documents/types';
import { colors as appColors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

/** A link of an article, or a file of a report. */
type Attachment = Partial<LinkFragment>;

const { PDF, XLS, XLSX, TEXT } = ReportMimeType;

const kinds: readonly (readonly string[])[] = [
  [PDF],
  [XLS, XLSX],
  imageFileFormats,
  textFileFormats,
];

function getIcon(mimeType: string): IconName {
  if (imageFileFormats.includes(mimeType)) return 'Tavrin/download_image';
  if (mimeType === TEXT) return 'Tavrin/download_text';
  if (mimeType === PDF || mimeType === XLSX) return `Tavrin/download_${mimeType}`;
  return 'Tavrin/download_file';
}

/** Describes a list of attachments; undefined when its first entry is not a document. */
export function describeAttachments(links: readonly Attachment[] = []) {
  const first = links[0]?.MimeType ?? '';
  if (!first || ignoredAttachmentMimeType.includes(first)) return undefined;
  const found = links
    .filter(isDocument)
    .map(({ MimeType = '' }) => kinds.findIndex((types) => types.includes(MimeType)));
  return {
    mimeType: first === XLS ? XLSX : first,
    isMixed: new Set(found).size > 1,
    isMultiple: found.length > 1,
  };
}

export type AttachmentButtonHandle = { showMimeListPopup: () => void };

export type AttachmentButtonProps = {
  ref?: Ref<AttachmentButtonHandle>;
  mimeData?: readonly Attachment[];
  /** Called when there is only one document. */
  handleMimePress: (mimeType: string, index: number) => void;
  /** Called when one of several was chosen. */
  onDownloadDocument: ReportsDownloadMenuOptionsProps['onDownloadDocument'];
  /** Index of the document that is being downloaded; -1 for none. */
  loading: number;
  /** Read as the button's value. */
  reportTitle?: string;
  /** The text of every row of the menu; by default each document's own name. */
  reportName?: string;
  /** Opens the menu above the overlay in which the button stands. */
  showMultiOverLay?: boolean;
  /** The edge at which the menu appears. */
  behavior?: 'bottom' | 'right';
  containerStyle?: StyleProp<ViewStyle>;
  loaderStyle?: StyleProp<ViewStyle>;
};

/** Opens the documents that belong to an article or a report. */
export function AttachmentButton({
  ref,
  mimeData = [],
  handleMimePress,
  onDownloadDocument,
  loading,
  reportTitle,
  reportName,
  showMultiOverLay = false,
  behavior,
  containerStyle,
  loaderStyle,
}: AttachmentButtonProps) {
  const styles = useThemeStyle(styleCreator);
  const { isOfflineMode } = useOfflineModeInfo();
  const offer = describeAttachments(mimeData);
  // The article's picture and its videos stand between them.
  const documents = [...mimeData.entries()].filter(([, link]) => isDocument(link));
  const count = documents.length;

  const showMimeListPopup = () => {
    const overlays = showMultiOverLay
      ? NavigationService.getMultiOverlayManager()
      : NavigationService.getOverlayManager();
    const files = documents.map(([, link]): DocumentFile => ({
      Id: link.Id ?? link.Link ?? '',
      MimeType: link.MimeType ?? '',
      ReportName: link.ReportName,
    }));
    overlays?.show({
      id: Overlays.ContextMenuScreenCompSheet,
      params: {
        ...hosted(ReportsDownloadMenuOptions, {
          mimeData: files,
          onDownloadDocument: (kind, row) => onDownloadDocument(kind, documents[row]?.[0] ?? row),
          reportName,
        }),
        behavior,
        forceOverlayStyle: true,
        title: t('common.attachment', { count }),
      },
    });
  };
  useImperativeHandle(ref, () => ({ showMimeListPopup }));

  if (!offer || isOfflineMode) return null;

  const { mimeType, isMixed, isMultiple } = offer;
  const isLoading = loading === 0;
  const press = () => (isMultiple ? showMimeListPopup() : handleMimePress(mimeType, 0));

  return (
    <PressArea
      accessibilityActions={isIOS ? undefined : [{ name: 'activate', label: 'open' }]}
      accessibilityHint={isIOS ? 'double tap to open' : undefined}
      accessibilityLabel={`download ${isMultiple ? count : ''} ${isMixed ? 'attachment' : mimeType}`}
      accessibilityRole="button"
      accessibilityValue={{ text: reportTitle }}
      disabled={isLoading}
      hitSlop={metrics.hitSlopExtraSmall}
      onAccessibilityAction={press}
      onPress={press}
      style={[styles.button, containerStyle, isLoading && loaderStyle]}
      testID="attachment-button"
    >
      {isLoading ? (
        <Loader />
      ) : (
        <Icon
          color={styles.icon.color}
          name={isMixed ? 'AntDesign/file1' : getIcon(mimeType)}
          size={24}
          testId="mime-download"
        />
      )}
      {isMultiple && !isLoading && (
        <View style={styles.badge}>
          <Text
            accessibilityLabel="attachment count"
            accessibilityValue={{ text: String(count) }}
            style={styles.count}
            testId={`attachment_count-${count}`}
          >
            {count}
          </Text>
        </View>
      )}
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    button: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
    icon: { color: colors.label },
    badge: {
      position: 'absolute',
      top: -6,
      right: -6,
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: 16,
      minHeight: 16,
      paddingHorizontal: 4,
      borderRadius: 8,
      backgroundColor: appColors.trueBlue,
    },
    count: { fontSize: 10, lineHeight: 14, color: appColors.white },
  });
