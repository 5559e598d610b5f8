import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getInstance} from 'App/navigation/navigationHandle';

type Navigation = NonNullable<ReturnType<typeof getInstance>>;

/** Opens another page from this one, once: a second press lands on a page that is about to be covered. */
export const useOpenFromPage = () => {
  const {route} = usePressOrigin();
  return (open: (navigation: Navigation) => void) => {
    const navigation = getInstance();
    if (navigation && (!route?.key || navigation.getCurrentRoute()?.key === route.key)) {
      open(navigation);
    }
  };
};
