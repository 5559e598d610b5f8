import {getInstance} from 'App/navigation/navigationHandle';
import type {WishRoutes} from 'App/navigation/routes';

/** Opens one of the user's own lists. It takes the place of another one on screen. */
export const openCollection = (collectionId?: number, collectionName?: string) => {
  const navigation = getInstance();
  const {name, params} = navigation?.getCurrentRoute() ?? {};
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
