import {ActionSheetIOS} from 'react-native';
import type {ShowActionSheet} from './actionSheet';
import {windowsGone} from './Modal';

export const showActionSheet: ShowActionSheet = async (actions, options, onPress) => {
  await windowsGone();
  ActionSheetIOS.showActionSheetWithOptions({...options, options: [...actions]}, onPress);
};
