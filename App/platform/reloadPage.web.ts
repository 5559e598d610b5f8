/** Loads the page anew, or another address, if the site can be reached. Answers whether it does. */
export const reloadPage = async (address?: string): Promise<boolean> => {
  const {location} = window;
  try {
    // The browser's own page about a lost connection would take the place of the app.
    await fetch(address ?? location.href, {method: 'HEAD', cache: 'no-store'});
  } catch {
    return false;
  }
  if (address) {
    location.assign(address);
  } else {
    location.reload();
  }
  return true;
};
