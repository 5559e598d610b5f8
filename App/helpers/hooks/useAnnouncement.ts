import {announce} from 'App/platform/announce';
import {useEffect} from 'react';
import {AccessibilityInfo} from 'react-native';

/**
 * Announces a message to screen readers when it appears. In browsers, the role "alert" does this.
 */
export const useAnnouncement = (text: string) => {
  useEffect(() => {
    if (text) {
      AccessibilityInfo.announceForAccessibility(text);
    }
  }, [text]);
};

/** Announces a change that has no message on the screen, such as the number of items found. */
export const useAnnounceChange = (text?: string | false) => {
  useEffect(() => {
    if (text) {
      announce(text);
    }
  }, [text]);
};
