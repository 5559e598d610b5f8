import {announce} from 'App/platform/announce';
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

/** Reads out what changes without a message, such as how many goods were found. */
export const useAnnounceChange = (text?: string | false) => {
  useEffect(() => {
    if (text) {
      announce(text);
    }
  }, [text]);
};
