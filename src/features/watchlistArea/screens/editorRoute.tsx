import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { twoLineTitle } from '@/components/screen/stackHeaderStyles';
import { Text } from '@/components/text/Text';
import type { WatchlistEntry } from '@/features/watchlists/lists';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import type { WATCHLIST_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { WatchListEditor } from '../components/picker/WatchListEditor';
import { getSelectedSymbols } from '../picker/selectors';

/** Without `targetWatchlist`, the symbols are for a new list. */
type EditorParams = { targetWatchlist?: WatchlistEntry };

declare module '@/hub/routes' {
  interface RouteParams {
    [WATCHLIST_ROUTES.WatchlistEditor]: EditorParams | undefined;
  }
}

type EditorProps = Pick<ScreenProps<typeof WATCHLIST_ROUTES.WatchlistEditor>, 'route'>;

export function WatchlistEditorScreen({ route }: EditorProps) {
  const { offlineMessageHeight } = useOfflineModeInfo();
  return (
    <View style={[styles.fill, { paddingTop: offlineMessageHeight }]}>
      <WatchListEditor targetWatchlist={route.params?.targetWatchlist} />
    </View>
  );
}

function WatchlistEditorSaveButton({ targetWatchlist }: EditorParams) {
  const symbols = useSelector(getSelectedSymbols);
  const { onAddPicked } = useAddToWatchlist();
  const name = targetWatchlist ? 'done' : 'next';

  const save = () => {
    onAddPicked(symbols, targetWatchlist);
    if (targetWatchlist) NavigationService.goBack();
  };

  return (
    <Text
      brandColor={symbols.length > 0 ? 'link' : 'label'}
      containerStyle={styles.save}
      disabled={symbols.length === 0}
      onPress={save}
      testId={name}
      type="link"
    >
      {t(`common.${name}`)}
    </Text>
  );
}

/** The header of the editor: the target of the symbols, and the button that adds them. */
export function getEditorOptions({ route: { params } }: EditorProps): HeaderOptions {
  const title = params?.targetWatchlist?.name ?? t('watchlist.editor.titleNewSuffix');
  return {
    headerTitle: () => (
      <Text isBold isHeaderView {...twoLineTitle} brandColor="headText" style={styles.title}>
        {t('watchlist.editor.title', { title })}
      </Text>
    ),
    headerTitleContainerStyle: styles.titleContainer,
    headerLeft: () => <HeaderBackButton canGoBack onPress={NavigationService.goBack} />,
    headerRight: () => <WatchlistEditorSaveButton {...params} />,
  };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Leaves the button its line beside a list with a long name.
  titleContainer: { maxWidth: '50%' },
  title: { fontSize: 16, lineHeight: 20, textAlign: 'center' },
  save: { padding: 1.5 * metrics.gridStep, paddingRight: 2 * metrics.gridStep },
});
