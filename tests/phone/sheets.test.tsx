import {getInstance} from 'App/navigation/navigationHandle';
import {screen, waitFor} from '@testing-library/react-native';
import {launchImageLibraryAsync} from 'expo-image-picker';
import {isCovered} from './iosModals';
import {startApp, tap} from './startApp';

jest.mock('expo-image-picker', () => ({
  getPendingResultAsync: async () => null,
  launchImageLibraryAsync: jest.fn(async () => ({canceled: true, assets: null})),
}));

test('after selecting an action in the menu of an order, the user can open the menu again and select another action', async () => {
  startApp();
  await tap(screen.findByTestId('TabProfile'));
  await tap(screen.findAllByLabelText(/Ждёт оплаты/).then(([order]) => order as never));
  await tap(screen.findByTestId('modalPicker'));
  await tap(screen.findByText('Изменить способ оплаты'));
  await screen.findByText('Способы оплаты');
  await tap(screen.findByTestId('headerRightButton'));
  await tap(screen.findByTestId('modalPicker'));
  await tap(screen.findByText('Отменить заказ'));
  await screen.findByText('Почему вы хотите отменить заказ?');
});

test('the photo library opens only after the sheet where the user selected it has closed', async () => {
  const wasCovered: boolean[] = [];
  jest.mocked(launchImageLibraryAsync).mockImplementation(async () => {
    wasCovered.push(isCovered());
    return {canceled: true, assets: null};
  });
  startApp();
  await screen.findByText('Хиты продаж');
  getInstance()?.push('PersonalData');
  await tap(screen.findByTestId('profilePhoto'));
  await tap(screen.findByText('Выбрать из галереи'));
  await waitFor(() => expect(wasCovered).toEqual([false]));
});

test('the filters open in a list that was opened from a story', async () => {
  startApp();
  await screen.findByText('Хиты продаж');
  getInstance()?.navigate('Story', {screen: 'Story', params: {page: 0}});
  await screen.findByTestId('storiesContainer');
  getInstance()?.push('Category', {categoryId: 687});
  await tap(screen.findByTestId('filter'));
  await screen.findByTestId('filterList');
});
