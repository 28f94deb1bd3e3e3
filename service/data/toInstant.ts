/** ISO text without milliseconds, as the service writes times. */
export const toInstant = (time: number) => new Date(time).toISOString().replace(/\.\d+/, '');
