import type { ChartingTheme } from '@/features/charts/chartingPageTypes';

import { createButton } from '../charting/dialogs';
import { takePicture } from '../charting/exports';
import { getColor } from '../charting/getColor';
import type { LegendEntry } from '../charting/legend';
import { applyTheme, formatDay, texts } from '../charting/page';
import { createStage, type StageOptions } from '../charting/stage';
import { create } from '../grid/dom';
import type { Contract } from './datafeed';
import { findContract, getDrawn, listUnits, type SceneCurve, writeKey, writeValue } from './scene';
import { createView, formatMonth, type Spot } from './view';

type BoardOptions = StageOptions & {
  theme: ChartingTheme;
  onCurve: (curve: SceneCurve) => void;
  onContract: (contract: Contract) => void;
};

function describe({ curve, problem }: SceneCurve) {
  if (!curve) return problem && (problem === 'failed' ? texts.loadFailed : texts.noData);
  return `${curve.contracts.length > 0 ? curve.symbol.unit : texts.noData} · ${formatDay(curve.day)}`;
}

const listKeys = (scene: readonly SceneCurve[]) => scene.map(({ spec }) => spec.key).join();

/** The curves with their legend, and below them a bar to step through the contracts. */
export function createBoard({
  theme: firstTheme,
  onRetry,
  getLack,
  onCurve,
  onContract,
}: BoardOptions) {
  const { element, canvas, legend, showStatus } = createStage({ onRetry, getLack });
  // Its lines contain dates, for which there is no room between the axes.
  element.classList.add('above');
  let theme = firstTheme;
  let scene: readonly SceneCurve[] = [];
  let spot: Spot | undefined;

  /** The contract that was last chosen, or else the nearest one of the first curve. */
  function getChosen() {
    const drawn = getDrawn(scene);
    const { curve } = drawn.find(({ spec }) => spec.key === spot?.key) ?? drawn[0] ?? {};
    const contract = curve && (findContract(curve, spot?.month) ?? curve.contracts[0]);
    return contract && { curve, contract, index: curve.contracts.indexOf(contract) };
  }

  function openChosen() {
    const chosen = getChosen();
    if (chosen) onContract(chosen.contract);
  }

  function choose(next: Spot) {
    spot = next;
    view.mark(next);
    showChosen();
  }

  function step(count: number) {
    const chosen = getChosen();
    const month = chosen?.curve.contracts[chosen.index + count]?.month;
    if (chosen && month) choose({ key: chosen.curve.key, month });
  }

  const earlier = createButton('', () => step(-1), 'step', texts.earlier);
  const later = createButton('', () => step(1), 'step later', texts.later);
  const name = createButton('', openChosen, 'contract');

  function showChosen() {
    const chosen = getChosen();
    name.textContent = chosen ? chosen.contract.name || formatMonth(chosen.contract.month) : '';
    name.setAttribute('aria-label', `${texts.contract}: ${name.textContent}`);
    name.disabled = !chosen;
    earlier.disabled = !chosen?.index;
    later.disabled = !chosen || chosen.index === chosen.curve.contracts.length - 1;
    legend.point();
  }

  const view = createView(canvas, {
    onPoint: legend.point,
    onTap(tapped, isHit) {
      choose(tapped);
      if (isHit) openChosen();
    },
  });

  const getCurveColor = ({ spec }: SceneCurve) => getColor(theme.colorPallette, spec.hue);

  const toEntry = (one: SceneCurve): LegendEntry => ({
    id: one.spec.key,
    label: one.curve?.symbol.description || writeKey(one.spec.key),
    note: describe(one),
    color: getCurveColor(one),
    isHidden: one.spec.isHidden,
    read(month = getChosen()?.contract.month) {
      const { curve, spec } = one;
      if (!curve?.contracts.length || spec.isHidden) return [];
      return [{ text: writeValue(curve, month) || '–' }];
    },
    onPress: () => onCurve(one),
  });

  function show(next: readonly SceneCurve[]) {
    // What was set by hand for other curves would leave these out of view.
    if (listKeys(next) !== listKeys(scene)) view.fitScales();
    scene = next;
    const drawn = getDrawn(scene);
    showStatus({
      isEmpty: scene.every(({ curve }) => !curve?.contracts.length),
      isBusy: scene.some(({ curve, problem }) => !curve && !problem),
      hasFailed: scene.length === 0 || scene.some(({ problem }) => problem === 'failed'),
    });
    view.draw(drawn, listUnits(scene), getCurveColor);
    legend.show(scene.map(toEntry), (month = getChosen()?.contract.month) =>
      month ? formatMonth(month) : '',
    );
    showChosen();
  }

  function setTheme(next: ChartingTheme) {
    theme = next;
    applyTheme(theme);
    view.setTheme(theme);
    if (scene.length > 0) show(scene);
  }

  setTheme(theme);
  showChosen();

  return {
    elements: [element, create('div', { className: 'bar bottom' }, earlier, name, later)],
    show,
    setTheme,
    getPicture: () => takePicture({ canvas: view.takeScreenshot(), ...legend.getContent() }, theme),
  };
}
