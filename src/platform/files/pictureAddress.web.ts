/**
 * The address from which an image loads the picture of a data URI. With the data URI itself in the
 * page, the browser would read its many thousand letters each time the image is drawn.
 */
export async function createPictureAddress(dataUri: string): Promise<string> {
  const answer = await fetch(dataUri);
  return URL.createObjectURL(await answer.blob());
}

/** Frees the memory behind the address. A picture that is already shown stays. */
export const dropPictureAddress = (address: string): void => URL.revokeObjectURL(address);
