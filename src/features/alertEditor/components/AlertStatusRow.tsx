import { useDispatch, useSelector } from 'react-redux';

import { OverlayItemRow, type OverlayItemRowProps } from '@/components/rows/OverlayItemRow';
import { getSingleAlertIsLoading } from '@/features/alerts/selectors';
import { patchAlert } from '@/features/alerts/slice';
import type { Alert } from '@/features/alerts/types';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';

type AlertStatusRowProps = Pick<OverlayItemRowProps, 'style' | 'testId'> & { alert: Alert };

/** Shows whether an alert is active; a press pauses or resumes it. */
export function AlertStatusRow({ alert, ...row }: AlertStatusRowProps) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const isLoading = useSelector(getSingleAlertIsLoading(alert.Id));
  const isPaused = Boolean(alert.IsDisabled);

  return (
    <OverlayItemRow
      {...row}
      isToggleAction
      accessibilityLabel={alert.Name}
      accessibilityValue={{ text: isPaused ? 'paused' : 'active' }}
      color={isPaused ? colors.accent : colors.long}
      disabled={isLoading}
      leftText={t(isPaused ? 'alertsNews.pause' : 'alertsNews.active')}
      name={isPaused ? 'Tavrin/play' : 'Tavrin/pause'}
      onPress={() => dispatch(patchAlert(alert.Id, { IsDisabled: !isPaused }))}
      type={isLoading ? 'loader' : 'image'}
    />
  );
}
