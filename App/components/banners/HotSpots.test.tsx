import {renderInApp} from 'App/components/renderInApp';
import {PressOriginProvider} from 'App/helpers/hooks/pressOrigin';
import {deliveryBindings} from 'App/workers/item/delivery';
import {itemPageBindings} from 'App/workers/item/itemPageBindings';
import {itemStatusBindings} from 'App/workers/item/itemStatus';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {HotSpotBanner} from './HotSpotBanner';
import {HotSpotModal} from './HotSpotModal';

const sofa = {id: 1, sid: 10, name: 'Диван', url: '/10/', prices: {main: 500}};
const hotSpots = [
  {product_id: 1, left: 20, top: 30},
  {productId: 2, left: 40, top: 50},
];

const openShop = (getItemsByField: unknown = mockSuccess({items: [sofa]})) =>
  startTestStore(
    {
      getItemsDelivery: mockSuccess([]),
      getItemStatus: mockSuccess({
        items: [
          {id: 1, is_available_in_settlement: true, balance: 1},
          {id: 2, is_available_in_settlement: true, balance: 0},
        ],
      }),
      getItemsByField,
    } as never,
    ...deliveryBindings,
    ...itemStatusBindings,
    ...itemPageBindings,
  ).store;

test('a banner marks only those of its items that can be bought, and a press on a mark opens a sheet with the item', async () => {
  const store = openShop();
  renderInApp(
    <PressOriginProvider listId="home">
      <HotSpotBanner hotSpots={hotSpots} onSendAnalytics={jest.fn()} />
    </PressOriginProvider>,
    {store},
  );
  fireEvent.press(await screen.findByTestId('hotSpot-1'));
  expect(store.getState().stuff.swipeModal).toMatchObject({type: 'HotSpot', params: {itemId: 1}});
  expect(screen.queryByTestId('hotSpot-2')).toBeNull();
});

test('if an item of a banner fails to load, a retry loads the item, and `onShown` is called only once', async () => {
  const onShown = jest.fn();
  const getItemsByField = jest
    .fn()
    .mockImplementationOnce(mockClientError())
    .mockImplementation(mockSuccess({items: [sofa]}));
  const store = openShop(getItemsByField);
  renderInApp(<HotSpotModal itemId={1} onShown={onShown} />, {store});
  fireEvent.press(await screen.findByTestId('retryLine'));
  expect(await screen.findByText('Диван')).toBeOnTheScreen();
  await act(async () => undefined);
  expect(onShown.mock.calls).toEqual([['/10/']]);
});
