/** Functions of `ServicesContainer` that the navigation calls. */
type ServicesHandle = {
  /** Shows the onboarding of a screen, if there is one for this user. */
  checkOnBoarding: (screenName: string) => void;
};

let instance: ServicesHandle | undefined;

export const getServicesInstance = () => instance;

export const setServicesInstance = (handle?: ServicesHandle) => {
  instance = handle;
};
