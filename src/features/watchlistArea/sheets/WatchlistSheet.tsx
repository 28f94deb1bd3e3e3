import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { RadioButton } from '@/components/inputs/RadioButton';
import { FlatList } from '@/components/lists/FlatList';
import { Icon } from '@/components/pictures/Icon';
import { EditableListItem } from '@/components/rows/EditableListItem';
import { StillTabs } from '@/components/screen/StillTabs';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { isOwn, type WatchlistEntry } from '@/features/watchlists/lists';
import {
  areListsMissing,
  getNewKeys,
  getWatchListsIsLoading,
  getWlKeySymbolLenList,
} from '@/features/watchlists/selectors';
import { WatchListTabType } from '@/features/watchlists/service';
import { resetWatchlistOrder, setWatchListsSortOrder } from '@/features/watchlists/slice';
import { useLoadWatchlist } from '@/features/watchlists/useLoadWatchlist';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { type Overlays, WS_WORKSPACE_TABS } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';
import { testIdProps } from '@/utils/testIdProps';

type WatchlistSheetParams = {
  /** The list on screen. */
  selectedWatchlistItem?: WatchlistEntry;
  onSubmit: (list: WatchlistEntry | null) => void;
  /** Called when a user without lists wants to create the first one. */
  handleOpenWatchlistEditor: () => void;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WatchlistSheet]: WatchlistSheetParams;
  }
}

const { PrivateWatchlist, TavrinWatchlist } = WatchListTabType;
const { myWatchlist, tavrinWatchlist } = WS_WORKSPACE_TABS;
const routes = [{ key: myWatchlist }, { key: tavrinWatchlist }];

type RowProps = {
  list: WatchlistEntry & { symbolLength: number };
  isPicked: boolean;
  onPick: () => void;
  /** The drag handle is only shown with it. */
  drag?: () => void;
};

function Row({ list: { name, symbolLength }, isPicked, onPick, drag }: RowProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <EditableListItem
      isChildrenAccessibile={false}
      isParentAccessible={false}
      itemDescription={name}
      leftIcon={null}
      onReorder={drag}
      style={styles.row}
    >
      <PressArea
        {...testIdProps(`watchlist-selection-item-${name}`, {
          selected: isPicked,
          checked: isPicked,
        })}
        accessibilityRole="radio"
        onPress={onPick}
        style={styles.choice}
      >
        <RadioButton isAccessible={false} isSelected={isPicked} onPress={onPick} />
        <View style={styles.fill}>
          <Text brandColor="headText" numberOfLines={2} type="header">
            {name}
          </Text>
          <Text brandColor="label">{t('watchlist.symbolCount', { count: symbolLength })}</Text>
        </View>
      </PressArea>
    </EditableListItem>
  );
}

function NoLists({ onNewPress }: { onNewPress?: () => void }) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const label = t('contextMenuOptions.watchlistTopMenu.new');
  return (
    <View style={styles.empty}>
      <Text>{t('watchlist.empty.title')}</Text>
      {onNewPress && (
        <PressArea
          {...testIdProps('new_workspace', { accessibilityLabel: label })}
          accessibilityRole="button"
          onPress={onNewPress}
          style={styles.choice}
        >
          <Icon
            color={colors.link}
            name="Tavrin/plus_square"
            size={20}
            testId="create-workspace-button"
          />
          <Text brandColor="link">{label}</Text>
        </PressArea>
      )}
    </View>
  );
}

/** Lets users choose the list to show, and sort their own lists. */
export function WatchlistSheet({
  selectedWatchlistItem,
  onSubmit,
  handleOpenWatchlistEditor,
  onDismiss,
  multiOverlay,
}: WatchlistSheetParams & OverlayProps) {
  const dispatch = useDispatch();
  const styles = useThemeStyle(styleCreator);
  const [picked, setPicked] = useState(selectedWatchlistItem ?? null);
  const [type, setType] = useState(selectedWatchlistItem?.watchlistType ?? PrivateWatchlist);
  const lists = useSelector(getWlKeySymbolLenList(type));
  const newKeys = useSelector(getNewKeys);
  // A new list gets another key when it has been saved at the service.
  const pickedKey = picked && (getOwn(newKeys, picked.key) ?? picked.key);
  const areOwn = isOwn({ watchlistType: type });
  const hasFailed = useSelector(areListsMissing(type));
  const isLoading = useSelector(getWatchListsIsLoading);
  const loadWatchlists = useLoadWatchlist();

  const openEditor = () => {
    onDismiss();
    handleOpenWatchlistEditor();
  };

  return (
    <BottomSheet
      visible
      withCloseButton
      multiOverlay={multiOverlay}
      onDismiss={() => {
        dispatch(resetWatchlistOrder());
        onDismiss();
      }}
      onRightTextClick={() => {
        onSubmit(picked);
        onDismiss();
      }}
      rightText={t('common.done')}
      title={t('watchlist.selectWl')}
    >
      {/* A strip of tabs needs a navigator, to know whether it is in front. */}
      <NavigationIndependentTree>
        <NavigationContainer documentTitle={{ enabled: false }}>
          <StillTabs
            alwaysAccessible
            descriptors={{
              [myWatchlist]: {
                options: { title: t('watchlist.type.myWatchLists') },
              },
              [tavrinWatchlist]: {
                options: { title: t('watchlist.type.tavrinWatchlists') },
              },
            }}
            chosen={areOwn ? myWatchlist : tavrinWatchlist}
            onChoose={(key) => setType(key === myWatchlist ? PrivateWatchlist : TavrinWatchlist)}
            routes={routes}
          />
        </NavigationContainer>
      </NavigationIndependentTree>
      {hasFailed && (
        <FailedLoad
          message={t('common.error.communicationMessage')}
          onRetry={loadWatchlists}
          testId="watchlist"
          title={t('common.error.communicationTitle')}
        />
      )}
      {!hasFailed &&
        lists.length === 0 &&
        (isLoading ? (
          <Loader style={styles.fill} />
        ) : (
          <NoLists onNewPress={areOwn ? openEditor : undefined} />
        ))}
      {lists.length > 0 && (
        <FlatList
          key={type}
          data={lists}
          extraData={picked}
          flatListComponent="draggable"
          keyField="key"
          onDragEnd={({ data }) => dispatch(setWatchListsSortOrder(data))}
          renderItem={({ item, drag }) => (
            <Row
              drag={areOwn ? drag : undefined}
              isPicked={item.key === pickedKey}
              list={item}
              onPick={() => setPicked(item)}
            />
          )}
        />
      )}
    </BottomSheet>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    row: {
      paddingRight: metrics.gridStep,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
      backgroundColor: colors.panel,
    },
    choice: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 2 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      paddingVertical: 1.5 * metrics.gridStep,
    },
    empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: metrics.gridStep },
  });
