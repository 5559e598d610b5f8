import {useRef} from 'react';
import type {View} from 'react-native';

/** For a message with the role "alert" that fades out: browsers would read it out once more then. */
export const useAnnounceOnce = () => useRef<View>(null);
