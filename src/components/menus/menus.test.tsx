import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import { BookmarksContextMenuOptions } from '@/features/bookmarks/menus/BookmarksContextMenuOptions';
import { AdvancedChartTopMenuOptions } from '@/features/charts/menus/AdvancedChartTopMenuOptions';
import type { DocumentFile } from '@/features/documents/menus/downloadRows';
import { ReportsDownloadMenuOptions } from '@/features/documents/menus/ReportsDownloadMenuOptions';
import { UpstreamDocumentsContextMenuOptions } from '@/features/documents/menus/UpstreamDocumentsContextMenuOptions';
import {
  MapMeasureContextMenuOptions,
  MapMeasureUnitContextMenuOptions,
} from '@/features/maps/menus/MapMeasureContextMenuOptions';
import { MapTabContextMenuOptions } from '@/features/maps/menus/MapTabContextMenuOptions';
import { PricePillsMenuOptions } from '@/features/prices/menus/PricePillsMenuOptions';
import { ReportsContextMenuOptions } from '@/features/reports/menus/ReportsContextMenuOptions';
import type { OverlayRequest } from '@/hub/hosts';
import { BOOKMARKS_TABS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import { login, switchToOffline } from '@/store/user/slice';
import { UserPages } from '@/store/user/userPages';
import { renderComponent } from '@/testing/renderComponent';

import {
  advancedChartTopMenuActions,
  bookmarksContextMenuActions,
  calcWlMenuActions,
  mapsTabContextMenuItems,
  MenuType,
  priceProfileTopMenuActions,
  reportsContextMenuActions,
  searchPriceItemMoreMenuActions,
  upstreamDocumentsContextMenuActions,
} from './contextMenuActions';
import { ContextMenuScreenCompView } from './ContextMenuScreenCompView';
import { registerMenuParts } from './menuParts';

const getLabels = () =>
  screen.getAllByRole('button').map(({ props }): string => props.accessibilityLabel);
const file = (MimeType: string, index = 0): DocumentFile => ({
  Id: `${MimeType}${index}`,
  MimeType,
});

const fullRights = {
  user: { token: null, internalUser: false, isLMEUser: false, pages: [UserPages.notifications] },
  method: 'credentials' as const,
  isTablet: false,
};

let events: string[];
const note = (event: string) => () => void events.push(event);
let overlays: OverlayRequest[];

beforeEach(() => {
  events = [];
  overlays = [];
  NavigationService.initOverlayRef({
    show: (request) => void overlays.push(request),
    hide: () => {},
    updateParams: () => {},
    activeOverlays: [],
  });
});

describe('the body', () => {
  test('shows, dims, leaves out and presses rows as they say', () => {
    const linkItems = [
      { title: 'Title', translate: 'contextMenuOptions.reports.share' as const },
      { title: 'Off', disabled: true, callback: note('off') },
      { title: 'On', selected: true, callback: note('on') },
    ];
    const { rerender } = renderComponent(<ContextMenuScreenCompView linkItems={linkItems} />);
    expect(getLabels()).toEqual(['Title', 'Off', 'On']);
    fireEvent.press(screen.getByText('Off'));
    fireEvent.press(screen.getByText('On'));
    expect(events).toEqual(['on']);
    expect(screen.getByRole('button', { name: 'On', selected: true })).toBeTruthy();

    rerender(<ContextMenuScreenCompView hideDisable linkItems={linkItems} />);
    expect(getLabels()).toEqual(['Title', 'On']);
  });

  test('draws the right end of its header only with the left one', () => {
    const renderRight = () => <Text>right</Text>;
    const { rerender } = renderComponent(<ContextMenuScreenCompView renderRight={renderRight} />);
    expect(screen.queryByText('right')).toBeNull();
    rerender(<ContextMenuScreenCompView renderLeft={() => null} renderRight={renderRight} />);
    expect(screen.getByText('right')).toBeTruthy();
  });
});

describe('the menu of a price', () => {
  const fetchPriceProfile = jest.fn(({ id }: { id: string }) => ({ type: `fetch ${id}` }));
  const metadata = { Symbol: 'PCAAS00', Description: 'Dated Brent' };

  const openMenu = (
    props: Partial<React.ComponentProps<typeof PricePillsMenuOptions>>,
    isLoaded = true,
  ) => {
    registerMenuParts({
      fetchPriceProfile,
      usePriceProfile: () =>
        isLoaded ? { symbolMetadata: metadata } : { loadType: LoadType.Load },
      useHandleAlertPress: () => ({ isAlerted: true, handleAlertPress: note('alert') }),
      useAddToWatchlist: () => ({
        onAddToWatchlist: ({ Symbol }) => events.push(`add ${Symbol}`),
        onAddToNewPress: () => {},
      }),
      SymbolItemContainer: ({ item, forceViewMode }) => (
        <Text>{`${item.Description} ${forceViewMode}`}</Text>
      ),
    });
    return renderComponent(
      <PricePillsMenuOptions
        actionItems={searchPriceItemMoreMenuActions}
        onDismiss={note('close')}
        symbol="PCAAS00"
        {...props}
      />,
    );
  };
  beforeEach(() => fetchPriceProfile.mockClear());

  test.each([
    [undefined, 'default', 1],
    [MenuType.WatchlistSymbolMenu, 'chart', 1],
    [MenuType.PriceProfileTopMenu, 'chart', 0],
  ])('opened as %s its row is in %s view after %s loads', (menuType, viewMode, loads) => {
    openMenu({ menuType });
    expect(screen.getByText(`Dated Brent ${viewMode}`)).toBeTruthy();
    expect(fetchPriceProfile).toHaveBeenCalledTimes(loads);
  });

  test('closes before it acts, and only closes while the symbol is unknown', () => {
    const { unmount } = openMenu({});
    expect(getLabels()).toEqual([
      'Add to Watchlist',
      'Remove Alert',
      'Related News',
      'Share',
      'View Price Profile',
    ]);
    fireEvent.press(screen.getByText('Add to Watchlist'));
    fireEvent.press(screen.getByText('Remove Alert'));
    expect(events).toEqual(['close', 'add PCAAS00', 'close', 'alert']);
    unmount();

    events = [];
    openMenu({}, false);
    fireEvent.press(screen.getByText('Add to Watchlist'));
    expect(events).toEqual(['close']);
  });

  test('opens the profile in the navigator of its widget, on the news when asked for them', () => {
    const navigate = jest.fn();
    openMenu({ localNavigation: { navigate } });
    const profile = { id: 'PCAAS00', description: 'Dated Brent' };
    fireEvent.press(screen.getByText('View Price Profile'));
    expect(navigate).toHaveBeenLastCalledWith('priceProfile', profile);
    fireEvent.press(screen.getByText('Related News'));
    const news = { ...profile, initialRoute: 'priceProfile/commentary' };
    expect(navigate).toHaveBeenLastCalledWith('priceProfile', news);
  });

  test('a calculated series has one row and no header', () => {
    openMenu({ actionItems: calcWlMenuActions, isCalculation: true });
    expect(getLabels()).toEqual(['Remove from Watchlist']);
    expect(screen.queryByText(/Dated Brent/)).toBeNull();
  });

  test('the profile offers to save the symbol or to forget it', () => {
    openMenu({
      actionItems: priceProfileTopMenuActions,
      isFavorited: true,
      bookmarkLabel: 'removeBookmark',
    });
    expect(getLabels().at(-1)).toBe('Remove from Saved Items');
  });
});

describe('the menu of the advanced chart', () => {
  const props = { actionItems: advancedChartTopMenuActions, isFavoritedActive: true };
  const own = ['Add to Watchlist', 'Export Data', 'Show Historical Data', 'Add to Saved Items'];

  test('has neither filters nor calculations for users without alerts', () => {
    renderComponent(<AdvancedChartTopMenuOptions {...props} />);
    expect(getLabels()).toEqual(own);
  });

  test.each([
    [0, 'Save Applied Calculations ', true],
    [2, 'Save Applied Calculations (2)', false],
  ])('with %s calculations it offers "%s"', (count, label, isDisabled) => {
    registerMenuParts({ useCalculationLocalData: () => Array.from({ length: count }) });
    const { store } = renderComponent(<AdvancedChartTopMenuOptions {...props} />);
    act(() => void store.dispatch(login(fullRights)));
    expect(getLabels()).toEqual([...own, 'Search by Filters', 'Compare by Filters', label]);
    expect(screen.getByTestId('saveAppliedCalculations').props.accessibilityState.disabled).toBe(
      isDisabled,
    );
  });
});

describe('documents', () => {
  const report = (...kinds: string[]) => ({
    ReportName: 'Weekly',
    PublicationGrouping: kinds.map(file),
  });
  const fixed = ['View Archives', 'Add to Saved Items', 'Create Alert', 'Share'];

  test.each([
    [['pdf'], ['Download PDF'], ['pdf 0 false']],
    [
      ['pdf', 'xlsx'],
      ['Weekly ', 'Weekly '],
      ['pdf 0 true', 'xlsx 1 true'],
    ],
    [
      ['pdf', 'xls', 'pdf'],
      ['Weekly (1)', 'Weekly ', 'Weekly (2)'],
      ['pdf 0 true', 'xlsx 1 true', 'pdf 2 true'],
    ],
    [['gif', 'pdf'], ['Weekly '], ['pdf 1 false']],
  ])('a report of %j', (kinds, labels, downloads) => {
    const { store } = renderComponent(
      <ReportsContextMenuOptions
        actionItems={reportsContextMenuActions}
        item={report(...kinds)}
        onDownloadDocument={(...call) => events.push(call.join(' '))}
      />,
    );
    expect(getLabels()).toEqual([...labels, ...fixed]);
    screen
      .getAllByRole('button')
      .slice(0, labels.length)
      .forEach((row) => fireEvent.press(row));
    expect(events).toEqual(downloads);

    act(() => void store.dispatch(switchToOffline()));
    expect(getLabels()).toEqual(['View Archives', 'Add to Saved Items', 'Share']);
  });

  test('an attachment names its files, and nothing else', () => {
    renderComponent(
      <ReportsDownloadMenuOptions
        mimeData={['pdf', 'png', 'pdf', 'xlsx'].map(file)}
        onDownloadDocument={(kind, index) => events.push(`${kind} ${index}`)}
        reportName="Outlook"
      />,
    );
    expect(getLabels()).toEqual(['Outlook (1)', 'Outlook (2)', 'Outlook ']);
    fireEvent.press(screen.getByText('Outlook (2)'));
    expect(events).toEqual(['pdf 2']);
  });

  test('an upstream document has pictures and texts too, each in its own kind', () => {
    renderComponent(
      <UpstreamDocumentsContextMenuOptions
        actionItems={upstreamDocumentsContextMenuActions}
        item={{
          WellIdentifier: 'W-7',
          PublicationGrouping: ['pdf', 'pdf', 'png', 'zip'].map(file),
        }}
        onDownloadDocument={(...call) => events.push(call.join(' '))}
      />,
    );
    expect(getLabels()).toEqual(['W-7 (1)', 'W-7 (2)', 'W-7 ', 'Add to Saved Items', 'Share']);
    fireEvent.press(screen.getByText('W-7 '));
    expect(events).toEqual(['png 2 true']);
  });
});

test('a saved report has no alert while the user is offline', () => {
  const { store } = renderComponent(
    <BookmarksContextMenuOptions
      actionItems={bookmarksContextMenuActions.reports}
      from={BOOKMARKS_TABS.REPORTS}
    />,
  );
  expect(getLabels()).toEqual(['View Report', 'Create Alert', 'Share', 'Remove']);
  act(() => void store.dispatch(switchToOffline()));
  expect(getLabels()).toEqual(['View Report', 'Share', 'Remove']);
});

describe('the menus of a map', () => {
  const openMenu = (mapLayersData: string[], selectedMapLayers: string[]) =>
    renderComponent(
      <MapTabContextMenuOptions
        actionItems={mapsTabContextMenuItems}
        mapLayersData={mapLayersData}
        onDismiss={note('close')}
        selectedMapLayers={selectedMapLayers}
      />,
    );

  test.each([
    [[], [], 0, undefined],
    [['a'], [], 1, Overlays.MapLayerSheet],
    [['a'], ['a'], 1, Overlays.MapSearchSheet],
  ])(
    'with layers %j, of which %j are chosen, searching closes %s times',
    (data, chosen, closings, id) => {
      openMenu(data, chosen);
      fireEvent.press(screen.getByText('Search'));
      expect(events).toHaveLength(closings);
      expect(overlays[0]?.id).toBe(id);
    },
  );

  test('a tool is told to the map of the menu', () => {
    const toggle = jest.fn();
    Observable.subscribe('GeoMaps_Measure_geo_maps', toggle);
    openMenu([], []);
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
});
