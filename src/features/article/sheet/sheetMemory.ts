/** What an open article sheet remembers of its reader; a change of it draws nothing anew. */
export function createSheetMemory() {
  let currentItemId: string | undefined;
  let offset = 0;
  let isReturning = false;

  return {
    /** The article that the pager shows. */
    getCurrentItemId: () => currentItemId,
    setCurrentItemId(articleId: string | undefined) {
      currentItemId = articleId;
    },

    /** How far the reader has scrolled in it. */
    setOffset(next: number) {
      offset = next;
    },

    /** The reader comes back from a related article, until his place has been found again. */
    isReturning: () => isReturning,
    startReturn() {
      isReturning = true;
    },
    /** The place at which he was. */
    endReturn(): number {
      isReturning = false;
      return offset;
    },
  };
}

export type SheetMemory = ReturnType<typeof createSheetMemory>;
