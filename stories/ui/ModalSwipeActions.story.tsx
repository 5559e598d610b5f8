/*
 * Renders the swipe action menus for login, cart, product lists and wishes. Each story hands show
 * an array of menu descriptions, and show turns them into a stack of ModalSwipeActions. Handlers
 * do nothing, so what matters is which actions and flags a menu carries.
 */
import {ModalSwipeActions} from 'App/components/ui/sheet/ModalSwipeActions';
import type {SwipeActionList} from 'App/components/ui/sheet/swipeActions';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ModalSwipeActions', args: storyStyles.marginLeft} satisfies StoryFile;

/**
 * The menu type serves as the React key, so a type may occur only once per story. The dark flag
 * comes after the spread and stays undefined in light stories.
 */
const show = (menus: SwipeActionList[], isDarkMode?: boolean) => () =>
  menus.map(menu => <ModalSwipeActions key={menu.type} {...menu} isDarkMode={isDarkMode} />);

/**
 * Keeps the two other login actions as explicit undefined keys, in contrast to Regular2, where the
 * three handlers are set.
 */
const signInOnly = {signIn: noop, signUp: undefined, orderAsGuest: undefined};
export const Regular = show([{type: 'login', actions: signInOnly}]);
export const RegularDark = show([{type: 'login', actions: signInOnly}], true);
export const Regular2 = show([
  {type: 'login', actions: {signIn: noop, signUp: noop, orderAsGuest: noop}},
]);

const selecting = {isSelectable: true, isLoggedIn: true, disabled: true, isSelected: true};
const cartMenus: SwipeActionList[] = [
  {
    ...selecting,
    type: 'cartActions',
    actions: {toggleSelection: noop, addToWishes: noop, remove: noop, download: noop},
  },
  {
    ...selecting,
    type: 'cartItem',
    actions: {toggleSelection: noop, toggleWish: noop, remove: noop},
  },
];
export const Cart = show(cartMenus);
export const CartDark = show(cartMenus, true);

/**
 * Without as const the type field would widen to string and the spread copies would no longer fit
 * SwipeActionList.
 */
const arrivalItem = {
  type: 'arrivalItem',
  withComparison: true,
  actions: {toggleWish: noop, showAnalogues: noop, toggleWaiting: noop, toggleComparison: noop},
} as const;
export const Items = show([
  {...arrivalItem, inWish: true},
  {type: 'list', actions: {showAnalogues: noop, toggleComparison: noop}},
]);
export const ItemsInComparison = show([{...arrivalItem, inComparisonList: true}]);

const wish = {
  type: 'wish',
  actions: {select: noop, addToCollection: noop, remove: noop},
} as const;
export const Wish = show([
  {...wish, collectionId: 1},
  {
    type: 'wishCollection',
    withItems: true,
    actions: {
      select: noop,
      rename: noop,
      addToCart: noop,
      removeCollection: noop,
      removeWithItems: noop,
    },
  },
]);
/**
 * Here wish is used without a collectionId, unlike in the Wish story, and is followed by the mass
 * actions.
 */
export const WishMass = show([
  wish,
  {type: 'wishMassAdd', actions: {move: noop, copy: noop}},
  {type: 'wishMassRemove', actions: {removeFromWishes: noop, removeFromCollection: noop}},
  {type: 'JPActions', actions: {order: noop, addToPurchase: noop}},
]);
