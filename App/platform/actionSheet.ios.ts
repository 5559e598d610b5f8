import {ActionSheetIOS} from 'react-native';
import type {ShowActionSheet} from './actionSheet';
import {windowsGone} from './Modal';
import {openWindows} from './openWindows';

export const showActionSheet: ShowActionSheet = async (actions, options, onPress) => {
  await windowsGone();
  const close = () => {
    openWindows.delete(close);
    ActionSheetIOS.dismissActionSheet();
  };
  openWindows.add(close);
  ActionSheetIOS.showActionSheetWithOptions({...options, options: [...actions]}, index => {
    openWindows.delete(close);
    onPress(index);
  });
};
