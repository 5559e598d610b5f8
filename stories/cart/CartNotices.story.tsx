/*
 * Shows the cart notices that the selector finds available in the shared cart state. The story
 * itself reads the store, so the store has to come from the decorator, above it.
 */
import {useAppSelector} from 'App/helpers/hooks/store';
import {CartNotices} from 'App/screens/cart/CartNotices';
import {cartNoticesSelector} from 'App/store/cart/notices';
import {cartState} from '../helpers/cartStates';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartNotices', decorators: withStore(cartState)} satisfies StoryFile;

export const Regular = () => {
  const {availableCartNotices} = useAppSelector(cartNoticesSelector);
  return (
    <CartNotices
      notices={availableCartNotices.map(notice => ({kind: 'notice', id: notice.id, notice}))}
    />
  );
};
export const Dark = Regular;
