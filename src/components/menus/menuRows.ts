import type { ContextMenuLinkItem } from './contextMenuTypes';

/** The rows that a menu can show, by action name; a row that is left out now is undefined. */
export type MenuRows = Record<string, ContextMenuLinkItem | undefined>;

/** The wanted rows in the order in which they are named; unknown names are skipped. */
export const pickMenuRows = (
  actionItems: readonly string[],
  rows: MenuRows,
): ContextMenuLinkItem[] =>
  actionItems.flatMap((name) => {
    const row = Object.hasOwn(rows, name) ? rows[name] : undefined;
    return row ? [{ key: name, ...row }] : [];
  });

/** Makes the callbacks of rows that close their menu before they act. */
export const createCloseFirst =
  (onDismiss: (() => void) | undefined) => (act?: () => void) => (): void => {
    onDismiss?.();
    act?.();
  };
