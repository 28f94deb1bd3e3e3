/** Whether the action leaves only the screen in front, as the back button does. */
export const isStepBack = ({ type }: { type: string }) => type === 'GO_BACK' || type === 'POP';
