import {press, renderInApp} from 'App/components/renderInApp';
import type {ScreenProps} from 'App/navigation/screen';
import {jpActions} from 'App/store/jp';
import {userActions} from 'App/store/user';
import {jpBindings} from 'App/workers/jp/jpBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {screen, waitFor} from '@testing-library/react-native';
import JPMainScreen from './JPMainScreen';

test.each([
  {totalCount: 3, subtitle: '3 заявки'},
  {totalCount: 0, subtitle: 'Нет заявок'},
])(
  "the subtitle of a joint purchase shows the number of participants' orders once it is loaded: $subtitle",
  async ({totalCount, subtitle}) => {
    const {store} = startTestStore(
      {
        getPurchase: mockSuccess({id: 7, jp_status_id: 1}),
        getJPRequests: mockSuccess({items: [], _meta: {totalCount}}),
      },
      ...jpBindings,
    );
    store.dispatch(userActions.userSuccess({id: 1, active_jp_purchase: {id: 7}}));
    const setParams = jest.fn();
    const props = {navigation: {setParams}} as unknown as ScreenProps<'JPMain'>;
    renderInApp(<JPMainScreen {...props} />, {store});
    const getSubtitles = () =>
      setParams.mock.calls.flatMap(([params]) => ('subtitle' in params ? [params.subtitle] : []));
    await waitFor(() => expect(getSubtitles()).toEqual([undefined, subtitle]));
  },
);

test("if a filter hides all participants' orders in a joint purchase, the organiser can remove the filter", async () => {
  const {store} = startTestStore(
    {getPurchase: mockSuccess({id: 7, jp_status_id: 1}), getJPRequests: mockSuccess({items: []})},
    ...jpBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1, active_jp_purchase: {id: 7}}));
  store.dispatch(jpActions.setRequestTab('declined'));
  const props = {navigation: {setParams: jest.fn()}} as unknown as ScreenProps<'JPMain'>;
  renderInApp(<JPMainScreen {...props} />, {store});
  await press('Показать все заявки');
  await screen.findByText(/Скоро вам начнут поступать заявки/);
});

test("selecting the current filter again reloads the participants' orders in a joint purchase", async () => {
  const getJPRequests = mockSuccess({items: []});
  const {store} = startTestStore(
    {getPurchase: mockSuccess({id: 7, jp_status_id: 1}), getJPRequests},
    ...jpBindings,
  );
  store.dispatch(userActions.userSuccess({id: 1, active_jp_purchase: {id: 7}}));
  const props = {navigation: {setParams: jest.fn()}} as unknown as ScreenProps<'JPMain'>;
  renderInApp(<JPMainScreen {...props} />, {store});
  await press('Показать фильтры', 'Все заявки');
  expect(getJPRequests).toHaveBeenCalledTimes(2);
});
