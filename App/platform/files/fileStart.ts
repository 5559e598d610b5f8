import {File} from 'expo-file-system';

/**
 * Returns the first bytes of a file, or the whole file if it is shorter. Undefined if it can't be
 * read.
 */
export const readStart = async (uri: string, length: number): Promise<Uint8Array | undefined> => {
  try {
    const file = new File(uri).open();
    try {
      return file.readBytes(length);
    } finally {
      file.close();
    }
  } catch {
    return undefined;
  }
};
