import type {quickActions as nativeQuickActions} from './quickActions';

/** Browsers have none. */
export const quickActions: typeof nativeQuickActions = {
  install: async () => undefined,
  follow: () => () => undefined,
};
