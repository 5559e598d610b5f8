import {Platform, Share} from 'react-native';
import {waitForClosingModals} from './Modal';

/** Opens the system's share sheet. Doesn't reject if the user closes it without sharing. */
export const shareModal = async (url: string, title?: string): Promise<void> => {
  const content = Platform.OS === 'ios' ? {url} : {message: url, title};
  await waitForClosingModals();
  try {
    await Share.share(content, {dialogTitle: 'Поделиться'});
  } catch {}
};

export const shareMessage = async (message: string): Promise<void> => {
  await waitForClosingModals();
  try {
    await Share.share({message}, {dialogTitle: 'Поделиться'});
  } catch {}
};
