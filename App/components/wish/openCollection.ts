import {getInstance} from 'App/navigation/navigationHandle';
import type {WishRoutes} from 'App/navigation/routes';

/** Opens a collection of the user's favourites. Replaces another collection that is open. */
export const openCollection = (collectionId?: number, collectionName?: string) => {
  const navigation = getInstance();
  const {name, params} = navigation?.getCurrentRoute() ?? {};
  // `false` if the favourites aren't open, `undefined` if they are open without a collection.
  const shownId = name === 'WishList' && (params as WishRoutes['WishList']).collectionId;
  if (shownId === collectionId) {
    return;
  }
  if (shownId) {
    navigation?.goBack();
  }
  navigation?.navigate('WishList', {
    collectionId,
    collectionName,
    pageType: 'whish_list_custom',
  });
};
