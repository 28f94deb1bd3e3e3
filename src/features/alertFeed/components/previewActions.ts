import { manageAlert } from '@/features/alerts/manageAlert';
import type { AlertId, StoredAlertType } from '@/features/alerts/types';
import type { TextKey } from '@/i18n/textKeys';
import type { Palette } from '@/theme/colors';

export type PreviewGlyph =
  'eye' | 'bookmark' | 'bookmark2' | 'plus' | 'share' | 'alert' | 'alert2' | 'chart' | 'tab_news';

export type PreviewAction = {
  icon: PreviewGlyph;
  callback: () => void;
  isActive?: boolean;
  isLoading?: boolean;
  /** Only fades the icon: it can still be pressed. */
  disabled?: boolean;
};

export type PreviewLinkItem = PreviewAction & { translate: TextKey };

/** The props of every card. */
export type PreviewProps = {
  /** The user's alert that brought the entry, while there is one. */
  alertId?: AlertId | null;
  isAlertFeed?: boolean;
  onDismiss?: () => void;
};

export function getGlyphColor({ isActive, disabled }: PreviewAction, colors: Palette) {
  if (isActive) return colors.accent;
  return disabled ? colors.fadeText : colors.label;
}

export const getManageRow = (
  translate: TextKey,
  alertType: StoredAlertType,
  { alertId, onDismiss }: PreviewProps,
): PreviewLinkItem => ({
  translate,
  icon: 'alert',
  callback: () =>
    manageAlert({ alertId, alertType, onDismiss, initialRoute: `alerts/${alertType}` }),
});
