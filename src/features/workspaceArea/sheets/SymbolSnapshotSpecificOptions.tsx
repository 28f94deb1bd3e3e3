import { useState } from 'react';
import { ScrollView } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { CheckboxFilterItem } from '@/components/filters/items/CheckboxFilterItem';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { defaultSnapShotFields, snapShotOrderList } from '@/features/priceProfiles/metaRows';
import { getActiveWidgetData } from '@/features/workspace/selectors';
import { hideOverlayManager } from '@/features/workspace/sheetHosts';
import type { WidgetData } from '@/features/workspace/types';
import type { useWidget } from '@/features/workspace/useWidget';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t, tName } from '@/i18n/t';
import type { SymbolMetadata } from '@/records/prices/types';
import { list, text } from '@/utils/shape';

type SymbolSnapshotOptionsParams = {
  title: string;
  /** Shows the widget that the sheet needs what follows. */
  widgetName: string;
  /** Its fields are offered after the usual ones. */
  priceData?: Pick<SymbolMetadata, 'MetadataRows'>;
  /** Saves into the widget, even if the user has left it meanwhile. */
  saveData?: ReturnType<typeof useWidget>['saveData'];
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceSymbolSnapshotOptions]: SymbolSnapshotOptionsParams;
  }
}

function getShownColumns({ checkedDisplayOption, Symbol: symbol }: WidgetData): readonly string[] {
  if (Array.isArray(checkedDisplayOption)) return list(text).read(checkedDisplayOption) ?? [];
  return symbol ? defaultSnapShotFields : [];
}

/**
 * Chooses the columns of the active symbol snapshot. They are shown in the order in which they were
 * chosen.
 */
export function SymbolSnapshotSpecificOptions({
  title,
  priceData,
  saveData,
  multiOverlay,
  onDismiss,
}: SymbolSnapshotOptionsParams & OverlayProps) {
  const data = useSelector(getActiveWidgetData);
  const [shown] = useState(() => getShownColumns(data));
  const [chosen, setChosen] = useState(shown);

  const isChanged = !shallowEqual(chosen, shown);
  useUnsavedWork(isChanged);

  const toggle = (name: string) => () =>
    setChosen((names) =>
      names.includes(name) ? names.filter((other) => other !== name) : [...names, name],
    );

  const apply = () => {
    saveData?.({ checkedDisplayOption: chosen }, { checkedDisplayOption: shown });
    hideOverlayManager();
  };

  return (
    <BottomSheet
      isDismissAllowed
      visible
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={onDismiss}
      title={title}
    >
      <ScrollView>
        {snapShotOrderList(priceData?.MetadataRows ?? {}).map((name) => (
          <CheckboxFilterItem
            accessibilityLabel={tName(name)}
            key={name}
            onPress={toggle(name)}
            onToggle={toggle(name)}
            selection={chosen.includes(name) ? 'selected' : 'unselected'}
            title={tName(name)}
          />
        ))}
      </ScrollView>
      <FilterBottomButton disabled={!isChanged} onPress={apply} title={t('filtersCommon.apply')} />
    </BottomSheet>
  );
}
