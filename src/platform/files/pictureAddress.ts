/** Where an image finds the picture of a data URI. */
export const createPictureAddress = async (dataUri: string): Promise<string> => dataUri;

/** Gives up what the address keeps; a picture that is shown stays. */
export const dropPictureAddress = (_address: string): void => undefined;
