/*
 * Follows an advertisement from its badge to the copied link. The sheet's host is not rendered:
 * the test takes the parameters that the badge put into the store and renders the sheet's content
 * with them. Analytics and the clipboard are replaced, so the calls to them can be checked.
 */
import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {StoreProvider} from 'App/components/StoreProvider';
import {Constants} from 'App/config/Constants';
import {copyText} from 'App/platform/clipboard';
import type {SheetParams} from 'App/store/sheets';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import {AdvertisingBanner} from './AdvertisingBanner';
import {AdvertisingBannerModal} from './AdvertisingBannerModal';

// Resolves to true, so the branch that shows the snackbar runs.
jest.mock('App/platform/clipboard', () => ({copyText: jest.fn(async () => true)}));

const advertising = {name: 'ООО «Ромашка»', erid: '2Vtz', url: '/sale/', bannerId: 5, index: 2};

/**
 * Renders within one store, and `show` later swaps the content while keeping that store and its
 * recorded actions.
 */
const setup = (element: ReactElement) => {
  const {store, types} = startTestStore({});
  const show = (content: ReactElement) => <StoreProvider store={store}>{content}</StoreProvider>;
  const {rerender} = render(show(element));
  return {store, types, show: (content: ReactElement) => rerender(show(content))};
};

test.each([
  ['the name of its advertiser', 'name'],
  ['a registration id', 'erid'],
  ['a link', 'url'],
])('an advertisement without %s has no badge', (_missing, field) => {
  // The second spread comes last, so it empties one field of otherwise complete data.
  setup(<AdvertisingBanner {...advertising} {...{[field]: ''}} />);
  expect(screen.queryByTestId('advertisingBadge')).toBeNull();
});

test('a press on the badge of an advertisement shows the advertiser and a button that copies the link of the banner', async () => {
  const report = jest.spyOn(IvuAnalytics, 'advertisingBanner').mockImplementation();
  const {store, types, show} = setup(<AdvertisingBanner {...advertising} />);
  fireEvent.press(screen.getByTestId('advertisingBadge'));

  const {params} = store.getState().stuff.swipeModal;
  show(<AdvertisingBannerModal {...(params as SheetParams['Advertiser'])} />);
  expect(screen.getByText('ООО «Ромашка», erid: 2Vtz')).toBeTruthy();
  // The last two arguments are the place id, which the test data lacks, and the current route,
  // which is undefined here.
  expect(report).toHaveBeenLastCalledWith('banner', '/sale/', 5, 2, undefined, undefined);

  // The handler awaits the clipboard before it shows the snackbar, so an asynchronous `act` lets
  // it finish before the checks.
  await act(async () => fireEvent.press(screen.getByText('Скопировать ссылку')));
  // The relative `/sale/` must be copied as a full URL on the website.
  expect(copyText).toHaveBeenCalledWith(`${Constants.domainName}/sale/`);
  expect(report).toHaveBeenLastCalledWith('banner-click', '/sale/', 5, 2, undefined, undefined);
  // The sheet closes first, and the snackbar follows once the link has been copied.
  expect(types().slice(-2)).toEqual(['HIDE_SWIPE_MODAL', 'SHOW_SNACKBAR']);
});
