import {UnavailableItemCartRow} from 'App/components/cart/UnavailableItemCartRow';
import {cartItem} from '../helpers/cartStates';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'UnavailableItemCartRow'} satisfies StoryFile;

const status = {id: cartItem.id, is_available_in_settlement: true, balance: 0};
const show = (fields?: object) => () => (
  <MockStore state={{itemStatus: {list: {cart: {[cartItem.id]: {...status, ...fields}}}}}}>
    <UnavailableItemCartRow item={cartItem} index={1} />
  </MockStore>
);

export const Regular = () => <UnavailableItemCartRow item={cartItem} index={1} />;
export const Dark = Regular;
export const Stretched = () => <UnavailableItemCartRow item={cartItem} index={1} isStretched />;
export const SoldOut = show();
export const SoldOutDark = SoldOut;
export const Awaited = show({is_in_waiting_list: true});
