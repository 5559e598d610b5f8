import {setStringAsync} from 'expo-clipboard';

/** Never rejects: answers whether the text was copied, which a browser may refuse. */
export const copyText = (text: string): Promise<boolean> => setStringAsync(text).catch(() => false);
