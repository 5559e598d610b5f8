import type {copyText as copyTextOnPhone} from './clipboard';

/** For pages that don't come over HTTPS: their browsers have no clipboard. */
const copyThroughField = (text: string) => {
  const field = document.createElement('textarea');
  field.value = text;
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  return isCopied;
};

export const copyText: typeof copyTextOnPhone = async text => {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copyThroughField(text);
  }
};
