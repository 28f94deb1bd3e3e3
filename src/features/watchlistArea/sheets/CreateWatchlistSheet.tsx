import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Input } from '@/components/inputs/Input';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetBottomButton } from '@/components/sheets/SheetBottomButton';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { ListedSymbol } from '@/features/watchlists/slice';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useIsOpen } from '@/hooks/useIsOpen';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { BottomOffset, metrics } from '@/theme/metrics';

export type CreateWatchlistParams = {
  title?: string;
  /** The symbols of the new list. */
  symbols?: readonly ListedSymbol[];
  /** Puts a back button beside the other one. */
  isMultiOverlay?: boolean;
  /** The button that creates the list. */
  bottomViewConfig?: { title: string };
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.CreateWatchlist]: CreateWatchlistParams;
  }
}

/** Asks for the name of a new watchlist with the chosen symbols. */
export function CreateWatchlistSheet({
  title,
  symbols = [],
  isMultiOverlay = true,
  bottomViewConfig,
  onDismiss,
  multiOverlay,
}: CreateWatchlistParams & OverlayProps) {
  const styles = useThemeStyle(styleCreator);
  const [name, setName] = useState('');
  const { onSaveToNewWatchlist } = useAddToWatchlist();

  const [isSaving, setIsSaving] = useState(false);
  const isOpen = useIsOpen();

  const handleSave = async () => {
    setIsSaving(true);
    const isKept = await onSaveToNewWatchlist(name.trim(), symbols, BottomOffset.small, {
      navigateToWatchlistRoute: false,
    });
    if (!isOpen.current) return;
    setIsSaving(false);
    if (isKept) onDismiss();
  };

  return (
    <BottomSheet
      isDismissAllowed
      multiOverlay={multiOverlay}
      onDismiss={onDismiss}
      title={title}
      visible
      withCloseButton={Boolean(bottomViewConfig)}
    >
      <View style={styles.header}>
        <Text isBold testId="selects-symbols-to-include" type="header">
          {t('watchlist.dialog.create.subTitle')}
        </Text>
        <Text>{t('watchlist.dialog.create.title')}</Text>
      </View>
      <View style={styles.content}>
        <Input
          autoFocus
          maxLength={AppConstants.MAX_INPUT_CHARS}
          onChangeText={setName}
          placeholder={t('watchlist.dialog.create.placeholder')}
          value={name}
        />
      </View>
      {bottomViewConfig && (
        <SheetBottomButton
          disabled={isSaving || !name.trim()}
          onCloseBottomSheet={onDismiss}
          onPress={handleSave}
          title={bottomViewConfig.title}
          withCancelButton={isMultiOverlay}
        />
      )}
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    header: {
      padding: 2 * metrics.gridStep,
      backgroundColor: colors.panel,
      boxShadow: `0 4px 4px ${colors.shadow1}`,
    },
    content: { flex: 1, alignSelf: 'center', width: '90%', marginTop: 2 * metrics.gridStep },
  });
