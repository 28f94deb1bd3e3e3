import type { Choice } from './pageTypes';

export const toChoice = (value: string): Choice => ({ label: value, value });
