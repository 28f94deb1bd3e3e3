import type { ChartingEvent, HeldChart } from '@/features/charts/chartingPageTypes';

import { post } from '../bridge';
import { create } from '../grid/dom';
import {
  createButton,
  createHint,
  createList,
  createRow,
  openDialog,
  openForm,
  openMenu,
  type Row,
} from './dialogs';
import type { LayoutPayload, LayoutStore, SavedLayout } from './layoutStore';
import { formatDay, notify, texts } from './page';

type Chart = {
  getPayload: () => LayoutPayload;
  /** Shows a saved state; returns false if it cannot be read. */
  show: (layout: SavedLayout) => boolean;
  /** What stands on the chart beside its first series. */
  getAdditions: () => readonly string[];
  /** The first series of a saved layout, as the user knows it. */
  nameSymbol: (layout: SavedLayout) => string;
};

const tell = post<ChartingEvent>;

/** Opens, saves, renames and deletes the layouts of a chart, and knows which of them is shown. */
export function createLayouts(
  store: LayoutStore,
  chart: Chart,
  start: Partial<Pick<HeldChart, 'shown' | 'kept'>> = {},
) {
  let { shown = {}, kept = [] } = start;
  let turn = 0;
  let openedCount = 0;

  /** Tells the app whether the user would lose something by leaving the chart. */
  const followWork = () =>
    tell({
      type: 'onUnsavedWork',
      isUnsaved: chart.getAdditions().some((addition) => !kept.includes(addition)),
      held: { shown, kept, state: chart.getPayload().layout },
    });

  function keep(additions = chart.getAdditions()) {
    kept = additions;
    followWork();
  }

  function adopt(id: string, name: string, isPublic = false, own = shown.own) {
    shown = { id, name, isPublic, own };
    tell({ type: 'onLoadChart', chartId: id });
  }

  /**
   * Opens the layout that `find` returns. If another one is opened meanwhile, that one wins.
   * Returns false if opening failed.
   */
  async function open(find: () => Promise<SavedLayout | undefined>) {
    const own = (turn += 1);
    const layout = await find().catch(() => undefined);
    if (own !== turn) return true;
    if (!layout || !chart.show(layout)) {
      notify(texts.loadFailed);
      return false;
    }
    openedCount += 1;
    adopt(layout.id, layout.name, layout.isPublic, [layout.state]);
    keep();
    return true;
  }

  async function attempt(change: () => Promise<void>) {
    try {
      await change();
      return true;
    } catch {
      notify(texts.saveFailed);
      return false;
    }
  }

  const save = (name: string, { isQuiet = false } = {}) =>
    attempt(async () => {
      const before = openedCount;
      const additions = chart.getAdditions();
      const payload = chart.getPayload();
      // The service may have it although the save fails.
      const own = [...(shown.own ?? []), payload.layout];
      shown = { ...shown, own };
      const saved = await store.save(name, payload, own);
      const isNewCopy = saved.name !== name && saved.name !== shown.name;
      const wasGone =
        shown.id && !shown.isPublic && saved.name === shown.name && saved.id !== shown.id;
      // Changes made while saving belong to this layout, unless another one has been opened.
      if (before === openedCount) {
        adopt(saved.id, saved.name, false, [payload.layout]);
        keep(additions);
      }
      if (isNewCopy) notify(texts.savedAsCopy);
      else if (!isQuiet) notify(wasGone ? texts.savedAnew : texts.layoutSaved);
    });

  async function withList(proceed: (layouts: SavedLayout[]) => void) {
    const layouts = await store.list().catch(() => undefined);
    if (layouts) proceed(layouts);
    else notify(texts.loadFailed);
  }

  const askName = (
    title: string,
    value: string,
    others: SavedLayout[],
    proceed: (name: string) => Promise<boolean>,
  ) =>
    openForm(title, {
      fields: [{ label: texts.name, value }],
      button: texts.save,
      findFault([name]) {
        if (!name) return '';
        return others.some((one) => !one.isPublic && one.name === name)
          ? texts.nameTaken
          : undefined;
      },
      submit: ([name = '']) => proceed(name),
    });

  const saveAs = () =>
    withList((layouts) => askName(texts.saveAs, '', layouts, (name) => save(name)));

  const rename = (id: string, name: string) =>
    attempt(async () => {
      await store.rename(id, name);
      tell({ type: 'onUpdateLayout', id, configData: { configKey: { name } } });
      if (shown.id === id) adopt(id, name);
      await browse();
    });

  const remove = (id: string) =>
    attempt(async () => {
      await store.remove(id);
      tell({ type: 'onRemoveChart', id });
      if (shown.id === id) shown = {};
      await browse();
    });

  function createEntry(layout: SavedLayout, layouts: SavedLayout[]) {
    const { id, name, resolution, timestamp, isPublic } = layout;
    const others = layouts.filter((one) => one !== layout);
    const confirmRemoval = () =>
      openMenu(`${texts.delete}: ${name}`, [{ label: texts.delete, run: () => void remove(id) }]);
    const openActions = () =>
      openMenu(name, [
        {
          label: texts.rename,
          run: () => askName(texts.rename, name, others, (next) => rename(id, next)),
        },
        { label: texts.delete, run: confirmRemoval },
      ]);
    return create(
      'div',
      { className: 'entry' },
      createRow({
        label: name,
        detail: [chart.nameSymbol(layout), resolution, formatDay(timestamp)].join(' · '),
        isChosen: id === shown.id,
        run: () => void open(async () => layout),
      }),
      !isPublic && createButton('', openActions, 'icon dots', `${texts.more}: ${name}`),
    );
  }

  const browse = () =>
    withList((layouts) => {
      const entries = layouts.map((layout) => createEntry(layout, layouts));
      openDialog(texts.layouts, [
        entries.length > 0 ? createList(...entries) : createHint(texts.noLayouts),
      ]);
    });

  return {
    getShown: () => shown,
    openLast: () => open(store.getLast),
    openById: (id: string) => open(() => store.getById(id)),
    /** Called when the chart has opened without a layout. */
    keep: () => keep(),
    followWork,
    /**
     * Called when the user makes a choice, so that a layout that is still loading does not replace
     * it.
     */
    cancelOpening() {
      turn += 1;
    },
    save,
    getMenuRows(): Row[] {
      const ownName = shown.isPublic ? undefined : shown.name;
      // An empty chart must not be saved, as it would open the next time.
      const isDisabled = !chart.getPayload().symbol;
      return [
        ...(ownName
          ? [
              {
                label: texts.saveLayout,
                detail: ownName,
                isDisabled,
                run: () => void save(ownName),
              },
            ]
          : []),
        { label: texts.saveAs, isDisabled, run: () => void saveAs() },
        { label: texts.layouts, run: () => void browse() },
      ];
    },
  };
}
