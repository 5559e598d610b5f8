import {memory} from 'App/fixtures/shop/memory';
import {getInstance} from 'App/navigation/navigationHandle';
import {screen, waitFor} from '@testing-library/react-native';
import {BackHandler, Platform} from 'react-native';
import {goBack, startApp} from './startApp';

const getPage = () => getInstance()?.getCurrentRoute()?.name;
const openCategory = () => getInstance()?.push('Category', {categoryId: 687});

/**
 * The latest listener gets Android's "back" first. At startup, that is the navigation's. The home
 * page subscribes again when it regains the focus.
 */
const returnToHome = async () => {
  openCategory();
  await screen.findByTestId('share');
  goBack();
  await waitFor(() => expect(screen.queryByTestId('share')).toBeNull());
};
const openSearch = async () => {
  getInstance()?.navigate('SearchContent', {isOpenedFromMain: true});
  await screen.findByTestId('searchTextField');
};
const openOrder = async () => {
  getInstance()?.push('OrderInfo', {orderID: Number(memory.orders[0]?.id)});
  await screen.findByTestId('orderInfoScreen');
};

// These screens handle "back" themselves. They must leave it to a screen that has just opened in
// front of them.
test.each([
  ['Catalog', returnToHome],
  ['SearchContent', openSearch],
  ['OrderInfo', openOrder],
])(
  'if a category has just opened in front of the screen %s, "back" closes only the category',
  async (page, open) => {
    const leaveApp = jest.spyOn(BackHandler, 'exitApp');
    startApp();
    await screen.findByText('Хиты продаж');
    await open();
    openCategory();
    // Press Android's back button before the screen underneath has got its blur event. On iOS, wait
    // for the arrow in the category's header.
    if (Platform.OS === 'ios') {
      await screen.findByTestId('share');
    }
    goBack();
    expect(leaveApp).not.toHaveBeenCalled();
    await waitFor(() => expect(getPage()).not.toBe('Category'));
    expect(getPage()).toBe(page);
  },
);
