import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import gridPage from '@/../assets/pages/grid.html';
import { useThemeName } from '@/hooks/useThemeName';
import { NavigationService } from '@/hub/NavigationService';
import { isTextKey, t } from '@/i18n/t';
import { translator } from '@/i18n/translator';
import { LocalPage, type LocalPageHandle, type LocalPageProps } from '@/platform/pages/LocalPage';
import { getPreferences } from '@/store/user/getPreferences';
import { cultureDateFormats } from '@/utils/cultureDateFormats';
import { getZoneName } from '@/utils/zoneOffsets';

import { FailedLoad } from '../feedback/FailedLoad';
import { Loader } from '../feedback/Loader';
import type { ReadRow } from '../lists/useReadRow';
import type {
  GridInitParams,
  GridPageFunctions,
  GridPageMessage,
  GridPageName,
  GridPageSettings,
  GridRow,
  NativeGridParams,
} from './gridPageTypes';
import { getGridTexts } from './gridTexts';

/** Changes a grid that is already shown. Calls before the page has loaded are lost. */
export type GridHandle = Omit<GridPageFunctions, 'init' | 'setTheme'>;

type PageProps = Omit<
  LocalPageProps<GridPageFunctions, GridPageMessage>,
  'ref' | 'source' | 'onMessage' | 'onLoadEnd' | 'onError'
>;

export type AGGridWebViewProps = PageProps & {
  ref?: Ref<GridHandle>;
  sourceFile: GridPageName;
  /** The rows that the page asks for when it starts. Later changes go through the handle. */
  data: readonly GridRow[];
  /** The columns as the page reported them, or with `overrideColumnDefs` their definitions. */
  initialGridColumnState?: GridInitParams['initialGridColumnState'];
  initialGridFilterModel?: GridInitParams['initialGridFilterModel'];
  additionalNativeGridParams?: NativeGridParams;
  /** Shared with a list that takes turns with the grid. */
  readRow?: ReadRow;
  /** Called when the page has loaded and got its settings. */
  onLoadEnd?: () => void;
  /** Called with every message before the grid itself handles it. */
  onEvent?: (message: GridPageMessage) => void;
  /** Keeps the activity indicator over the page. */
  isPending?: boolean;
};

const getDateOrder = (culture: string) =>
  (cultureDateFormats[culture] ?? 'YYYY-MM-DD').replace(/[^DMY]/g, '').replace(/(.)\1+/g, '$1');

/** A table of market data, drawn by a page that the app brings along. */
export function AGGridWebView({
  ref,
  sourceFile,
  data,
  initialGridColumnState,
  initialGridFilterModel,
  additionalNativeGridParams,
  readRow,
  onLoadEnd,
  onEvent,
  isPending = false,
  ...pageProps
}: AGGridWebViewProps) {
  const page = useRef<LocalPageHandle<GridPageFunctions>>(null);
  const [stage, setStage] = useState<'loading' | 'shown' | 'failed'>('loading');
  const [attempt, setAttempt] = useState(0);
  const theme = useThemeName();
  const preferences = useSelector(getPreferences);

  // Other settings load the page anew.
  const settings: GridPageSettings = {
    name: sourceFile,
    texts: getGridTexts(),
    language: translator.locale.slice(0, 2),
    dateOrder: getDateOrder(preferences.culture),
  };

  useEffect(() => page.current?.call('setTheme', theme), [theme]);

  useImperativeHandle(ref, () => ({
    setData: (rows) => page.current?.call('setData', rows),
    addItems: (rows, start) => page.current?.call('addItems', rows, start),
    prependItems: (rows) => page.current?.call('prependItems', rows),
    updateItems: (rows) => page.current?.call('updateItems', rows),
    setTitles: (columnDefs) => page.current?.call('setTitles', columnDefs),
    setSelectedSymbols: (symbols) => page.current?.call('setSelectedSymbols', symbols),
    setSelectMode: (isOn) => page.current?.call('setSelectMode', isOn),
    showHideDropArea: (isShown) => page.current?.call('showHideDropArea', isShown),
  }));

  const start = () => {
    page.current?.call('init', {
      theme,
      userUTCOffset: preferences.utcOffset,
      userTimeZone: getZoneName(preferences),
      initialGridColumnState,
      initialGridFilterModel,
      firstRow: readRow?.get(),
      ...additionalNativeGridParams,
    });
    setStage('shown');
    onLoadEnd?.();
  };

  const handleMessage = (message: GridPageMessage) => {
    // A message that a screen cannot handle must not break the screen.
    try {
      onEvent?.(message);
      if (message.type === 'onGridReady') page.current?.call('setData', data);
      if (message.type === 'onReadRowChange') readRow?.note(message.row);
      if (message.type === 'onShowMessage') showNotice(message.payload.i18n);
    } catch {
      // The page and the screen simply go on.
    }
  };

  const retry = () => {
    setStage('loading');
    setAttempt(attempt + 1);
  };

  return (
    <View style={styles.container}>
      <LocalPage
        title={settings.texts.title}
        {...pageProps}
        key={attempt}
        injectedScript={`window.gridPage = ${JSON.stringify(settings)};`}
        onError={() => setStage('failed')}
        onLoadEnd={start}
        onMessage={handleMessage}
        ref={page}
        source={gridPage}
      />
      {stage === 'failed' && <FailedLoad onRetry={retry} style={styles.error} />}
      {stage !== 'failed' && (isPending || stage === 'loading') && (
        <View pointerEvents="none" style={styles.loader}>
          <Loader />
        </View>
      )}
    </View>
  );
}

const showNotice = (key: string) =>
  NavigationService.getNotificationManager()?.show({ message: isTextKey(key) ? t(key) : key });

const styles = StyleSheet.create({
  container: { flex: 1 },
  error: StyleSheet.absoluteFill,
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
