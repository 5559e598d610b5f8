import type {quickActions as nativeQuickActions} from './quickActions';

/** Browsers have no shortcuts on an app icon. */
export const quickActions: typeof nativeQuickActions = {
  install: async () => undefined,
  subscribe: () => () => undefined,
};
