/**
 * Where an image finds the picture of a data URI. A page that held the URI itself would read through
 * its many thousand letters whenever the image is drawn.
 */
export async function createPictureAddress(dataUri: string): Promise<string> {
  const answer = await fetch(dataUri);
  return URL.createObjectURL(await answer.blob());
}

/** Gives up what the address keeps; a picture that is shown stays. */
export const dropPictureAddress = (address: string): void => URL.revokeObjectURL(address);
