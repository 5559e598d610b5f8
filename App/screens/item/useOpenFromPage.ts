import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getInstance} from 'App/navigation/navigationHandle';

type Navigation = NonNullable<ReturnType<typeof getInstance>>;

/**
 * Returns a function that opens another page from this one. Ignores a second press, because this
 * page is already being covered.
 */
export const useOpenFromPage = () => {
  const {route} = usePressOrigin();
  return (open: (navigation: Navigation) => void) => {
    const navigation = getInstance();
    if (navigation && (!route?.key || navigation.getCurrentRoute()?.key === route.key)) {
      open(navigation);
    }
  };
};
