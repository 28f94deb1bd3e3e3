/** The commands of a workspace's menus to its widgets. */
declare module '@/hub/topics' {
  interface TopicPayloads {
    /** Makes the visible analytics widget ask the user for another data set. */
    addDataSet: undefined;
    /** The short keys of the saved calculations to show in it. */
    update_calculation_to_ws: string[];
  }
}

export {};
