import type { ChartPageEvent } from '@/features/advancedCharts/pageTypes';
import { INDICATORS } from '@/features/charts/indicators';
import { hasWords } from '@/utils/straightenQuotes';

import { post } from '../bridge';
import { openForm, openMenu, openSearch, type Row, TYPING_PAUSE } from '../charting/dialogs';
import { texts } from '../charting/page';
import { getFreeHue, withoutSeries, withSeries } from './changes';
import type { Datafeed } from './datafeed';
import { getShortName, getUnit, isPrice, type Scene, type SceneSeries } from './scene';
import { type ChartState, type Resolution, STYLES, type StudySpec } from './state';
import {
  countHues,
  findLack,
  getInputs,
  getStudyTitle,
  isValidInput,
  readInput,
  studies,
} from './studies/studies';

export type Desk = {
  getState: () => ChartState;
  getScene: () => Scene;
  /** What is drawn, and what can be chosen instead. */
  getResolutions: () => { shown: Resolution; offered: readonly Resolution[] };
  change: (update: (state: ChartState) => ChartState) => void;
  hasWatchlists: boolean;
  search: Datafeed['search'];
  /** Asks for currency, unit and shift, and then plots the symbol. */
  offer: (key: string, name: string, isAnchor: boolean) => void;
};

export const resolutionNames = {
  '1H': texts.hourly,
  '1D': texts.daily,
  '1W': texts.weekly,
  '1M': texts.monthly,
};

export const openSymbolSearch = (desk: Desk, isAnchor: boolean) =>
  openSearch(
    isAnchor ? texts.symbol : texts.compare,
    async (text) =>
      (await desk.search(text)).map((symbol) => ({
        label: symbol.description,
        detail: [symbol.name, getUnit(symbol)].filter(Boolean).join(' · '),
        run: () =>
          symbol.isGifted
            ? post<ChartPageEvent>({ type: 'onAddGiftedSymbol', symbol: symbol.name })
            : desk.offer(symbol.name, symbol.description || symbol.name, isAnchor),
      })),
    TYPING_PAUSE,
  );

export function openStudies({ getScene, change }: Desk) {
  const [anchor, ...compared] = getScene().series;
  const rows = [...INDICATORS].sort().map((name): Row => {
    const lack = findLack(name, anchor?.symbol, compared.length);
    return {
      label: getStudyTitle(name),
      detail: lack && texts[lack],
      isDisabled: Boolean(lack),
      run: () =>
        change((state) => ({
          ...state,
          studies: [
            ...state.studies,
            {
              id: Math.random().toString(36).slice(2),
              name,
              inputs: [],
              hue: getFreeHue(state, countHues(name)),
            },
          ],
        })),
    };
  });
  openSearch(texts.studies, (text) => rows.filter(({ label }) => hasWords(label, text)));
}

export function openResolutions({ getResolutions, change }: Desk) {
  const { shown, offered } = getResolutions();
  openMenu(
    texts.resolution,
    offered.map((resolution) => ({
      label: resolutionNames[resolution],
      isChosen: resolution === shown,
      run: () => change((state) => ({ ...state, resolution })),
    })),
  );
}

export const getStyleRows = ({ getState, getScene, change }: Desk): Row[] =>
  STYLES.map((style) => ({
    label: texts[style],
    isChosen: style === getState().style,
    isDisabled: style === 'candles' && !getScene().series[0]?.symbol?.hasRange,
    run: () => change((state) => ({ ...state, style })),
  }));

export function openSeriesMenu(
  { getState, change, offer, hasWatchlists }: Desk,
  { spec, symbol }: SceneSeries,
) {
  const { key, isHidden, calculation } = spec;
  const name = symbol?.description || getShortName(spec, symbol);
  const rows: (Row | false)[] = [
    {
      label: isHidden ? texts.show : texts.hide,
      run: () => change((state) => withSeries(state, { key, isHidden: !isHidden })),
    },
    !calculation && { label: texts.convert, run: () => offer(key, name, false) },
    hasWatchlists &&
      isPrice(key, symbol) && {
        label: texts.addToWatchlist,
        run: () => post<ChartPageEvent>({ type: 'onAddToWatchlist', data: { symbol: key } }),
      },
    {
      label: texts.remove,
      isDisabled: getState().series.length === 1,
      run: () => change((state) => withoutSeries(state, [key])),
    },
  ];
  openMenu(
    name,
    rows.filter((row) => row !== false),
  );
}

export function openStudyMenu({ change }: Desk, spec: StudySpec) {
  const title = getStudyTitle(spec.name);
  const names = Object.keys(studies[spec.name].inputs ?? {});
  const replace = (...next: StudySpec[]) =>
    change((state) => ({
      ...state,
      studies: state.studies.flatMap((one) => (one.id === spec.id ? next : one)),
    }));

  const toInputs = (values: readonly string[]) =>
    names.map((name, index) => readInput(name, values[index] ?? ''));

  const editInputs = () =>
    openForm(title, {
      fields: getInputs(spec).map((value, index) => ({
        label: (names[index] ?? '').replace(/^\w/, (first) => first.toUpperCase()),
        value: String(value),
        isNumber: true,
      })),
      button: texts.apply,
      findFault: (values) =>
        names.every((name, index) => isValidInput(name, toInputs(values)[index])) ? undefined : '',
      submit: (values) => replace({ ...spec, inputs: toInputs(values) }),
    });

  openMenu(title, [
    ...(names.length > 0 ? [{ label: texts.settings, run: editInputs }] : []),
    {
      label: spec.isHidden ? texts.show : texts.hide,
      run: () => replace({ ...spec, isHidden: !spec.isHidden }),
    },
    { label: texts.remove, run: () => replace() },
  ]);
}
