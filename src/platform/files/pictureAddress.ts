/** The address from which an image loads the picture of a data URI. */
export const createPictureAddress = async (dataUri: string): Promise<string> => dataUri;

/** Frees the memory behind the address. A picture that is already shown stays. */
export const dropPictureAddress = (_address: string): void => undefined;
