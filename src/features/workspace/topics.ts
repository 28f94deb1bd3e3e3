/** How the menus of a workspace command its widgets. */
declare module '@/hub/topics' {
  interface TopicPayloads {
    /** The shown analytics widget is to ask for a further data set. */
    addDataSet: undefined;
    /** The short keys of the saved calculations that it is to show. */
    update_calculation_to_ws: string[];
  }
}

export {};
