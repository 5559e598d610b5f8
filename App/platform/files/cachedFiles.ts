import type {AttachedFile} from 'App/api/records/file';
import {Directory, File, Paths} from 'expo-file-system';

/** Where files from the server lie while other apps show them. */
export const getDownloadsFolder = () => new Directory(Paths.cache, 'downloads');

/** Where the camera, the pickers and the compression leave what they hand over. */
const PICKED = ['Camera', 'DocumentPicker', 'ImageManipulator', 'ImagePicker'];

const remove = (copy: Directory | File) => {
  try {
    if (copy.exists) {
      copy.delete();
    }
  } catch {
    // The system clears these folders, too, only later.
  }
};

/** Documents have names and addresses in them, an organiser's also those of other people. */
export const deleteDownloads = () => remove(getDownloadsFolder());

/** The app gets a copy of each file that the user chooses, such as his passport, and has to delete it itself. */
export const deletePickedFile = ({path, uri}: AttachedFile) => {
  const address = path ?? uri;
  if (address?.startsWith('file:')) {
    remove(new File(address));
  }
};

export const deletePickedFiles = () => {
  for (const name of PICKED) {
    remove(new Directory(Paths.cache, name));
  }
};
