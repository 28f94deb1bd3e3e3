import type { ChartingEvent, HeldChart } from '@/features/charts/chartingPageTypes';

import { post } from '../bridge';
import { create } from '../grid/dom';
import {
  createButton,
  createHint,
  createList,
  createRow,
  openLoading,
  openForm,
  openMenu,
  type Row,
} from './dialogs';
import type { LayoutPayload, LayoutStore, SavedLayout } from './layoutStore';
import { formatOwnDay, notify, texts } from './page';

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
export function createLayouts(store: LayoutStore, chart: Chart, start: Partial<HeldChart> = {}) {
  let { shown = {}, kept = [], isChanged = false } = start;
  let turn = 0;
  let openedCount = 0;
  let isGone = false;

  /** Tells the app whether the user would lose something by leaving the chart. */
  const followWork = () =>
    tell({
      type: 'onUnsavedWork',
      isUnsaved: chart.getAdditions().some((addition) => !kept.includes(addition)),
      held: { shown, kept, isChanged, state: chart.getPayload().layout },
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
   * Returns false if there is none, or opening failed.
   */
  async function open(find: () => Promise<SavedLayout | undefined>, isUsersChoice = false) {
    const own = (turn += 1);
    const layout = await find().catch(() => null);
    if (own !== turn) return true;
    isGone = layout === undefined;
    if (!layout || !chart.show(layout)) {
      notify(isGone ? texts.layoutDeleted : texts.loadFailed);
      return false;
    }
    openedCount += 1;
    isChanged = isUsersChoice;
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

  const isTaken = (name: string, others: readonly SavedLayout[]) =>
    others.some((one) => !one.isPublic && one.name === name);

  const askName = (form: {
    title: string;
    value: string;
    getOthers: () => readonly SavedLayout[];
    submit: (name: string) => Promise<boolean>;
    onDone?: () => void;
  }) =>
    openForm(form.title, {
      fields: [{ label: texts.name, value: form.value }],
      button: texts.save,
      findFault([name]) {
        if (!name) return '';
        return isTaken(name, form.getOthers()) ? texts.nameTaken : undefined;
      },
      submit: ([name = '']) => form.submit(name),
      onDone: form.onDone,
    });

  /** The form opens at once, and knows the other names when they have come. */
  function saveAs() {
    let others: readonly SavedLayout[] = [];
    const load = async () => {
      others = await store.list();
    };
    let loading = load();
    loading.catch(() => {});
    askName({
      title: texts.saveAs,
      value: '',
      getOthers: () => others,
      async submit(name) {
        const isLoaded = await attempt(() => (loading = loading.catch(load)));
        return isLoaded && !isTaken(name, others) && save(name);
      },
    });
  }

  const rename = (id: string, name: string) =>
    attempt(async () => {
      if (!(await store.rename(id, name))) {
        notify(texts.layoutDeleted);
        return;
      }
      tell({ type: 'onUpdateLayout', id, configData: { configKey: { name } } });
      if (shown.id === id) adopt(id, name);
    });

  const remove = (id: string) =>
    attempt(async () => {
      await store.remove(id);
      tell({ type: 'onRemoveChart', id });
      if (shown.id === id) shown = {};
    });

  function createEntry(layout: SavedLayout, layouts: SavedLayout[]) {
    const { id, name, resolution, timestamp, isPublic } = layout;
    const others = layouts.filter((one) => one !== layout);
    const confirmRemoval = () =>
      openMenu(`${texts.delete}: ${name}`, [
        { label: texts.delete, run: () => browse(remove(id)) },
      ]);
    const askNewName = () =>
      askName({
        title: texts.rename,
        value: name,
        getOthers: () => others,
        submit: (next) => rename(id, next),
        onDone: () => browse(),
      });
    const openActions = () =>
      openMenu(name, [
        { label: texts.rename, run: askNewName },
        { label: texts.delete, run: confirmRemoval },
      ]);
    return create(
      'div',
      { className: 'entry' },
      createRow({
        label: name,
        detail: [chart.nameSymbol(layout), resolution, formatOwnDay(timestamp)].join(' · '),
        isChosen: id === shown.id,
        run: () => void open(async () => layout, true),
      }),
      !isPublic && createButton('', openActions, 'icon dots', `${texts.more}: ${name}`),
    );
  }

  /** Lists the layouts once a change of them has ended. */
  const browse = (change?: Promise<unknown>) =>
    openLoading(texts.layouts, async () => {
      await change;
      const layouts = await store.list();
      const entries = layouts.map((layout) => createEntry(layout, layouts));
      return entries.length > 0 ? createList(...entries) : createHint(texts.noLayouts);
    });

  /**
   * Called when the user makes a choice, so that a layout that is still loading does not replace it.
   */
  function cancelOpening() {
    turn += 1;
    isGone = false;
  }

  return {
    getShown: () => shown,
    /** What stands in place of the chart if its layout does not exist any more. */
    getLack: () => (isGone ? texts.layoutDeleted : ''),
    openLast: () => open(store.getLast),
    openById: (id: string) => open(() => store.getById(id)),
    /** Called when the chart has opened without a layout. */
    keep: () => keep(),
    /** The app keeps these additions, beside those of the layout. */
    keepAlso(additions: readonly string[]) {
      kept = [...kept, ...additions];
    },
    followWork,
    cancelOpening,
    /** Makes a change by the user. */
    change(make: () => void) {
      cancelOpening();
      const { symbol } = chart.getPayload();
      make();
      // A series that was opened is still shown with others beside it; a changed layout is another.
      isChanged ||= shown.id !== undefined || chart.getPayload().symbol !== symbol;
      followWork();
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
        { label: texts.saveAs, isDisabled, run: saveAs },
        { label: texts.layouts, run: () => browse() },
      ];
    },
  };
}
