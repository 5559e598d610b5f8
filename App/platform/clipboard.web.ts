import type {copyText as copyTextOnPhone} from './clipboard';

/** Fallback for pages without HTTPS, where browsers have no clipboard API. */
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
