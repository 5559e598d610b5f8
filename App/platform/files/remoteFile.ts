import {waitForClosingModals} from 'App/platform/Modal';
import {File} from 'expo-file-system';
import {startActivityAsync} from 'expo-intent-launcher';
import {isAvailableAsync, shareAsync} from 'expo-sharing';
import {Platform} from 'react-native';
import {getDownloadsFolder} from './cachedFiles';
import {fetchFile, type RemoteFile} from './fetchFile';

const GRANT_READ_PERMISSION = 1;

/**
 * Opens a file in the system's viewer on iOS, or in another app on Android. Returns whether this
 * succeeded. The share sheet isn't enough, because it can send files, but rarely shows them.
 */
const view = async ({uri, contentUri: data}: File, type?: string): Promise<boolean> => {
  try {
    if (Platform.OS === 'ios') {
      // Android builds exclude this package (`autolinking` in `package.json`). Its file provider
      // clashes with the one of react-native-webview, so web pages couldn't take photos.
      const {viewDocument} = await import('@react-native-documents/viewer');
      await viewDocument({uri});
    } else {
      await startActivityAsync('android.intent.action.VIEW', {
        data,
        type,
        flags: GRANT_READ_PERMISSION,
      });
    }
    return true;
  } catch {
    return false;
  }
};

/**
 * Downloads a file and shows it. If no app can show it, opens the share sheet. Rejects if the
 * download fails.
 */
export const openRemoteFile = async (file: RemoteFile): Promise<void> => {
  const response = await fetchFile(file);
  // Read a clone, because only a clone fails if the download is interrupted. The response itself
  // would never finish on iOS, and would contain half the file on Android.
  const content = await response.clone().arrayBuffer();
  const folder = getDownloadsFolder();
  folder.create({intermediates: true, idempotent: true});
  const saved = new File(folder, file.name);
  saved.write(new Uint8Array(content));
  await waitForClosingModals();
  if (!(await view(saved, file.mime)) && (await isAvailableAsync())) {
    await shareAsync(saved.uri, {mimeType: file.mime});
  }
};
