import type { DismissOptions, OverlayName, ShownOverlay } from '@/hub/overlays';

/**
 * Stays the same object when an overlay only gets new params, so that it does not count as newly
 * shown.
 */
export type OverlayEntry = { request: ShownOverlay; showing: symbol };

/** The overlays of one host, bottom first. */
export type OverlayStack = readonly OverlayEntry[];

export function showOverlay(stack: OverlayStack, request: ShownOverlay): OverlayStack {
  const entry = { request, showing: Symbol(request.id) };
  switch (request.mode || 'push') {
    case 'push': {
      const isAlreadyOnTop = stack.at(-1)?.request.id === request.id;
      return [...(isAlreadyOnTop ? stack.slice(0, -1) : stack), entry];
    }
    case 'reset':
      return [entry];
    default:
      return stack;
  }
}

/** Removes the overlay that was shown as `showing`, by default the top one. */
export function removeOverlay(
  stack: OverlayStack,
  { hideAll, origins = [] }: DismissOptions,
  showing = stack.at(-1)?.showing,
): OverlayStack {
  const index = stack.findIndex((entry) => entry.showing === showing);
  if (index < 0) return stack;
  if (hideAll) return [];
  const below = stack[index - 1]?.request.id;
  const first = below && origins.includes(below) ? index - 1 : index;
  return [...stack.slice(0, first), ...stack.slice(index + 1)];
}

/** Gives the top overlay new params, and also the component that it may contain. */
export function updateTop(stack: OverlayStack, id: OverlayName, values: object): OverlayStack {
  const top = stack.at(-1);
  if (top?.request.id !== id) return stack;

  const params = { ...top.request.params, ...values };
  if (params.props) params.props = { ...params.props, ...values };
  return [...stack.slice(0, -1), withParams(top, params)];
}

const withParams = (entry: OverlayEntry, params: ShownOverlay['params']): OverlayEntry => ({
  ...entry,
  request: { ...entry.request, params },
});
