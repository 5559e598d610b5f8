import {useEffect} from 'react';
import {AccessibilityInfo} from 'react-native';

/** Reads a message out when it appears. In browsers the role "alert" does it. */
export const useAnnouncement = (text: string) => {
  useEffect(() => {
    if (text) {
      AccessibilityInfo.announceForAccessibility(text);
    }
  }, [text]);
};
