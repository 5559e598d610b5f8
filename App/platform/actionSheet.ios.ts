import {ActionSheetIOS} from 'react-native';
import type {ShowActionSheet} from './actionSheet';

export const showActionSheet: ShowActionSheet = (actions, options, onPress) =>
  ActionSheetIOS.showActionSheetWithOptions({...options, options: [...actions]}, onPress);
