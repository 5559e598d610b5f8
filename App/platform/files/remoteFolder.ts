import {Directory, Paths} from 'expo-file-system';

/** Where files from the server lie while other apps show them. */
export const getRemoteFolder = () => new Directory(Paths.cache, 'downloads');

/** Documents have names and addresses in them, an organiser's also those of other people. */
export const forgetRemoteFiles = () => {
  try {
    const folder = getRemoteFolder();
    if (folder.exists) {
      folder.delete();
    }
  } catch {
    // The system clears this folder, too, only later.
  }
};
