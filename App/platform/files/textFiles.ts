import {applicationId} from 'expo-application';
import {Directory, File} from 'expo-file-system';

/** The app's folder on Android that other programs can also read. */
export const externalFilesDirectory = `/storage/emulated/0/Android/data/${applicationId}/files`;

/** Replaces an existing file, and creates the folder if it is missing. */
export const writeTextFile = async (
  directory: string,
  name: string,
  text: string,
): Promise<void> => {
  const folder = new Directory(`file://${encodeURI(directory)}`);
  folder.create({intermediates: true, idempotent: true});
  new File(folder, name).write(text);
};

/** Rejects if the file can't be read. */
export const readTextFile = (uri: string): Promise<string> => new File(uri).text();
