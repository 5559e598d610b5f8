import {File} from 'expo-file-system';

/** The first bytes of a file, fewer where it has no more; nothing when it can't be read. */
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
