import type {escapeKey as nativeEscapeKey} from './escapeKey';

export const escapeKey: typeof nativeEscapeKey = {
  subscribe: listener => {
    const press = ({key}: KeyboardEvent) => {
      if (key === 'Escape' && !document.querySelector('dialog[open], [role="dialog"]')) {
        listener();
      }
    };
    document.addEventListener('keydown', press);
    return () => document.removeEventListener('keydown', press);
  },
};
