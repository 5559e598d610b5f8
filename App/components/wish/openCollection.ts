import {getInstance} from 'App/navigation/navigationHandle';
import type {WishRoutes} from 'App/navigation/routes';

/** Opens a collection of the user's favourites. Replaces another collection that is open. */
export const openCollection = (collectionId?: number, collectionName?: string) => {
  const navigation = getInstance();
  const {name, params} = navigation?.getCurrentRoute() ?? {};
  if (name === 'WishList') {
    const {collectionId: openId} = params as WishRoutes['WishList'];
    if (openId === collectionId) {
      return;
    }
    // Close the other collection. The page with all favourites has no id, and stays underneath.
    if (openId) {
      navigation?.goBack();
    }
  }
  navigation?.navigate('WishList', {
    collectionId,
    collectionName,
    pageType: 'whish_list_custom',
  });
};
