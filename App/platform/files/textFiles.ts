import {applicationId} from 'expo-application';
import {Directory, File} from 'expo-file-system';

/** Android's folder of the app that other programs can read too. */
export const externalFilesDirectory = `/storage/emulated/0/Android/data/${applicationId}/files`;

/** Writes a whole file, in a folder that is made when it is missing. */
export const writeTextFile = async (
  directory: string,
  name: string,
  text: string,
): Promise<void> => {
  const folder = new Directory(`file://${encodeURI(directory)}`);
  folder.create({intermediates: true, idempotent: true});
  new File(folder, name).write(text);
};

/** Rejects when the file can't be read. */
export const readTextFile = (uri: string): Promise<string> => new File(uri).text();
