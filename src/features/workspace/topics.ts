/** How the menus of a workspace command its views. */
declare module '@/hub/topics' {
  interface TopicPayloads {
    /** A container has been added at the end of the page. */
    multiview_scroll_to_bottom: undefined;
    /** The shown analytics widget is to ask for a further data set. */
    addDataSet: undefined;
    /** The short keys of the saved calculations that it is to show. */
    update_calculation_to_ws: string[];
  }
}

export {};
