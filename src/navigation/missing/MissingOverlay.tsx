import { Empty } from '@/components/feedback/Empty';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

/** Stands in for an overlay that the app has not been given. */
export function MissingOverlay({ id, ...sheet }: OverlayProps & { id: string }) {
  return (
    <BottomSheet {...sheet} withCloseButton>
      <Empty message={t('common.error.noContentAvailable')} testId={`missing-${id}`} />
    </BottomSheet>
  );
}
