import { WidgetHeaderIcon } from '@/features/workspace/components/WidgetHeaderIcon';
import { useSymbolSnapShotActions } from '@/features/workspace/useSymbolSnapShotActions';

/** Opens the choice of the fields that the active snapshot shows. */
export function SnapshotTopMenu() {
  const { onShowSymbolOptions } = useSymbolSnapShotActions();
  return (
    <WidgetHeaderIcon
      accessibilityLabel="select columns"
      name="Tavrin/ballot-check"
      onPress={() => onShowSymbolOptions()}
      testId="select-columns"
    />
  );
}
