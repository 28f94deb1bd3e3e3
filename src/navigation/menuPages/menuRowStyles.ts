import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

const { gridStep } = metrics;

export const menuRowStyleCreator = (colors: Palette) =>
  ({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 2 * gridStep,
      minHeight: 6 * gridStep,
      paddingHorizontal: 3 * gridStep,
      paddingVertical: 1.5 * gridStep,
    },
    disabled: { opacity: 0.3 },
    titleLine: { flex: 1, flexDirection: 'row', alignItems: 'center' },
    title: { flexShrink: 1, color: colors.label, fontSize: 16 },
    pressedTitle: { color: colors.headText },
    unread: {
      width: gridStep,
      height: gridStep,
      marginLeft: gridStep / 2,
      borderRadius: gridStep / 2,
      backgroundColor: colors.accent,
      transform: [{ translateY: -gridStep / 2 }],
    },
    backRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 1.5 * gridStep,
      minHeight: 6 * gridStep,
      paddingHorizontal: 3 * gridStep,
      paddingVertical: 1.5 * gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
  }) as const;
