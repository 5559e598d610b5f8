import type {ScreenProps} from 'App/navigation/screen';
import {useFocusEffect} from '@react-navigation/native';
import {type ReactNode, useCallback} from 'react';
import {BackHandler} from 'react-native';

type ContentParams = {content?: ReactNode; onBack?: () => void};

/** Shows what it is given. */
const ContentScreen = ({route}: ScreenProps<ContentParams>) => {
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
