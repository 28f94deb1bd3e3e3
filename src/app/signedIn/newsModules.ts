/** A phone has its modules compiled already. */
export const newsModules: (() => unknown)[] = [];
