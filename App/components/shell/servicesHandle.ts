/** What the screens ask of the app's services. */
type ServicesHandle = {
  /** Shows the introduction that belongs to a screen, if there is one for this user. */
  checkOnBoarding: (screenName: string) => void;
};

let instance: ServicesHandle | undefined;

export const getServicesInstance = () => instance;

export const setServicesInstance = (handle?: ServicesHandle) => {
  instance = handle;
};
