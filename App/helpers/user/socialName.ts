import type {SocialUser} from 'App/api/records/user';
import {toText} from 'App/helpers/server/coerce';

const clean = (text: unknown) => toText(text).replace(/[^A-Za-zА-яЁё() -]/g, '');

/** Suggests the name of a new account from the user's profile at a sign-in provider. */
export const getSocialName = (profile: SocialUser): string => {
  const {name, first_name, last_name, login, full_name, email} = profile;
  return (
    toText(name) ||
    `${clean(first_name)} ${clean(last_name)}`.trim() ||
    toText(login) ||
    clean(full_name || email)
  );
};
