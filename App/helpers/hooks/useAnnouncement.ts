import {useEffect} from 'react';
import {AccessibilityInfo, Platform} from 'react-native';

/** Reads a message out when it appears. Elsewhere than on iOS the role "alert" does it. */
export const useAnnouncement = (text: string) => {
  useEffect(() => {
    if (Platform.OS === 'ios' && text) {
      AccessibilityInfo.announceForAccessibility(text);
    }
  }, [text]);
};
