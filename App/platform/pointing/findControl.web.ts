import type {findControl as findControlOnPhone} from './findControl';

const CONTROLS = '[tabindex], [role="link"], a, button, input, textarea, dialog';

export const findControl: typeof findControlOnPhone = pressed =>
  (pressed as Element).closest(CONTROLS) ?? undefined;
