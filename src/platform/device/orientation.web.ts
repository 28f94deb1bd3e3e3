/** A browser's window keeps the shape that its user gives it. */
export async function lockToPortrait(): Promise<void> {}
