/** Whether an app on the device opens spreadsheets. A browser hands them out as downloads. */
export const isExcelAvailable = async (): Promise<boolean> =>
  globalThis.__device?.spreadsheetApp ?? true;
