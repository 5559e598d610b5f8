import {windowsGone} from 'App/platform/Modal';
import {File} from 'expo-file-system';
import {startActivityAsync} from 'expo-intent-launcher';
import {isAvailableAsync, shareAsync} from 'expo-sharing';
import {Platform} from 'react-native';
import {getRemoteFolder} from './deviceCopies';
import {fetchFile, type RemoteFile} from './fetchFile';

const GRANT_READ_PERMISSION = 1;

/** The apps in Android's share sheet can send a file on, but seldom show it. Answers whether an app has opened it. */
const view = async ({contentUri: data}: File, type?: string): Promise<boolean> => {
  try {
    await startActivityAsync('android.intent.action.VIEW', {
      data,
      type,
      flags: GRANT_READ_PERMISSION,
    });
    return true;
  } catch {
    return false;
  }
};

/** Fetches a file and lets the system show it or hand it to another app. Rejects when it can't be had. */
export const openRemoteFile = async (file: RemoteFile): Promise<void> => {
  const content = await fetchFile(file);
  const folder = getRemoteFolder();
  folder.create({intermediates: true, idempotent: true});
  const saved = new File(folder, file.name);
  saved.write(new Uint8Array(await content.arrayBuffer()));
  const isOpen = Platform.OS === 'android' && (await view(saved, file.mime));
  if (!isOpen && (await isAvailableAsync())) {
    await windowsGone();
    await shareAsync(saved.uri, {mimeType: file.mime});
  }
};
