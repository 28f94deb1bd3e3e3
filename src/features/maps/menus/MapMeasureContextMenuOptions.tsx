import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst } from '@/components/menus/menuRows';
import { showContextMenu } from '@/components/menus/showContextMenu';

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

/** Held sideways, a phone leaves most of its height to the map. */
const adjustHeight = '30%';

/** The measured distance, and the way to its unit. */
export function MapMeasureContextMenuOptions(props: MapMeasureContextMenuOptionsProps) {
  const { measurementValue, currentUnit, onResetPress, onUnitChangePress, onDismiss, ...body } =
    props;
  const closeFirst = createCloseFirst(onDismiss);

  // Takes the place of this menu, which comes back when a unit is chosen.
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
  /** The inputs with which the measure menu comes back. */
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
