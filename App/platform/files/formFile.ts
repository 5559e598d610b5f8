export type FormFile = {uri: string; name: string; type: string};

/** Returns the same object, because forms on phones read the file from its `uri`. */
export const readFormFile = async (file: FormFile): Promise<Blob> => file as unknown as Blob;
