import { useIsFocused } from '@react-navigation/native';
import { type RefObject, use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useSelector } from 'react-redux';

import { configService } from '@/config/configService';
import { OuterFocusContext } from '@/hooks/context/outerFocus';
import { useAppState } from '@/hooks/device/useAppState';
import { useLoader } from '@/hooks/useLoader';
import { useThemeName } from '@/hooks/useThemeName';
import { useTopic } from '@/hooks/useTopic';
import { t } from '@/i18n/t';
import { translator } from '@/i18n/translator';
import { isIOS } from '@/platform/device/device';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';
import { importStateFromFile } from '@/services/files/importStateFromFile';
import { getFreshAccessToken } from '@/services/http/apiClient';
import { onNetworkReturn } from '@/services/onNetworkReturn';
import { getPreferences } from '@/store/user/getPreferences';
import { getToken } from '@/store/user/selectors';
import { colors, getSeriesColors, type ThemeName } from '@/theme/colors';
import { getDatePattern, getTimePattern } from '@/utils/dates';

import type {
  ChartingFunctions,
  ChartingPageSettings,
  ChartingTheme,
  HeldChart,
} from './chartingPageTypes';
import { getChartingTexts } from './chartingTexts';
import { showMessage } from './pageNotices';
import { getIsHistoricalGridActive } from './selectors';

const UPDATE_FREQUENCY = 60_000;

const getTheme = (theme: ThemeName): ChartingTheme => ({
  theme,
  colors: colors[theme],
  colorPallette: getSeriesColors(theme),
});

type ChartingHost = {
  /** The host's own reason to show the app's loader. */
  isBusy: boolean;
  /** The commands of headers, menus and sheets are for this chart. */
  isInFront: boolean;
  onEvent?: (event: { type: 'onUnsavedWork'; isUnsaved: boolean }) => void;
};

/**
 * The common parts of all hosts of interactive charts: the page's settings and rights, the shared
 * part of its start data, and updates of token and theme while it runs.
 */
export function useChartingPage(
  page: RefObject<LocalPageHandle<ChartingFunctions> | null>,
  { isBusy, isInFront, onEvent }: ChartingHost,
) {
  const theme = useThemeName();
  const accessToken = useSelector(getToken)?.access_token ?? '';
  const [isImporting, setIsImporting] = useState(false);
  const { culture, timeZone, utcOffset } = useSelector(getPreferences);
  // Other settings load the page anew, and it goes on with what it showed.
  const settings: ChartingPageSettings = {
    texts: getChartingTexts(),
    language: translator.locale.slice(0, 2),
    datePattern: getDatePattern(culture),
    timePattern: getTimePattern(culture, ''),
    zone: { timeZone, utcOffset },
  };
  const { Tavrin, TavrinMenu, menuAppKey } = configService.getEnv();
  const datafeedUrl = `${Tavrin}/search/v1/advancedcharting`;

  useLoader(isBusy || isImporting || undefined);
  useEffect(() => page.current?.call('renewToken', accessToken), [page, accessToken]);
  useEffect(() => page.current?.call('setTheme', getTheme(theme)), [page, theme]);

  useEffect(() => onNetworkReturn(() => page.current?.call('endSilence')), [page]);

  const { appState } = useAppState();
  const isFocused = useIsFocused();
  // Its grid lies above the chart, and shows what this has read last.
  const hasGrid = useSelector(getIsHistoricalGridActive) && isInFront;
  const isAround = use(OuterFocusContext) && appState === 'active';
  const isSeen = isAround && (isFocused || hasGrid);
  useEffect(() => page.current?.call('setIsSeen', isSeen), [isSeen, page]);
  useTopic('connection-found', () => page.current?.call('refresh'), isSeen);

  // The system may end a page while the app is away. The next one goes on with what it showed.
  const held = useRef<HeldChart>(undefined);

  // An error or another chart may take its place, and then there is nothing left to lose.
  const forgetWork = useEffectEvent(() => onEvent?.({ type: 'onUnsavedWork', isUnsaved: false }));
  useEffect(() => () => forgetWork(), []);

  async function renewToken() {
    const renewed = await getFreshAccessToken(accessToken).catch(() => undefined);
    page.current?.call('renewToken', renewed ?? accessToken);
  }

  async function importState() {
    setIsImporting(true);
    await importStateFromFile().then(
      (state) => page.current?.call('loadChartState', state),
      () => showMessage(t('common.error.failToImport')),
    );
    setIsImporting(false);
  }

  return {
    pageProps: {
      title: settings.texts.title,
      injectedScript: `window.chartingPage = ${JSON.stringify(settings)};`,
      needs: { connect: [Tavrin, TavrinMenu] },
    },
    createInit: () => ({
      ...getTheme(theme),
      datafeedUrl,
      storageUrl: datafeedUrl,
      userPreferenceUrl: `${TavrinMenu}/user-preferences`,
      tavrinKongApiKey: menuAppKey,
      accessToken,
      updateFrequency: UPDATE_FREQUENCY,
      isSeen,
      mobileHeaders: `Mobile/${isIOS ? 'ios' : 'android'}`,
      held: held.current,
    }),
    /** Handles the requests of the page to the app. */
    answerPage({ type, held: shown }: { type: string; held?: HeldChart }) {
      if (type === 'onTokenRefused') void renewToken();
      if (type === 'onChartImportRequested') void importState();
      if (type === 'onUnsavedWork') held.current = shown;
    },
  };
}
