/** Reloads the page or opens another URL if the site can be reached. Returns whether it can. */
export const reloadPage = async (address?: string): Promise<boolean> => {
  const {location} = window;
  try {
    // Check the connection first. Otherwise, the browser's error page could replace the app.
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
