import type {copyText as copyNatively} from './clipboard';

export const copyText: typeof copyNatively = async text => {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
};
