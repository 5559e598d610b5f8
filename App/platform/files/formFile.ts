/** A file on the device as part of a form. */
export type FormFile = {uri: string; name: string; type: string};

/** The phone's own forms read the file from its address. */
export const readFormFile = async (file: FormFile): Promise<Blob> => file as unknown as Blob;
