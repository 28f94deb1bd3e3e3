import type {
  CurvePageEvent,
  ForwardCurveChartInit,
  ForwardCurveFunctions,
} from '@/features/forwardCurves/pageTypes';

import { post } from '../bridge';
import { createClient } from '../charting/client';
import { openMenu } from '../charting/dialogs';
import { exportRows, getExportMenuRows } from '../charting/exports';
import { keepFresh } from '../charting/keepFresh';
import { createLayouts } from '../charting/layouts';
import { createLayoutStore } from '../charting/layoutStore';
import { startOpening } from '../charting/opening';
import { texts } from '../charting/page';
import { createBoard } from './board';
import { createDatafeed } from './datafeed';
import { createRows, createScene, getDrawn, type SceneCurve, writeKey } from './scene';
import {
  type CurveState,
  emptyState,
  getCode,
  readState,
  withAnchor,
  withCompared,
  withHidden,
  withoutCurve,
} from './state';
import { createToolbar } from './toolbar';

const tell = post<CurvePageEvent>;

/** Starts the chart, and returns the functions that the app can call. */
export function startChart(init: ForwardCurveChartInit): Omit<ForwardCurveFunctions, 'init'> {
  const client = createClient(init);
  const datafeed = createDatafeed(client, init.datafeedUrl);
  let state = emptyState;
  /** The key that was picked last. */
  let picked = '';
  /** Whether a curve was picked to be compared. The app offers a choice of its days first. */
  const areCompared = new Map<string, boolean>();
  let isExported = false;

  const getKeys = () => state.curves.map(({ key }) => key);
  const getScene = () => createScene(state, datafeed.get);

  const layouts = createLayouts(
    createLayoutStore(client, {
      base: init.userPreferenceUrl,
      chartType: 'forwardCurves',
      readState,
    }),
    {
      getPayload: () => ({ symbol: getKeys()[0] ?? '', resolution: '1M', layout: state }),
      getAdditions: () => getKeys().slice(1),
      nameSymbol: ({ symbol }) => writeKey(symbol),
      show({ state: saved, symbol }) {
        // Layouts written by another program have a state that we cannot read, but we can show
        // their symbol.
        const next = readState(saved) ?? readState({ curves: [{ key: symbol }] });
        if (next) void show(next);
        return Boolean(next);
      },
    },
    init.held,
  );

  const openCurveMenu = ({ spec: { key, isHidden }, curve }: SceneCurve) =>
    openMenu(curve?.symbol.description || writeKey(key), [
      {
        label: isHidden ? texts.show : texts.hide,
        run: () => change(withHidden(state, key, !isHidden)),
      },
      {
        label: texts.remove,
        isDisabled: state.curves.length === 1,
        run: () => change(withoutCurve(state, key)),
      },
    ]);

  const board = createBoard({
    theme: init,
    onRetry: readAgain,
    getLack: layouts.getLack,
    onCurve: openCurveMenu,
    onContract: ({ symbol: curveCode, name: description }) =>
      tell({ type: 'showTickerContext', data: { contractSymbol: { curveCode, description } } }),
  });

  const toolbar = createToolbar({
    search: datafeed.search,
    pick(key, name, isCompared) {
      picked = key;
      areCompared.set(getCode(key), isCompared);
      tell({ type: 'changeIsSeriesSymbolRequest', data: isCompared });
      tell({ type: 'onSymbolSearch', symbol: key, name });
    },
    getMenuRows: () => [
      ...layouts.getMenuRows(),
      ...getExportMenuRows(board.getPicture, () => state),
    ],
  });

  function draw() {
    toolbar.show(getScene());
    board.show(getScene());
  }

  async function show(next: CurveState) {
    const before = getKeys();
    state = next;
    draw();
    await datafeed.load(getKeys());
    if (state === next) {
      draw();
      renewRows();
    }
    for (const { spec, curve } of createScene(next, datafeed.get))
      if (curve && !before.includes(spec.key)) tell({ type: 'onTrackSymbol', data: curve.symbol });
  }

  /** All changes by the user go through this function. */
  const change = (next: CurveState) => layouts.change(() => void show(next));

  const plotPicked = (key: string) =>
    change(areCompared.get(getCode(key)) ? withCompared(state, [key]) : withAnchor(state, key));

  async function open() {
    const held = readState(init.held?.state);
    if (held) return show(held);
    // The app names it next.
    if (init.awaitsLayout) return;
    if (init.loadLastChart && (await layouts.openLast())) return;
    const symbols = [init.symbol ?? [], init.compareSymbols ?? []].flat();
    const keys = symbols.map(({ name }) => name);
    const isShown = show(withCompared(emptyState, keys));
    layouts.keep();
    await isShown;
  }

  async function refresh() {
    if (state.curves.length === 0) return;
    const before = JSON.stringify(getScene());
    await datafeed.load(getKeys(), true);
    if (JSON.stringify(getScene()) === before) return;
    draw();
    renewRows();
  }

  /** The app may be showing what it has exported. */
  function renewRows() {
    if (isExported) tell({ type: 'onRowsChanged', data: createRows(getDrawn(getScene())) });
  }

  const isWhole = () =>
    state.curves.length > 0 && getKeys().every((key) => datafeed.get(key) !== 'failed');

  /** Also loads what has failed before. */
  function readAgain() {
    if (state.curves.length > 0) void refresh();
    else openAgain();
  }

  const follow = keepFresh(refresh, readAgain, isWhole, init);

  function setIsSeen(isSeen: boolean) {
    if (isSeen) client.askAgain();
    follow(isSeen);
  }

  document.body.replaceChildren(toolbar.element, ...board.elements);
  const { loads, openAgain, whenOpen } = startOpening({
    open,
    async openById(id) {
      if (!(await layouts.openById(id))) draw();
    },
    readState,
    showImported: change,
  });

  return {
    ...loads,
    renewToken: client.renewToken,
    endSilence: client.endSilence,
    refresh: readAgain,
    setIsSeen,
    setTheme: board.setTheme,
    symbolDate: () => plotPicked(picked),
    symbolAnchoreSymbol: plotPicked,
    setAnchoreSymbol: (key) => change(withAnchor(emptyState, key)),
    setSymbolRange: (keys) => change(withCompared(state, keys)),

    async startExporting() {
      await whenOpen();
      await datafeed.load(getKeys());
      const scene = getScene();
      // Without this check, an incomplete file would pass for complete.
      if (scene.some(({ problem }) => problem === 'failed'))
        tell({ type: 'onExportFailed', data: texts.loadFailed });
      else {
        isExported = true;
        const { name, description } = scene[0]?.curve?.symbol ?? {};
        exportRows(createRows(getDrawn(scene)), { name, description });
      }
    },
  };
}
