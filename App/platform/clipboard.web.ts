import type {copyText as copyTextOnPhone} from './clipboard';

export const copyText: typeof copyTextOnPhone = async text => {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
};
