import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

const { gridStep } = metrics;

export const menuRowStyleCreator = (colors: Palette) =>
  ({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: gridStep * 2,
      minHeight: gridStep * 6,
      paddingHorizontal: gridStep * 3,
      paddingVertical: gridStep * 1.5,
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
      gap: gridStep * 1.5,
      minHeight: gridStep * 6,
      paddingHorizontal: gridStep * 3,
      paddingVertical: gridStep * 1.5,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
  }) as const;
