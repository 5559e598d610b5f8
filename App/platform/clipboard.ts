import {setStringAsync} from 'expo-clipboard';

/** Copies a text. Returns whether this succeeded, because browsers may refuse it. Never rejects. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
