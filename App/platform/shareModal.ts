import {Platform, Share} from 'react-native';
import {waitForClosingModals} from './Modal';

/** Opens the system's share sheet; closing it without sharing is no failure. */
export const shareModal = async (url: string, title?: string): Promise<void> => {
  const content = Platform.OS === 'ios' ? {url} : {message: url, title};
  await waitForClosingModals();
  try {
    await Share.share(content, {dialogTitle: 'Поделиться'});
  } catch {}
};

/** Shares a text with a link in it. */
export const shareMessage = async (message: string): Promise<void> => {
  await waitForClosingModals();
  try {
    await Share.share({message}, {dialogTitle: 'Поделиться'});
  } catch {}
};
