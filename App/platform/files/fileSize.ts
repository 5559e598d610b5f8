import {File} from 'expo-file-system';

/** Returns the size in bytes. Undefined if the file can't be read. */
export const getFileSize = async (uri: string): Promise<number | undefined> => {
  try {
    return new File(uri).size;
  } catch {
    return undefined;
  }
};
