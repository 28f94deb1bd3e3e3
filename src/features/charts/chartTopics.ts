import type { OnSaveEnd } from '@/hooks/useSaveStage';

import type { CalculationRequest, LocalCalculation, SavedCurve } from './types';

export const chartObservableMap = {
  AdChart: { anchorSymbol: 'AdChart_anchorSymbol', compareSymbol: 'AdChart_compareSymbol' },
  FcChart: { anchorSymbol: 'FcChart_anchorSymbol', compareSymbol: 'FcChart_compareSymbol' },
} as const;

export const chartCalcObservableMap = {
  AdChart: {
    ApplyCalc: 'AdChart_Apply_Calc',
    ApplyCustomCurve: 'AdChart_Apply_Custom_Curve',
    RemoveSymbol: 'AdChart_Remove_Symbol',
  },
} as const;

/** Asks the charts of a workspace to save their layouts. */
export const SAVE_LAYOUT_TOPIC = 'AdChart';

declare module '@/hub/topics' {
  interface TopicPayloads {
    AdChart_anchorSymbol: string;
    FcChart_anchorSymbol: string;
    AdChart_compareSymbol: readonly string[];
    FcChart_compareSymbol: readonly string[];
    /** The chart that plots it calls `take`. */
    AdChart_Apply_Calc: { request: CalculationRequest; onEnd: OnSaveEnd; take: () => void };
    AdChart_Apply_Custom_Curve: readonly SavedCurve[];
    AdChart_Remove_Symbol: readonly LocalCalculation[];
    AdChart: '' | { layoutName?: string };
  }
}
