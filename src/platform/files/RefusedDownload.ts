/** The service has answered a download with an error. */
export class RefusedDownload extends Error {
  constructor(readonly status: number) {
    super(`Request failed with status code ${status}`);
  }
}
