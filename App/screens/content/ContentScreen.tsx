import type {ScreenProps} from 'App/navigation/screen';
import {useFocusEffect} from '@react-navigation/native';
import {type ReactElement, useCallback} from 'react';
import {BackHandler} from 'react-native';

export type ContentParams = {content: ReactElement; onBack?: () => void};

/** Shows what it is given. */
const ContentScreen = ({route}: ScreenProps<'Content'>) => {
  const {content, onBack} = route.params;
  useFocusEffect(
    useCallback(() => {
      if (!onBack) {
        return;
      }
      const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
        onBack();
        return true;
      });
      return () => subscription.remove();
    }, [onBack]),
  );
  return content;
};

export default ContentScreen;
