import type {AttachedFile} from 'App/api/records/file';
import {Directory, File, Paths} from 'expo-file-system';

export const getDownloadsFolder = () => new Directory(Paths.cache, 'downloads');

/** Cache folders in which the camera, the pickers and the compression save their files. */
const PICKED_FILE_FOLDERS = ['Camera', 'DocumentPicker', 'ImageManipulator', 'ImagePicker'];

const remove = (entry: Directory | File) => {
  try {
    if (entry.exists) {
      entry.delete();
    }
  } catch {
    // Ignore errors, because the OS clears these cache folders later anyway.
  }
};

/**
 * Deletes downloaded documents, because they contain names and addresses. Those of organisers also
 * contain data of other people.
 */
export const deleteDownloads = () => remove(getDownloadsFolder());

/** Deletes the app's copy of a file that the user has chosen, such as a photo of their passport. */
export const deletePickedFile = ({path, uri}: AttachedFile) => {
  const address = path ?? uri;
  if (address?.startsWith('file:')) {
    remove(new File(address));
  }
};

export const deletePickedFiles = () => {
  for (const name of PICKED_FILE_FOLDERS) {
    remove(new Directory(Paths.cache, name));
  }
};
