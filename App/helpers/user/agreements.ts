import {snakeCase} from 'es-toolkit/string/snakeCase';

/** Names of consents in sign-up requests, if they differ from the names in the list of consents. */
const FORM_NAMES: Record<string, string> = {
  isSubscribedNotification: 'isSubscribedForNewsletter',
  isSubscribedBusiness: 'isWholesaleBuyer',
};

/** Converts the user's consents into request fields with the value 1 or 0. */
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
