import {fireEvent, screen, waitFor} from '@testing-library/react-native';
import {startApp, tap} from './startApp';

// Jest has no cache folder to copy the map's fonts to.
jest.mock('App/fixtures/map/prepareGlyphs', () => ({prepareGlyphs: async () => undefined}));

const pressMarker = async (id: number) => {
  const markers = await waitFor(() => screen.UNSAFE_getByProps({id: 'markers'}));
  fireEvent.press(markers, {
    nativeEvent: {features: [{properties: {id}}]},
    stopPropagation: () => undefined,
  });
};

test('a user selects a pickup point on the map, then another one in the list', async () => {
  startApp();
  await tap(screen.findByTestId('TabCart'));
  await tap(screen.findByTestId('checkoutButton'));
  await tap(screen.findByText('Оставить'));
  await screen.findByText('Адрес: Екатеринбург, ул. Складская, 12');

  await tap(screen.findByTestId('deliveryType0'));
  await tap(screen.findByTestId('otherPickups'));
  await pressMarker(413);
  await tap(screen.findByTestId('pickUpHere'));
  await screen.findByText('Адрес: Екатеринбург, ул. Мира, 27');

  await tap(screen.findByTestId('deliveryType0'));
  await tap(screen.findByTestId('otherPickups'));
  fireEvent.changeText(await screen.findByTestId('pickupPointSearch'), 'гоголя 16');
  await tap(screen.findByLabelText(/^Точка самовывоза Екатеринбург, ул. Гоголя, 16\./));
  await tap(screen.findByTestId('pickUpHere'));
  await tap(screen.findByText('Принять'));
  await screen.findByText('Адрес: Екатеринбург, ул. Гоголя, 16');
});
