import {snakeCase} from 'es-toolkit/string/snakeCase';

/** Where the sign-up form calls a consent by another name than the list of consents does. */
const FORM_NAMES: Record<string, string> = {
  isSubscribedNotification: 'isSubscribedForNewsletter',
  isSubscribedBusiness: 'isWholesaleBuyer',
};

/** The buyer's consents as fields of a request, each 1 or 0. */
export const getAgreementsWithKey = (
  agreements: Record<string, boolean | number> | null | undefined,
  isSnakeCase = false,
): Record<string, 0 | 1> =>
  Object.fromEntries(
    Object.entries(agreements ?? {}).map(([name, isGiven]) => {
      const key = FORM_NAMES[name] ?? name;
      return [isSnakeCase ? snakeCase(key) : key, isGiven ? 1 : 0];
    }),
  );
