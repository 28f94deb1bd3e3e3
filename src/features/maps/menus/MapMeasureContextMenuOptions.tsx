import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst } from '@/components/menus/menuRows';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { useBackButton } from '@/hooks/useBackButton';

import { MeasurementUnits } from '../constants';
import { MapToolButton } from './MapToolButton';
import { MapToolRow } from './MapToolRow';
import { MapToolTitle } from './MapToolTitle';

export type MapMeasureContextMenuOptionsProps = Omit<MenuOptionsProps, 'actionItems'> & {
  /** The distance as the map reports it, with its unit. */
  measurementValue?: string;
  /** A value of `MeasurementUnits`. */
  currentUnit?: string;
  onResetPress: () => void;
  onUnitChangePress: (unit: string) => void;
};

/** In landscape on a phone, most of the height is left to the map. */
const adjustHeight = '30%';

/** The measured distance, and a button to change its unit. */
export function MapMeasureContextMenuOptions(props: MapMeasureContextMenuOptionsProps) {
  const { measurementValue, currentUnit, onResetPress, onUnitChangePress, onDismiss, ...body } =
    props;
  const closeFirst = createCloseFirst(onDismiss);

  // Replaces this menu, which comes back when a unit has been chosen.
  const chooseUnit = () => {
    const { onDismiss: _onDismiss, ...innerProps } = props;
    showContextMenu(MapMeasureUnitContextMenuOptions, {
      onUnitChangePress,
      currentUnit,
      innerProps,
    });
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => <MapToolTitle translate="contextMenuOptions.geoMaps.measure" />}
      renderLeft={() => <MapToolButton label="Reset" onPress={closeFirst(onResetPress)} />}
      renderRight={() => <MapToolButton label="Close" onPress={closeFirst()} />}
    >
      <MapToolRow
        onPress={chooseUnit}
        testId="distance-button"
        translate="contextMenuOptions.geoMaps.distance"
        value={measurementValue || '0 m'}
      />
    </ContextMenuScreenCompView>
  );
}

export type MapMeasureUnitContextMenuOptionsProps = Omit<MenuOptionsProps, 'actionItems'> & {
  currentUnit?: string;
  onUnitChangePress: (unit: string) => void;
  /** The props with which the measure menu comes back. */
  innerProps: Omit<MapMeasureContextMenuOptionsProps, 'onDismiss'>;
};

/** The choice of the unit in which a distance is measured. */
export function MapMeasureUnitContextMenuOptions({
  currentUnit,
  onUnitChangePress,
  innerProps,
  onDismiss,
  ...body
}: MapMeasureUnitContextMenuOptionsProps) {
  const closeFirst = createCloseFirst(onDismiss);
  const goBack = closeFirst(() =>
    showContextMenu(MapMeasureContextMenuOptions, { adjustHeight, ...innerProps }),
  );
  useBackButton(goBack);

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => <MapToolTitle translate="contextMenuOptions.geoMaps.unitType" />}
      linkItems={MeasurementUnits.map((unit) => ({
        ...unit,
        key: unit.value,
        selected: unit.value === currentUnit,
        callback: () => {
          goBack();
          onUnitChangePress(unit.value);
        },
      }))}
      renderLeft={() => <MapToolButton label="Back" onPress={goBack} />}
    />
  );
}
