import {File} from 'expo-file-system';
import {isAvailableAsync, shareAsync} from 'expo-sharing';
import {fetchFile, type RemoteFile} from './fetchFile';
import {getRemoteFolder} from './remoteFolder';

/** Fetches a file and lets the system show it or hand it to another app. Rejects when it can't be had. */
export const openRemoteFile = async (file: RemoteFile): Promise<void> => {
  const content = await fetchFile(file);
  const folder = getRemoteFolder();
  folder.create({intermediates: true, idempotent: true});
  const saved = new File(folder, file.name);
  saved.write(new Uint8Array(await content.arrayBuffer()));
  if (await isAvailableAsync()) {
    await shareAsync(saved.uri, {mimeType: file.mime});
  }
};
