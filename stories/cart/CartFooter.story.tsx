/*
 * Shows the cart footer with recommendations for a signed-in buyer and for a guest. The whole
 * state is mocked, including the key that says for whom the recommendations were loaded.
 */
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {CartFooter} from 'App/screens/cart/CartFooter';
import {selectPriceScope} from 'App/store/catalog/itemPage';
import {toQueryKey} from 'App/store/pagedList';
import {selectBuyerKeyParts} from 'App/store/user';
import {itemSamples, itemStatuses} from '../helpers/itemSamples';
import {MockStore, mockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartFooter'} satisfies StoryFile;

const {items} = itemSamples;

/**
 * Without an id the user is null, which makes the guest story; show(123) gives a user with id 123.
 */
const show = (userId?: number) => () => {
  const user = {user: userId ? {id: userId} : null};
  // A temporary store supplies the full state that the selectors need. The key is then derived
  // from the same user as the rendered store, so the recommendations belong to this buyer.
  const buyer = mockStore({user}).getState();
  const loadedKey = toQueryKey({
    scope: selectPriceScope(buyer),
    ...selectBuyerKeyParts(buyer),
  });
  return (
    <MockStore
      state={{
        stuff: {isConnected: true},
        user,
        wish: {itemList: {cart: items}, meta: {cart: {totalCount: 24}}},
        catalog: {personalRecommendations: {data: items, loadedKey}},
        itemStatus: {list: {test: itemStatuses}},
      }}
    >
      <ScrollView>
        <CartFooter />
      </ScrollView>
    </MockStore>
  );
};

export const Regular = show(123);
export const RegularDark = Regular;
export const Guest = show();
