import {File} from 'expo-file-system';

/** In bytes; nothing when the file can't be read. */
export const getFileSize = async (uri: string): Promise<number | undefined> => {
  try {
    return new File(uri).size;
  } catch {
    return undefined;
  }
};
