import { act, fireEvent, screen } from '@testing-library/react-native';

import { mapsTabContextMenuItems } from '@/components/menus/contextMenuActions';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import type { ShownOverlay } from '@/hub/overlays';
import { renderComponent } from '@/testing/renderComponent';

import { defaultContainerInfo } from '../constants';
import {
  geoMapsReducer,
  getMapId,
  setSelectedMapLayersData,
  updateUniqueGeoMapState,
} from '../slice';
import {
  MapMeasureContextMenuOptions,
  MapMeasureUnitContextMenuOptions,
} from './MapMeasureContextMenuOptions';
import { MapTabContextMenuOptions } from './MapTabContextMenuOptions';

let events: string[];
const note = (event: string) => () => void events.push(event);
let overlays: ShownOverlay[];

beforeEach(() => {
  events = [];
  overlays = [];
  NavigationService.initOverlayRef({
    show: (request) => void overlays.push(request),
    hide: () => {},
    updateParams: () => {},
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
});

const openMenu = () =>
  renderComponent(
    <MapTabContextMenuOptions actionItems={mapsTabContextMenuItems} onDismiss={note('close')} />,
    { reducers: { geoMaps: geoMapsReducer } },
  );

test('searching waits for the layers, and begins with their choice', () => {
  const { store } = openMenu();
  const search = () => fireEvent.press(screen.getByText('Search'));
  search();
  expect(events).toEqual([]);

  const mapLayersData = [{ key: 'a', name: 'Refineries', children: [] }];
  act(() => void store.dispatch(updateUniqueGeoMapState({ data: { mapLayersData } })));
  search();
  const target = { id: getMapId(''), containerInfo: defaultContainerInfo };
  act(() => void store.dispatch(setSelectedMapLayersData({ ...target, data: ['a'] })));
  search();
  expect(events).toEqual(['close', 'close']);
  expect(overlays.map(({ id }) => id)).toEqual([Overlays.MapLayerSheet, Overlays.MapSearchSheet]);
});

test('a tool is told to the map of the menu', () => {
  const toggle = jest.fn();
  Observable.subscribe('GeoMaps_Measure_geo_maps', toggle);
  openMenu();
  fireEvent.press(screen.getByText('Measure'));
  expect(toggle).toHaveBeenCalledTimes(1);
  Observable.unsubscribe('GeoMaps_Measure_geo_maps', toggle);
});

test('a new unit brings the measured distance back before the map is told', () => {
  const props = {
    currentUnit: 'Miles',
    onDismiss: note('close'),
    onResetPress: note('reset'),
    onUnitChangePress: (unit: string) => events.push(unit),
  };
  renderComponent(<MapMeasureContextMenuOptions {...props} />);
  expect(screen.getByText('0 m')).toBeTruthy();
  fireEvent.press(screen.getByText('Distance'));
  const unitProps = overlays[0]?.params?.props as { innerProps: typeof props };

  renderComponent(<MapMeasureUnitContextMenuOptions {...props} {...unitProps} />);
  expect(screen.getByRole('button', { name: 'Miles', selected: true })).toBeTruthy();
  fireEvent.press(screen.getByText('Feet (US)'));
  expect(events).toEqual(['close', 'FeetUS']);
  expect(overlays[1]?.params?.ScreenComponent).toBe(MapMeasureContextMenuOptions);
});
