import {renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import type {wishActions} from 'App/store/wish';
import {startTestStore} from 'App/workers/testStore';
import {act} from '@testing-library/react-native';
import {Alert} from 'react-native';
import {useCartActions} from './useCartActions';

type Actions = ReturnType<typeof useCartActions>;
const Cart = ({onRender}: {onRender: (actions: Actions) => void}) => {
  onRender(useCartActions());
  return null;
};

type AddFromCart = ReturnType<typeof wishActions.addFromCartRequest>;
type Params = {onAddItemToCollection: (collectionId: number, name?: string) => void};

/** Adds the cart to the favourites. `newIds` are the ids that the server responds with. */
const addToWish = (newIds: number[]) => {
  const {store, actions} = startTestStore({});
  store.dispatch(userActions.userSuccess({id: 7}));
  const onRender = jest.fn<void, [Actions]>();
  renderInApp(<Cart onRender={onRender} />, {store});
  const ask = jest.spyOn(Alert, 'alert').mockImplementation();
  onRender.mock.lastCall?.[0].askToWish();
  act(() => ask.mock.lastCall?.[2]?.find(({text}) => text === 'Добавить')?.onPress?.());
  const request = actions.find(({type}) => type === 'ADD_FROM_CART_REQUEST') as AddFromCart;
  act(() => request.onSuccess?.(newIds));
  return {actions, getState: () => store.getState().stuff};
};

test('after adding the cart to the favourites, the user can add the same items to a collection', () => {
  const {actions, getState} = addToWish([501, 502]);
  act(() => getState().snackbarData?.buttonParams?.onPress?.());
  const {snackbarData, swipeModal} = getState();
  expect([snackbarData, swipeModal.type]).toEqual([undefined, 'WishCollections']);
  act(() => (swipeModal.params as Params).onAddItemToCollection(3, 'Дача'));
  expect(actions.at(-1)).toMatchObject({itemWishIds: [501, 502], collectionId: 3});
});

test('adding the cart to the favourites offers no collection if all its items were there already', () => {
  const {snackbarData} = addToWish([]).getState();
  expect(snackbarData?.message).toBe('В избранном');
  expect(snackbarData?.buttonTitle).toBeUndefined();
});
