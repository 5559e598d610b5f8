/*
 * Renders a cart row for an item that cannot be bought, with the reason placed in a mocked store.
 * Each story pairs one status with optional row props.
 */
import {UnavailableItemCartRow} from 'App/components/cart/UnavailableItemCartRow';
import type {ComponentProps} from 'react';
import {cartItem} from '../helpers/cartStates';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'UnavailableItemCartRow'} satisfies StoryFile;

type RowProps = Partial<ComponentProps<typeof UnavailableItemCartRow>>;

const notSoldHere = {id: cartItem.id, is_available_in_settlement: false};
const soldOut = {id: cartItem.id, is_available_in_settlement: true, balance: 0};
/**
 * The status is stored under `cartItem.id`, so a replacement `item` must keep that id, as
 * ForCompanies does by spreading `cartItem`. `props` is spread last and therefore wins over the
 * default item and index.
 */
const show =
  (status: object, props: RowProps = {}) =>
  () => (
    <MockStore state={{itemStatus: {list: {cart: {[cartItem.id]: status}}}}}>
      <UnavailableItemCartRow item={cartItem} index={1} {...props} />
    </MockStore>
  );

export const Regular = show(notSoldHere);
export const Dark = Regular;
export const Stretched = show(notSoldHere, {isStretched: true});
export const ForCompanies = show(notSoldHere, {item: {...cartItem, is_balanced: true}});
export const SoldOut = show(soldOut);
export const SoldOutDark = SoldOut;
export const Awaited = show({...soldOut, is_in_waiting_list: true});
