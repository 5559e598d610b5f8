import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {CartFooter} from 'App/screens/cart/CartFooter';
import {itemSamples, itemStatuses} from '../helpers/itemSamples';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartFooter'} satisfies StoryFile;

const {items} = itemSamples;

const show = (userId?: number) => () => (
  <MockStore
    state={{
      stuff: {isConnected: true},
      user: {user: userId ? {id: userId} : null},
      wish: {itemList: {cart: items}, meta: {cart: {totalCount: 24}}},
      catalog: {personalRecommendations: {data: items}},
      itemStatus: {list: {test: itemStatuses}},
    }}
  >
    <ScrollView>
      <CartFooter />
    </ScrollView>
  </MockStore>
);

export const Regular = show(123);
export const RegularDark = Regular;
export const Guest = show();
