import {CartNotices} from 'App/screens/cart/CartNotices';
import {cartState} from '../helpers/cartStates';
import {withStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';

export default {title: 'CartNotices', decorators: withStore(cartState)} satisfies StoryFile;

export const Regular = () => <CartNotices />;
export const Dark = Regular;
