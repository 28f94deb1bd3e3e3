/*
 * Runs the chart page: it holds the state and connects the board, the toolbars, the layouts and
 * the histories with the messages to and from the app. A change by the user, like many a call from
 * the app, goes through change, which shows the new state and reports it. Showing draws at once
 * with the histories at hand, loads the rest, and draws again as they arrive. Since loads may end
 * after the state has moved on, states are replaced as a whole and compared by identity.
 */
import { dequal } from 'dequal';

import type {
  AdvancedChartFunctions,
  AdvancedChartInitPayload,
  ChartPageEvent,
  FirstSymbol,
} from '@/features/advancedCharts/pageTypes';

import { isCalculatedKey } from '@/features/charts/calculationKinds';
import { mergeChanges } from '@/utils/mergeChanges';

import { post } from '../bridge';
import { createClient } from '../charting/client';
import { exportRows, getExportMenuRows } from '../charting/exports';
import { keepFresh } from '../charting/keepFresh';
import { createLayouts } from '../charting/layouts';
import { createLayoutStore, toStored } from '../charting/layoutStore';
import { startOpening } from '../charting/opening';
import { notify, texts } from '../charting/page';
import { createBoard } from './board';
import { readRequest, withCalculation, withSavedCurve } from './calculations';
import {
  toFront,
  withAnchor,
  withCompared,
  withOwnHues,
  withoutSeries,
  withSeries,
} from './changes';
import { createDatafeed } from './datafeed';
import { createHistories } from './histories';
import { type Desk, openSeriesMenu, openStudyMenu } from './menus';
import { createRows } from './rows';
import { canShowHours, getOperands, getShortName, getShownResolution, isPrice } from './scene';
import {
  type ChartState,
  emptyState,
  priceSource,
  readState,
  RESOLUTIONS,
  type SeriesSpec,
} from './state';
import { createToolbars } from './toolbars';

const tell = post<ChartPageEvent>;

const DAY_RESOLUTIONS = RESOLUTIONS.filter((resolution) => resolution !== '1H');

/** After these, a card asks again for what has failed. Later on, each refresh does so. */
const EARLY_PAUSES = [3000, 9000, 21_000];

/**
 * Adds the symbols in turn, or merges their terms into the series with the same key. An undefined
 * entry falls back to the empty name, and an empty name leaves the state as it is.
 */
const withSymbols = (state: ChartState, symbols: readonly (FirstSymbol | undefined)[]) =>
  symbols.reduce<ChartState>(
    (next, { name: key, ...terms } = { name: '' }) =>
      key ? withSeries(next, { key, ...terms }) : next,
    state,
  );

/** The symbols with which the host opens the chart. */
const createFirstState = ({ symbol, compareSymbols = [], isDaily }: AdvancedChartInitPayload) =>
  withSymbols(isDaily ? { ...emptyState, resolution: '1D' } : emptyState, [
    symbol,
    ...compareSymbols,
  ]);

/**
 * The state of a saved layout. That of another program cannot be read, but its symbol can be shown.
 * In one that was joined from two, the symbol may have lost the first place.
 */
function readLayout(layout: unknown, symbol = '') {
  // A calculated key is kept whole, since those made here have an underscore of their own, as in
  // AGGREGATE_1. Any other symbol is cut at its first underscore, so that ABC_X becomes ABC.
  const key = isCalculatedKey(symbol) ? symbol : symbol.split('_', 1)[0];
  // If the bare symbol cannot be read either, the result is undefined. Callers then leave the
  // chart as it is or, while opening, go on to the next source.
  const state = readState(layout) ?? readState({ series: [{ key }] });
  return state && withOwnHues({ ...state, series: toFront(state.series, key) });
}

/** Starts the chart, and returns the functions that the app can call. */
export function startChart(init: AdvancedChartInitPayload): Omit<AdvancedChartFunctions, 'init'> {
  const client = createClient(init);
  const datafeed = createDatafeed(client, init.datafeedUrl);
  const histories = createHistories(datafeed);
  // Only show assigns this, and nothing alters it in place. The checks for a newer state or for no
  // change at all compare references and rely on that.
  let state = emptyState;
  /** The layout that the app has heard of, or sent, last. */
  let told: unknown;
  // Stays set after the first complete export; from then on, finished loads and refreshes send the
  // rows again.
  let isExported = false;

  /** The state with the present names of its calculations. */
  const getNamedState = () => ({
    ...state,
    series: state.series.map((spec) => {
      // A calculation whose history is not loaded, or has failed, keeps the name that its spec
      // already has, so a saved layout does not lose it.
      const history = histories.get(spec);
      return isCalculatedKey(spec.key) && typeof history === 'object'
        ? { ...spec, name: history.symbol.description }
        : spec;
    }),
  });
  const getPayload = () => ({
    symbol: state.series[0]?.key ?? '',
    resolution: getResolutions().shown,
    layout: getNamedState(),
  });
  const getResolutions = () => ({
    shown: getShownResolution(state, histories.get),
    offered: canShowHours(state, histories.get) ? RESOLUTIONS : DAY_RESOLUTIONS,
  });

  const { savedChartData: ofWidget } = init;
  const layouts = createLayouts(
    createLayoutStore(client, {
      base: init.userPreferenceUrl,
      chartType: 'AdvancedCharting',
      isOfWidget: init.fromWs,
      readState,
    }),
    {
      getPayload: () => ({ ...getPayload(), days: board.getDays()?.toString() }),
      getAdditions: () => [
        ...state.series.slice(1).map(({ key }) => key),
        ...state.studies.map(({ name }) => name),
      ],
      show({ state: saved, symbol, days }) {
        const next = readLayout(saved, symbol);
        // Without days, Number gives NaN, which fails the comparison. The days go to the board
        // before show, because show draws at once.
        if (next && Number(days) > 0) board.startWithDays(Number(days));
        if (next) void show(next);
        return Boolean(next);
      },
      nameSymbol: ({ state: saved, symbol }) =>
        getShortName(readState(saved)?.series[0] ?? { key: symbol }),
    },
    ofWidget
      ? { shown: { id: ofWidget.layoutId || undefined, name: ofWidget.layoutName } }
      : init.held,
  );

  async function offer(key: string, name: string, isAnchor: boolean) {
    const own = { symbol: key, isAnchor };
    tell({ type: 'onSymbolPressed', data: { ...own, name } });
    const data = await board.showWait(datafeed.loadOffer(key)).catch(() => undefined);
    // Looked up after the wait, so that the app gets the terms that hold by then. For a symbol
    // that is not in the chart, all four are undefined.
    const { currency, uom, source, shiftBy } = state.series.find((one) => one.key === key) ?? {};
    const plotted = { currency, uom, source, shiftBy };
    if (data) tell({ type: 'onSymbolSearch', data: { ...data, ...own, plotted } });
    else notify(texts.loadFailed);
  }

  const desk: Desk = {
    getState: () => state,
    getScene: () => board.getScene(),
    getResolutions,
    hasWatchlists: init.hasWatchlists,
    change,
    search: datafeed.search,
    offer: (key, name, isAnchor) => void offer(key, name, isAnchor),
  };

  // The layouts must exist by now, because getLack is read from them at once. The toolbars are
  // created later, since they need the board, and are reached only through a callback, which must
  // not run before they exist.
  const board = createBoard({
    theme: init,
    getHistory: histories.get,
    onRetry: init.isMiniView ? undefined : readAgain,
    getLack: layouts.getLack,
    onPositive: (isPositive) => toolbars.allowLog(isPositive),
    onSeries: (series) => openSeriesMenu(desk, series),
    onStudy: (spec) => openStudyMenu(desk, spec),
  });

  const toolbars = createToolbars(desk, {
    showLastDays: board.showLastDays,
    getMenuRows: () => [
      ...(init.disabledFeatures.includes('header_saveload') ? [] : layouts.getMenuRows()),
      ...getExportMenuRows(board.getPicture, getNamedState),
    ],
  });

  let toldPrice = '';

  function draw() {
    const [first] = state.series;
    const anchor = first && histories.get(first);
    const symbol = typeof anchor === 'object' ? anchor.symbol : undefined;
    toolbars.show(state, symbol);
    board.show(state);

    const price = first && isPrice(first.key, symbol) ? first.key : '';
    // Drawing happens whenever a history arrives, so the anchor is told only when it differs from
    // the last one told. The empty text stands for no price, and as toldPrice starts with it, a
    // chart without one tells nothing at first.
    if (price !== toldPrice) tell({ type: 'onAnchorChanged', symbol: price });
    toldPrice = price;
  }

  async function load(spec: SeriesSpec, isNew: boolean, isJoined: boolean) {
    const known = histories.get(spec);
    // The prices may have moved since, and a calculation that joins them would not fit.
    if (known && isJoined) await histories.refresh(spec);
    const history = await histories.load(spec);
    // A history that was there before has already been drawn by show. Because known is read before
    // the refresh, one that the refresh has exchanged counts as different and is drawn.
    if (history !== known) draw();
    if (!isNew || spec.calculation || typeof history !== 'object') return;
    tell({ type: 'onAddSymbol', symbol: spec.key, isGifted: history.symbol.isGifted ?? false });
    tell({ type: 'onTrackSymbol', data: history.symbol });
  }

  async function show(next: ChartState) {
    // Kept before the state is replaced, to tell which series are gone and which are new. Only
    // keys are compared, so another currency makes a series neither.
    const before = state.series;
    const lacks = (series: SeriesSpec[], { key }: SeriesSpec) =>
      !series.some((one) => one.key === key);
    state = next;
    for (const gone of before.filter((one) => lacks(next.series, one)))
      tell({ type: 'onRemoveSymbol', symbol: `${gone.key}::series` });

    draw();
    // Going from A and B to B and C, A is reported as removed, C is new, and B, if its history is
    // known, is refreshed so that it fits C.
    const isJoined = next.series.some((one) => lacks(before, one));
    await Promise.all(next.series.map((spec) => load(spec, lacks(before, spec), isJoined)));
    // Another show has replaced the state during the loads and will finish on its own. Going on
    // would give keepOnly the series of an outdated state.
    if (state !== next) return;
    histories.keepOnly(next.series);
    tell({ type: 'onDataLoaded' });
    renewRows();
  }

  /** The app may be showing what it has exported. */
  function renewRows() {
    if (isExported) tell({ type: 'onRowsChanged', data: createRows(board.getScene()) });
  }

  /** All changes by the user go through this function. */
  function change(update: (current: ChartState) => ChartState) {
    // The state is replaced before the first await in show, so the payload below can be read
    // without waiting for any history.
    layouts.change(() => void show(update(state)));
    const { id: layoutId, name: layoutName } = layouts.getShown();
    const { symbol: savedSymbol, ...payload } = getPayload();
    const data = { layoutName, layoutId, savedSymbol, ...payload };
    told = payload.layout;
    tell({ type: 'onChartLayoutChanged', data });
  }

  // Takes the first source that yields a chart: the layout at hand, the one with the widget's id,
  // the last one if the host wants it, and then the host's symbols. An unreadable copy is passed
  // over when there is an id, as it would give no more than its symbol while the service may have
  // the whole layout.
  async function open() {
    const { layout, layoutId, savedSymbol } = ofWidget ?? { layout: init.held?.state };
    // The widget's own copy may be newer than the service's.
    const kept = !layoutId || readState(layout) ? readLayout(layout, savedSymbol) : undefined;
    if (kept) return show(kept);
    if (layoutId && (await layouts.openById(layoutId))) return;
    // The app names it next.
    if (init.awaitsLayout) return;
    if (init.loadLastChart && (await layouts.openLast())) return;
    // The state is set once this call returns its promise, so that keep need not wait for the
    // histories.
    const isShown = show(createFirstState(init));
    layouts.keep();
    await isShown;
  }

  async function refresh() {
    if (state.series.length === 0) return;
    const before = state.series.map(histories.get);
    await Promise.all(state.series.map(histories.refresh));
    // If each series still has the very same history, there is nothing new to draw or to send.
    if (state.series.every((spec, index) => histories.get(spec) === before[index])) return;
    draw();
    renewRows();
  }

  const hasFailed = () => state.series.some((series) => histories.get(series) === 'failed');
  const askAgain = () => {
    if (hasFailed()) void refresh();
  };

  /** Also loads what has failed before. */
  function readAgain() {
    // An empty chart has nothing to refresh, so its opening is tried again. As openAgain is set
    // further down, this must not run before then.
    if (state.series.length > 0) void refresh();
    else openAgain();
  }

  const follow = keepFresh(refresh, readAgain, () => state.series.length > 0 && !hasFailed(), init);

  function setIsSeen(isSeen: boolean) {
    if (isSeen) client.askAgain();
    follow(isSeen);
  }

  document.body.classList.toggle('card', init.isMiniView);
  if (init.isMiniView) document.body.replaceChildren(board.element);
  else document.body.replaceChildren(toolbars.top, board.element, toolbars.bottom);
  toolbars.show(state);
  const { loads, openAgain, whenOpen } = startOpening({
    open,
    async openById(id) {
      if (!(await layouts.openById(id))) draw();
    },
    readState,
    showImported: (imported) => change(() => imported),
  });
  // All are set at once and count from the start, so the tries come after 3, 9 and 21 seconds, not
  // after 3, 12 and 33.
  if (init.isMiniView) for (const pause of EARLY_PAUSES) setTimeout(askAgain, pause);

  return {
    ...loads,
    renewToken: client.renewToken,
    endSilence: client.endSilence,
    refresh: readAgain,
    setIsSeen,
    setTheme: board.setTheme,
    // Only the key is given, so a series that is already in the chart keeps its currency, unit and
    // colour as it becomes the anchor.
    symbolAnchoreSymbol: (key) => change((current) => withAnchor(current, { key })),
    setSymbolRange: (keys) => change((current) => withCompared(current, keys)),

    changeSymbols(chosen, before) {
      const wanted = chosen.map(({ name }) => name);
      const gone = before.flatMap(({ name }) => (wanted.includes(name) ? [] : name));
      // Holds new symbols and those with other terms. If A and B become A in euros and C, then B
      // is gone, and A and C are changed.
      const changed = chosen.filter((one) => !before.some((other) => dequal(one, other)));
      const isGone = ({ key }: SeriesSpec) => gone.includes(key);
      // The user may have removed it here, which is how the host knows.
      if (changed.length === 0 && gone.length > 0 && !state.series.some(isGone)) return;
      // The host keeps its choice itself.
      layouts.keepAlso(wanted);
      // A series is merged with what it had, so a conversion that the host no longer names must be
      // overwritten with undefined to go away.
      const ownTerms = { currency: undefined, uom: undefined };
      const next = changed.map((one) => ({ ...ownTerms, ...one }));
      change((current) => {
        const joined = withSymbols(withoutSeries(current, gone), next);
        const [leader] = current.series;
        // The host's choice comes first, unless the user has set another anchor here.
        const isHosts = !leader || isGone(leader) || leader.key === before[0]?.name;
        if (!isHosts) return joined;
        // What his studies compare with an anchor that stays is not exchanged for something else.
        const operands = current.studies.flatMap((study) => getOperands(study, current.series));
        const compared = leader?.key === wanted[0] ? operands.map(({ key }) => key) : [];
        // Keys are brought to the front from last to first, so that the earliest ends up first. If
        // A stays the anchor, A and B are wanted and a study compares with S, the order is A, S,
        // A, B, and the series become A, S, B.
        const order = [...wanted.slice(0, 1), ...compared, ...wanted];
        return { ...joined, series: order.reduceRight(toFront, joined.series) };
      });
    },

    async saveToServer(name) {
      // An empty name is not saved, but the app still gets its answer, with isSaved false.
      const isSaved = name !== '' && (await layouts.save(name, { isQuiet: true }));
      tell({ type: 'onLayoutSaveEnded', isSaved });
    },

    showLayout({ layout, savedSymbol }, before) {
      layouts.cancelOpening();
      // The user may have changed the chart while this was on its way.
      const joined = told ? mergeChanges(before, toStored(told), layout) : layout;
      told = layout;
      const next = readLayout(joined, savedSymbol);
      if (!next) return;
      // If the merge leaves the app's layout as it was, showing it is enough. Otherwise the app
      // does not know the result yet, and change reports it.
      if (dequal(joined, layout)) void show(next);
      else change(() => next);
    },

    async startExporting() {
      // Before the opening has ended, the state may still lack the series that belong in the file.
      await whenOpen();
      await board.showWait(Promise.all(state.series.map(histories.load)));
      // A series that could not be loaded before is now in the file, and belongs on the screen, too.
      draw();
      const scene = board.getScene();
      // Without this check, an incomplete file would pass for complete.
      if (scene.series.some(({ problem }) => problem === 'failed'))
        tell({ type: 'onExportFailed', data: texts.loadFailed });
      else {
        isExported = true;
        exportRows(createRows(scene), {
          name: scene.series[0]?.spec.key,
          description: scene.series[0]?.symbol?.description,
        });
      }
    },

    updateFxUomHandler({
      symbol: key,
      isAnchor,
      currntFxUomOption,
      currentCurrencyCode,
      currentUnitId,
      currentPriceSource,
      shiftBy,
    }) {
      // For the option convertFxUom, EUR stays EUR and N/A becomes undefined, which means no
      // conversion; for other options, both become undefined. The series below names these fields
      // even then, so that an earlier conversion is overwritten.
      const convert = (value: string) =>
        currntFxUomOption === 'convertFxUom' && value !== 'N/A' ? value : undefined;
      const series = {
        key,
        currency: convert(currentCurrencyCode.value),
        uom: convert(currentUnitId.value),
        source: priceSource.read(currentPriceSource.value),
        shiftBy: shiftBy || 0,
      };
      change((current) => (isAnchor ? withAnchor : withSeries)(current, series));
    },

    async applyFilterModal(request, id) {
      const calculation = readRequest(request);
      // Loaded before the state changes, so that a calculation that fails never gets into the
      // chart. The hue only completes the spec; withSeries picks the real one later.
      const history = await board.showWait(histories.load({ ...calculation.series, hue: 0 }));
      // There must be more bars than the shift: with a shift of 10, ten bars are an error and
      // eleven are enough.
      if (typeof history !== 'object' || history.bars.length <= calculation.series.shiftBy) {
        tell({ type: 'onCalcError', id, data: request.customCalcs });
        return;
      }
      change((current) => withCalculation(current, calculation));
      tell({ type: 'onCalcUpdate', id, data: [...request.customCalcs, calculation.entry] });
    },

    savedCustomCurveApply(curves) {
      const next = curves.reduce(withSavedCurve, state);
      // The state is still the same object only if none of the curves applied, as when their
      // unsaved calculations are not in this chart.
      if (next === state) return;
      if (curves.some(({ symbol }) => symbol !== undefined)) {
        change(() => next);
        return;
      }
      // With the others, the app opens the chart.
      void show(next);
      layouts.followWork();
    },

    removeSymbolCalculationItem(items) {
      const keys = items.map(({ symbol }) => symbol);
      if (!state.series.some(({ key }) => keys.includes(key))) return;
      // If nothing would be left, the operands of a leading calculation take its place: removing a
      // lone total of A and B leaves A and B. Without such operands, the chart becomes empty.
      change((current) => {
        const rest = withoutSeries(current, keys);
        return rest.series.length > 0
          ? rest
          : withCompared(rest, current.series[0]?.calculation?.symbols ?? []);
      });
    },
  };
}
