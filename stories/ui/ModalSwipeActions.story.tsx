import {ModalSwipeActions} from 'App/components/ui/sheet/ModalSwipeActions';
import type {SwipeActionFlags, SwipeActionsType} from 'App/store/sheets';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'ModalSwipeActions', args: storyStyles.marginLeft} satisfies StoryFile;

const THREE = [noop, noop, noop];

export const Regular = () => <ModalSwipeActions isDarkMode={false} actions={[noop]} type="login" />;
export const RegularDark = () => <ModalSwipeActions isDarkMode actions={[noop]} type="login" />;
export const Regular2 = () => <ModalSwipeActions actions={THREE} type="login" />;

const show = (types: SwipeActionsType[], flags: SwipeActionFlags, isDarkMode?: boolean) => () =>
  types.map(type => (
    <ModalSwipeActions key={type} type={type} actions={THREE} isDarkMode={isDarkMode} {...flags} />
  ));

const SELECTING = {isSelectable: true, isLoggedIn: true, disabled: true, isSelected: true};
export const Cart = show(['cartActions', 'cartItem'], SELECTING);
export const CartDark = show(['cartActions', 'cartItem'], SELECTING, true);
export const Items = show(['arrivalItem', 'list'], {withComparison: true, inWish: true});
export const ItemsInComparison = show(['arrivalItem'], {
  withComparison: true,
  inComparisonList: true,
});
export const Wish = show(['wish', 'wishCollection'], {withItems: true, collectionId: 1});
export const WishMass = show(['wish', 'wishMassAdd', 'wishMassRemove', 'JPActions'], {});
