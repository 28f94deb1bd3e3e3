import { BottomSheet } from '@/components/BottomSheet';
import { Text } from '@/components/Text';
import type { OverlayProps } from '@/hub/hosts';
import { metrics } from '@/theme/metrics';

/** Stands in for an overlay that the app has not been given: its id and nothing else. */
export function MissingOverlay({ id, ...sheet }: OverlayProps & { id: string }) {
  return (
    <BottomSheet {...sheet} withCloseButton>
      <Text brandColor="fadeText" style={styles.id} testId={`missing-${id}`}>
        {id}
      </Text>
    </BottomSheet>
  );
}

const styles = { id: { padding: metrics.gridStep * 3 } };
