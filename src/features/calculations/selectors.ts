import type { CalculationState } from './slice';

type CalculationRoot = { calculation: CalculationState };

export const getEditMode = ({ calculation }: CalculationRoot) => calculation.editMode;
export const isUpdateProgress = ({ calculation }: CalculationRoot) => calculation.isLoading;
export const getNewCalculationData = ({ calculation }: CalculationRoot) => calculation.item;
