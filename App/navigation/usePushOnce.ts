import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getInstance, type NavigationHandle} from './navigationHandle';

/** Opens a page over this one. A second press lands on a page that is about to be covered: it opens nothing. */
export const usePushOnce = (): NavigationHandle['push'] => {
  const {route} = usePressOrigin();
  return (name, ...to) => {
    const navigation = getInstance();
    const inFront = navigation?.getCurrentRoute()?.key;
    if (!route?.key || !inFront || inFront === route.key) {
      navigation?.push(name, ...to);
    }
  };
};
