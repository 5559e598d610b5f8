import type {Cookie, cookies as nativeCookies} from './cookies';

/** Returns the cookies that the page can access, by name. */
const read = (): Record<string, Cookie> =>
  Object.fromEntries(
    document.cookie
      .split('; ')
      .filter(Boolean)
      .map(text => {
        const [name = '', ...value] = text.split('=');
        return [name, {name, value: value.join('=')}];
      }),
  );

/** Sets a cookie. Throws if its name or value contains a character that would end it early. */
const write = ({name, value, path = '/', expires}: Cookie): void => {
  const text = `${name}=${value}`;
  if (/[;\r\n]/.test(text)) {
    throw new Error(`The cookie ${name} holds a character that ends it`);
  }
  // biome-ignore lint/suspicious/noDocumentCookie: the newer cookie store is missing in some browsers.
  document.cookie = `${text}; path=${path}${expires ? `; expires=${new Date(expires).toUTCString()}` : ''}`;
};

const remove = (name: string): void => write({name, value: '', expires: '1970-01-01'});

/**
 * Whatever the URL, a page can only access the cookies of its own host, and not the session's
 * cookies.
 */
export const cookies: typeof nativeCookies = {
  holdSession: false,
  get: async () => read(),
  set: async (_url, cookie) => write(cookie),
  remove: async (_url, name) => remove(name),
  clear: async () => Object.keys(read()).forEach(remove),
};
