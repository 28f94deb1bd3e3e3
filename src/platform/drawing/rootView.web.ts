/** Paints the native view behind the app; a browser has none. */
export async function setRootViewColor(_color: string): Promise<void> {}
