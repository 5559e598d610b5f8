import {waitForClosingModals} from 'App/platform/Modal';
import {File} from 'expo-file-system';
import {startActivityAsync} from 'expo-intent-launcher';
import {isAvailableAsync, shareAsync} from 'expo-sharing';
import {Platform} from 'react-native';
import {getDownloadsFolder} from './cachedFiles';
import {fetchFile, type RemoteFile} from './fetchFile';

const GRANT_READ_PERMISSION = 1;

/** The share sheet can send a file on, but seldom shows it. Answers whether the system, or another app, has opened it. */
const view = async ({uri, contentUri: data}: File, type?: string): Promise<boolean> => {
  try {
    if (Platform.OS === 'ios') {
      // Builds for Android leave it out (`autolinking` in package.json): web pages could take no photos beside it.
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

/** Fetches a file and lets the system show it or hand it to another app. Rejects when it can't be had. */
export const openRemoteFile = async (file: RemoteFile): Promise<void> => {
  const response = await fetchFile(file);
  // Only a copy fails when the download breaks off: the response itself never ends on iPhones, and has half a file on Android.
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
