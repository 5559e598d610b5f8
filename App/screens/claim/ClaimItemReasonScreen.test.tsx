import type {Api} from 'App/api/Api';
import {press, renderInApp} from 'App/components/renderInApp';
import {getInstance, setInstance} from 'App/navigation/navigationHandle';
import {claimActions} from 'App/store/claim';
import {userActions} from 'App/store/user';
import {claimBindings} from 'App/workers/claim/claimBindings';
import {mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen, waitFor} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import type {UnknownAction} from 'redux';
import ClaimItemReasonScreen from './ClaimItemReasonScreen';
import ClaimItemsStepScreen from './ClaimItemsStepScreen';
import ClaimOrdersStepScreen from './ClaimOrdersStepScreen';

const SEND = 'Оформить претензию';
const claimId = 3;
const item = {
  id: 7,
  name: 'Пряжа',
  isFilled: true,
  comment: '',
  fields: [
    {
      key: 'claimItemReasonId',
      placeholder: 'Причина',
      value: 'Брак',
      options: [
        {id: 1, name: 'Брак', selected: true},
        {id: 2, name: 'Недостача'},
      ],
    },
  ],
};
type Item = Partial<typeof item>;

type Options = {
  needRefundDetails?: boolean;
  api?: Partial<Api>;
  /** Actions to dispatch before the screen opens. */
  previousActions?: UnknownAction[];
};

const open = async (
  items: Item[],
  {needRefundDetails = false, api = {}, previousActions = []}: Options = {},
) => {
  const setStepClaim = mockSuccess();
  const {store} = startTestStore(
    {
      getClaimItemsNew: mockSuccess({items, needRefundDetails}) as never,
      getClaimInfo: mockClientError(),
      setStepClaim,
      ...api,
    },
    ...claimBindings,
  );
  for (const action of [userActions.userSuccess({id: 1}), ...previousActions]) {
    store.dispatch(action);
  }
  const navigation = {
    setParams: jest.fn(),
    goBack: jest.fn(),
    isFocused: jest.fn(() => true),
    canGoBack: () => true,
    addListener: jest.fn(),
  };
  setInstance({push: jest.fn(), replaceDone: jest.fn(), getCurrentRoute: jest.fn()} as never);
  renderInApp(
    <ClaimItemReasonScreen
      route={{key: 'reason', name: 'ClaimReason', params: {claimId}}}
      navigation={navigation as never}
    />,
    {store},
  );
  await screen.findAllByText('Пряжа');
  const getSent = () =>
    setStepClaim.mock.calls.filter(([, step]) => (step as {step: string}).step === 'createdClaim');
  return {store, getSent, navigation};
};
afterEach(() => setInstance(undefined));

test.each([
  {
    outcome: 'sends nothing if an item is incomplete',
    items: [{...item, isFilled: false}],
    sent: 0,
  },
  {
    outcome: 'opens the form for missing bank details once',
    items: [item],
    needRefundDetails: true,
    sent: 0,
    opened: 1,
  },
  {outcome: 'sends the claim once if it is complete', items: [item], sent: 1},
])(
  'a double press on the send button of a claim $outcome',
  async ({items, needRefundDetails, sent, opened = 0}) => {
    const {getSent} = await open(items, {needRefundDetails});
    const button = screen.getByTestId('nextButton');
    fireEvent.press(button);
    fireEvent.press(button);
    await act(() => new Promise(resolve => setTimeout(resolve, 50)));
    expect(getSent()).toHaveLength(sent);
    expect(getInstance()?.replaceDone).toHaveBeenCalledTimes(sent);
    expect(getInstance()?.push).toHaveBeenCalledTimes(opened);
  },
);

test.each([
  {reason: 'an item is incomplete', items: [{...item, isFilled: false}], message: /все поля/},
  {
    reason: 'the bank details are missing',
    items: [item],
    needRefundDetails: true,
    message: /реквизиты/,
  },
])(
  'a user who has switched to another tab is told that the claim was not sent because $reason',
  async row => {
    const {store, getSent, navigation} = await open(row.items, {
      needRefundDetails: row.needRefundDetails,
    });
    navigation.isFocused.mockReturnValue(false);
    await press(SEND);
    await waitFor(() =>
      expect(store.getState().stuff.snackbarData).toMatchObject({
        message: 'Претензия не оформлена',
        subtitle: expect.stringMatching(row.message),
      }),
    );
    expect(getSent()).toEqual([]);
    expect(getInstance()?.push).not.toHaveBeenCalled();
  },
);

const never = () => new Promise<never>(() => undefined);
const typeComment = async () => fireEvent.changeText(screen.getByTestId('claimComment'), 'Не то');
const chooseReason = async () => {
  fireEvent.press(screen.getByTestId('claimItemReasonId-inputContainer'));
  // The sheet's code loads when it first opens.
  fireEvent.press(await screen.findByText('Недостача'));
};

test.each([
  {when: 'while its comment is being saved', change: typeComment, updateItemInClaimNew: never},
  {
    when: 'if the server has rejected its comment',
    change: typeComment,
    updateItemInClaimNew: mockClientError(),
  },
  {when: 'while its reason is being saved', change: chooseReason, updateItemInClaimNew: never},
  {
    when: 'if the server has rejected its reason',
    change: chooseReason,
    updateItemInClaimNew: mockClientError(),
  },
])('a claim is not sent $when', async row => {
  const {getSent} = await open([item], {
    api: {updateItemInClaimNew: row.updateItemInClaimNew},
  });
  await row.change();
  await press(SEND);
  await act(() => new Promise(resolve => setTimeout(resolve, 50)));
  expect(getSent()).toEqual([]);
});

test.each([
  {step: 'orders', Step: ClaimOrdersStepScreen as ComponentType<object>},
  {step: 'items', Step: ClaimItemsStepScreen as ComponentType<object>},
])(
  'if the user has gone back to the selection of $step by the time a claim is sent, the list of claims opens',
  ({Step}) => {
    const {store} = startTestStore({}, ...claimBindings);
    store.dispatch(userActions.userSuccess({id: 1}));
    setInstance({replaceDone: jest.fn(), getCurrentRoute: jest.fn()} as never);
    const props = {navigation: {setParams: jest.fn()}, route: {params: {claimId}}};
    renderInApp(<Step {...props} />, {store});
    expect(getInstance()?.replaceDone).not.toHaveBeenCalled();
    act(() => void store.dispatch(claimActions.setStepClaimSuccess(claimId, 'createdClaim')));
    expect(getInstance()?.replaceDone).toHaveBeenCalledWith(expect.anything(), 'ClaimList');
  },
);

test('the page for the reasons of a claim opens with the incomplete item, even if the cached list of items lacks it', async () => {
  const finished = {...item, id: 6, name: 'Спицы'};
  const previousActions = [
    claimActions.getClaimItemsRequest(claimId),
    claimActions.getClaimItemsSuccess({claimId, items: [finished], needRefundDetails: false}),
    claimActions.claimChoiceLost(claimId),
  ];
  await open([finished, {...item, isFilled: false}], {previousActions});
  expect(screen.queryByText('Спицы')).toBeNull();
});

test('in a claim with two items, "next" opens the second item, and "back" returns to the first one', async () => {
  const items = [
    {...item, isFilled: false},
    {...item, id: 8, name: 'Спицы'},
  ];
  const {getSent, navigation} = await open(items, {
    api: {updateItemInClaimNew: mockSuccess({item}) as never},
  });
  await chooseReason();
  await press('К следующему товару');
  await screen.findByText('Спицы');
  screen.getByText('2-й из 2 товаров в претензии');
  const backHandlers = navigation.setParams.mock.calls.flatMap(([params]) => params.onBack ?? []);
  await act(async () => backHandlers.at(-1)());
  await screen.findByText('Пряжа');
  screen.getByText('1-й из 2 товаров в претензии');
  expect(getSent()).toEqual([]);
});

test("no message says that a claim wasn't sent if the user only returns to its previous item", async () => {
  const items = [
    {...item, id: 6, name: 'Спицы'},
    {...item, isFilled: false},
  ];
  const {store, navigation} = await open(items, {api: {updateItemInClaimNew: never}});
  await typeComment();
  await press(SEND);
  const goBack = navigation.setParams.mock.calls.flatMap(([params]) => params.onBack ?? []).at(-1);
  await act(async () => goBack());
  await act(async () => goBack()); // The second press doesn't wait for the comment.
  await screen.findByText('Спицы');
  expect(store.getState().stuff.snackbarData).toBeUndefined();
});

test('if the server rejects a claim, an error appears and the page stays open', async () => {
  const {store} = await open([item], {api: {setStepClaim: mockClientError()}});
  await press(SEND);
  await screen.findByText(/Попробуйте ещё раз/);
  expect(getInstance()?.replaceDone).not.toHaveBeenCalled();
  expect(store.getState().claim.claims[claimId]?.actualClaim.items).toHaveLength(1);
  expect(JSON.stringify(store.getState().stuff.toastMessages)).not.toContain('успешно');
});

test('after an attempt to send a claim, its empty fields show an error until the user fills them in', async () => {
  const fields = item.fields.map(field => ({
    ...field,
    value: '',
    options: [{id: 1, name: 'Брак'}],
  }));
  const updateItemInClaimNew = mockSuccess({item: {...item, isFilled: false}}) as never;
  await open([{...item, isFilled: false, fields}], {api: {updateItemInClaimNew}});
  expect(screen.queryByText('Заполните поле')).toBeNull();
  await press(SEND);
  await screen.findByText('Заполните поле');
  fireEvent.press(screen.getByTestId('claimItemReasonId-inputContainer'));
  fireEvent.press(await screen.findByText('Брак'));
  fireEvent.changeText(await screen.findByTestId('claimComment'), 'Не то');
  expect(screen.queryByText('Заполните поле')).toBeNull();
  await screen.findByText('Приложите хотя бы один файл');
});
