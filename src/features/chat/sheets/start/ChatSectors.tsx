import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { getChatContentTypes } from '@/store/menu/selectors';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import { getSector, VaveZESectors } from '../../sectors';

/** The user's content types; those for which there is no chat are dimmed. */
export function ChatSectors({ onChoose }: { onChoose: (sector: string) => void }) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const [contentTypes] = useState(useSelector(getChatContentTypes));

  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Text isHeaderView style={styles.heading}>
        {t('chat.section.header')}
      </Text>
      {contentTypes.map((contentType) => {
        const sector = getSector(contentType);
        const disabled = !VaveZESectors.includes(sector);
        return (
          <PressArea
            key={contentType}
            {...testIdProps(`sector-${contentType}`, { disabled, accessibilityLabel: contentType })}
            accessibilityRole="button"
            disabled={disabled}
            onPress={() => onChoose(sector)}
            style={styles.panel}
          >
            <Text isBold style={[styles.title, disabled && styles.disabled]}>
              {contentType}
            </Text>
            <Icon
              color={colors.label}
              name="Tavrin/arrow"
              size={20}
              style={disabled && styles.disabled}
            />
          </PressArea>
        );
      })}
    </ScrollView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    content: { gap: 12, padding: 2 * metrics.gridStep, paddingBottom: 5 * metrics.gridStep },
    heading: { fontSize: 15 },
    panel: {
      flexDirection: 'row',
      alignItems: 'center',
      padding: 2 * metrics.gridStep,
      borderWidth: StyleSheet.hairlineWidth,
      borderRadius: 6,
      borderColor: colors.border2,
      backgroundColor: colors.panel,
      boxShadow: `0 1px 3px ${colors.shadow1}`,
    },
    title: { flex: 1, fontSize: 15 },
    disabled: { opacity: 0.3 },
  });
