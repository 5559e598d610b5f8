import {memory} from 'App/fixtures/shop/memory';
import {getInstance} from 'App/navigation/navigationHandle';
import {screen, waitFor} from '@testing-library/react-native';
import {BackHandler} from 'react-native';
import {goBack, startApp} from './startApp';

const getPage = () => getInstance()?.getCurrentRoute()?.name;
const pause = () => new Promise(resolve => setTimeout(resolve, 5000));

const openCategory = async () => {
  getInstance()?.push('Category', {categoryId: 687});
  await screen.findByTestId('share');
};

const comeBack = async () => {
  await openCategory();
  await pause();
  goBack();
};

// These screens handle "back" themselves. They must leave it to a screen that has just opened in
// front of them.
test.each([
  ['Catalog', comeBack],
  ['SearchContent', () => getInstance()?.navigate('SearchContent', {isOpenedFromMain: true})],
  ['OrderInfo', () => getInstance()?.push('OrderInfo', {orderID: Number(memory.orders[0]?.id)})],
])(
  'if a category has just opened in front of the screen %s, "back" closes only the category',
  async (page, open) => {
    const leaveApp = jest.spyOn(BackHandler, 'exitApp');
    startApp();
    await screen.findByText('Хиты продаж');
    await open();
    await waitFor(() => expect(getPage()).toBe(page));
    await pause();
    await openCategory();
    goBack();
    expect(leaveApp).not.toHaveBeenCalled();
    await waitFor(() => expect(getPage()).not.toBe('Category'));
    expect(getPage()).toBe(page);
  },
);
