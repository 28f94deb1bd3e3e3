import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { DraggableList } from '@/components/lists/DraggableList';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { HEADER_MIN_HEIGHT } from '@/components/sheets/bottomSheetStyles';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { MenuConfigItem } from '@/store/menu/menuConfig';
import {
  getDefaultMenuConfig,
  getMandatoryMenuItemsCount,
  mayChooseWorkspace,
} from '@/store/menu/selectors';
import { setMenuConfig } from '@/store/menu/slice';
import { changeStartScreen } from '@/store/settings/slice';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { useCustomizedNavigation } from '../menu/useCustomizedNavigation';
import { getBottomMenuIcon, getBottomMenuTitle } from '../tabBar/getBottomMenuLabel';
import { getBar, getChosen, getOffered, isBarFull, reorderChosen, toggleEntry } from './barChoice';
import { CustomizeNavigationItem } from './CustomizeNavigationItem';
import { CustomizeNavigationPlaceholder } from './CustomizeNavigationPlaceholder';
import { NavigationPreview } from './NavigationPreview';

export type CustomizeNavigationParams = {
  onApply?: () => void;
  /** Whether the choice can be applied. */
  isApplyActive?: boolean;
};

/** A chosen entry, or the number of a free place. */
type Slot = MenuConfigItem | number;

const isEntry = (slot: Slot): slot is MenuConfigItem => typeof slot !== 'number';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.CustomizeNavigation]: CustomizeNavigationParams;
  }
}

/** The overlay in which the user chooses the entries of the bottom bar and their order. */
export function CustomizeNavigation({
  onApply,
  isApplyActive = false,
  ...overlay
}: CustomizeNavigationParams & OverlayProps) {
  const dispatch = useDispatch();
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  // The screen is too low for one list below the other.
  const isLow = isLandScape && !isTablet;
  const hasWorkspace = useSelector(mayChooseWorkspace(isTablet));
  const defaultConfig = useSelector(getDefaultMenuConfig);
  const mandatoryCount = useSelector(getMandatoryMenuItemsCount);
  const {
    demoMenuConfig: config,
    setDemoMenuConfig: setConfig,
    resetMenu,
    sendMenuConfigToWidget,
  } = useCustomizedNavigation(hasWorkspace);

  const bar = getBar(config);
  const chosen = getChosen(config);
  const offered = getOffered(config, defaultConfig);
  const isFull = isBarFull(config);
  const slotsCount = AppConstants.MAX_NAVIGATION_ITEMS_COUNT - mandatoryCount;
  const rowsCount = slotsCount + offered.length;
  const freeSlots = Array.from(
    { length: AppConstants.MAX_NAVIGATION_ITEMS_COUNT - bar.length },
    (_, index) => bar.length + index,
  );

  const apply = () => {
    if (!onApply || !isApplyActive) return;
    onApply();
    dispatch(setMenuConfig({ config, logAnalytics: true }));
    const [first] = bar;
    if (first) dispatch(changeStartScreen(first.name));
    sendMenuConfigToWidget(config);
    overlay.onDismiss();
  };

  const renderHeader = () => (
    <View style={styles.header}>
      <Text brandColor="link" onPress={resetMenu} style={styles.headerAction} testId="reset">
        {t('customizeNavigation.overlay.dismiss')}
      </Text>
      <Text isHeaderView numberOfLines={2} style={styles.headerTitle}>
        {t('customizeNavigation.overlay.title')}
      </Text>
      <Text
        brandColor={isApplyActive ? 'link' : 'fadeText'}
        disabled={!isApplyActive}
        onPress={apply}
        style={styles.headerAction}
        testId="done"
      >
        {t('customizeNavigation.overlay.apply')}
      </Text>
    </View>
  );

  const hint = t('customizeNavigation.overlay.preview.description', { count: slotsCount });

  return (
    <BottomSheet
      {...overlay}
      behavior="bottom"
      renderHeader={renderHeader}
      title={t('customizeNavigation.overlay.title')}
    >
      <Text brandColor="fadeText" style={[styles.hint, isLow && styles.lowHint]} testId={hint}>
        {hint}
      </Text>
      <View style={[styles.content, isLow && styles.lowContent]}>
        <View style={isLow ? styles.column : styles.slots}>
          <DraggableList<Slot>
            data={[...chosen, ...freeSlots]}
            keyExtractor={(slot) => (isEntry(slot) ? slot.name : `slot-${slot}`)}
            onDragEnd={({ data }) => setConfig(reorderChosen(config, data.filter(isEntry)))}
            renderItem={({ item: slot, index, drag }) => {
              if (!isEntry(slot)) {
                return <CustomizeNavigationPlaceholder title={`Navigation Item ${slot}`} />;
              }
              const title = getBottomMenuTitle(slot);
              return (
                <CustomizeNavigationItem
                  containerAccessibilityLabel={`${title}-checked-${index + 1}of${rowsCount}`}
                  drag={drag}
                  highlighSelectedItem
                  icon={getBottomMenuIcon(slot)}
                  isSelected
                  onPress={() => setConfig(toggleEntry(config, slot.name))}
                  rightIconHint="drag-to-reorder-your-position"
                  showDottedBorder
                  title={title}
                />
              );
            }}
            scrollEnabled={isLow}
          />
        </View>
        <ScrollView style={isLow ? styles.column : styles.offers}>
          {offered.map((item, index) => {
            const title = getBottomMenuTitle(item);
            const place = `${slotsCount + index + 1}of${rowsCount}`;
            return (
              <CustomizeNavigationItem
                key={item.name}
                containerAccessibilityLabel={`${title}-${place}${isFull ? 'Disabled' : 'Active'}`}
                icon={getBottomMenuIcon(item)}
                isCheckboxDisabled={isFull}
                isSelected={false}
                onPress={() => setConfig(toggleEntry(config, item.name))}
                rightIcon={null}
                title={title}
              />
            );
          })}
        </ScrollView>
      </View>
      <NavigationPreview items={bar} />
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    header: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: metrics.gridStep,
      minHeight: HEADER_MIN_HEIGHT,
      paddingHorizontal: 2 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.border2,
    },
    headerAction: { paddingVertical: metrics.gridStep, fontSize: 16 },
    headerTitle: { flexShrink: 1, fontSize: 16, textAlign: 'center' },
    content: {
      flex: 1,
      alignSelf: 'center',
      width: '100%',
      maxWidth: 640,
      paddingHorizontal: 2 * metrics.gridStep,
    },
    hint: { padding: 2 * metrics.gridStep, textAlign: 'center' },
    lowContent: { flexDirection: 'row', gap: 2 * metrics.gridStep, maxWidth: undefined },
    lowHint: { paddingVertical: metrics.gridStep },
    column: { flex: 1 },
    slots: { height: 300 },
    offers: { flex: 1, borderTopWidth: 1, borderTopColor: colors.border2 },
  });
