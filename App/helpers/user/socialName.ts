import type {SocialUser} from 'App/api/records/user';
import {toText} from 'App/helpers/server/coerce';

/** Names have letters, brackets, hyphens and blanks. */
const clean = (text: unknown) => toText(text).replace(/[^A-Za-zА-яЁё() -]/g, '');

/** What an account is called that a provider's profile makes. */
export const getSocialName = (profile: SocialUser): string => {
  const {name, first_name, last_name, login, full_name, email} = profile;
  return (
    toText(name) ||
    `${clean(first_name)} ${clean(last_name)}`.trim() ||
    toText(login) ||
    clean(full_name || email)
  );
};
