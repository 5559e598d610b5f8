import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {getInstance, type NavigationHandle} from './navigationHandle';

/**
 * Opens a page unless another page already covers this screen, so that a double press doesn't open
 * two.
 */
export const usePushOnce = (): NavigationHandle['push'] => {
  const {route} = usePressOrigin();
  return (name, ...to) => {
    const navigation = getInstance();
    const currentKey = navigation?.getCurrentRoute()?.key;
    if (!route?.key || !currentKey || currentKey === route.key) {
      navigation?.push(name, ...to);
    }
  };
};
