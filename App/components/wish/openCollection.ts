import {getInstance} from 'App/navigation/navigationHandle';
import type {WishRoutes} from 'App/navigation/routes';

/** Opens a collection of the user's favourites. Replaces another collection that is open. */
export const openCollection = (collectionId?: number, collectionName?: string) => {
  const navigation = getInstance();
  const {name, params} = navigation?.getCurrentRoute() ?? {};
  const isWishListOpen = name === 'WishList';
  const openId = isWishListOpen ? (params as WishRoutes['WishList']).collectionId : undefined;
  if (isWishListOpen && openId === collectionId) {
    return;
  }
  if (openId) {
    navigation?.goBack();
  }
  navigation?.navigate('WishList', {
    collectionId,
    collectionName,
    pageType: 'whish_list_custom',
  });
};
