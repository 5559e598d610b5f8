import {ActionSheetIOS} from 'react-native';
import type {ShowActionSheet} from './actionSheet';
import {waitForClosingModals} from './Modal';
import {modalClosers} from './modalClosers';

export const showActionSheet: ShowActionSheet = async (actions, options, onPress) => {
  await waitForClosingModals();
  const close = () => {
    modalClosers.delete(close);
    ActionSheetIOS.dismissActionSheet();
  };
  // Like modals, the menu closes when a link from outside the app opens a page.
  modalClosers.add(close);
  ActionSheetIOS.showActionSheetWithOptions({...options, options: [...actions]}, index => {
    modalClosers.delete(close);
    onPress(index);
  });
};
