import {useRef} from 'react';
import type {View} from 'react-native';

/**
 * Ref for a message that has the role "alert" and fades out. Without it, browsers would announce
 * the message again as it fades out.
 */
export const useAnnounceOnce = () => useRef<View>(null);
