import type {Cookie, cookies as nativeCookies} from './cookies';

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
 * Ignores the URLs, because a page can only access the cookies of its own host. It can't access the
 * cookies that keep the user signed in.
 */
export const cookies: typeof nativeCookies = {
  holdSession: false,
  get: async () => read(),
  set: async (_url, cookie) => write(cookie),
  remove: async (_url, name) => remove(name),
  clear: async () => Object.keys(read()).forEach(remove),
};
