import { StyleSheet, View } from 'react-native';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { createWatchlistSelectorsById } from '@/features/watchlists/selectors';
import { endEditMode } from '@/features/watchlists/slice';
import { WidgetHeaderIcon } from '@/features/workspace/components/WidgetHeaderIcon';
import { ListTab } from '@/features/workspace/savedWatchlist';
import { getActiveWatchlist } from '@/features/workspace/selectors';
import { useWatchlistActions } from '@/features/workspace/useWatchlistActions';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

/** The actions for the user's own list in the active tab. */
export function WatchlistTopMenu() {
  const dispatch = useDispatch();
  const { key = '', selectedTab } = useSelector(getActiveWatchlist);
  const editMode = useSelector(createWatchlistSelectorsById(key).getEditMode, shallowEqual);
  const { onAddToWatchList, onEditthisWatchList } = useWatchlistActions();

  if (editMode) {
    const isRefused = Boolean(editMode.error);
    return (
      <Text
        containerStyle={[styles.done, isRefused && styles.refused]}
        disabled={isRefused}
        onPress={() => dispatch(endEditMode(key))}
        testId="watchlist-widget-done"
        type="link"
      >
        {t('watchlist.headerButton.done')}
      </Text>
    );
  }
  if (selectedTab === ListTab.Curated) return null;

  return (
    <View style={styles.icons}>
      {key !== '' && (
        <WidgetHeaderIcon
          accessibilityLabel="add to watchlist"
          name="Tavrin/plus"
          onPress={() => onAddToWatchList()}
        />
      )}
      <WidgetHeaderIcon
        accessibilityLabel="add to new watchlist"
        name="Tavrin/new-icon"
        onPress={() => onAddToWatchList(false, true)}
      />
      {key !== '' && (
        <WidgetHeaderIcon
          accessibilityLabel="edit"
          name="Tavrin/edit-icon"
          onPress={onEditthisWatchList}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  icons: { flexDirection: 'row' },
  done: { justifyContent: 'center', padding: 1.5 * metrics.gridStep },
  refused: { opacity: 0.6 },
});
