import type { RootWith } from '@/store/slices';

type CalculationRoot = RootWith<'calculation'>;

export const getEditMode = ({ calculation }: CalculationRoot) => calculation.editMode;
export const isUpdateProgress = ({ calculation }: CalculationRoot) => calculation.isLoading;
export const getNewCalculationData = ({ calculation }: CalculationRoot) => calculation.item;
