import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import {logEvent} from 'App/analytics/logEvent';
import {Constants} from 'App/config/Constants';
import {setInstance} from 'App/navigation/navigationHandle';
import {copyText} from 'App/platform/clipboard';
import {getDialogAction} from 'App/platform/dialogs';
import {openRemoteFile} from 'App/platform/files/remoteFile';
import {openOutside} from 'App/platform/openOutside';
import {shareMessage} from 'App/platform/shareModal';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {claimBindings} from 'App/workers/claim/claimBindings';
import {customRequestBindings} from 'App/workers/customRequests';
import {waitingListBindings} from 'App/workers/item/waitingList';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {toFileName} from './downloadFile';
import {handlerAction} from './handlerData';

jest.mock('App/analytics/logEvent', () => ({logEvent: jest.fn()}));
jest.mock('App/helpers/warnOnce');
jest.mock('App/platform/clipboard', () => ({copyText: jest.fn(async () => true)}));
jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));
jest.mock('App/platform/openOutside', () => ({openOutside: jest.fn(), openPhoneApp: jest.fn()}));
jest.mock('App/platform/files/remoteFile', () => ({
  openRemoteFile: jest.fn(async () => undefined),
}));
jest.mock('App/platform/shareModal', () => ({shareMessage: jest.fn()}));

const start = (api: object = {}) => {
  const {store, actions} = startTestStore(
    api,
    ...waitingListBindings,
    ...claimBindings,
    ...customRequestBindings,
  );
  return {
    store,
    actions,
    run: async (name: string, props?: object) => {
      handlerAction(name, props as Record<string, unknown>, store);
      await flushPromises();
      return actions;
    },
  };
};

beforeEach(() => jest.clearAllMocks());

const {domainName} = Constants;

test.each<[string, object, unknown, unknown[]]>([
  ['link', {value: '/share/930.pdf'}, openOutside, [`${domainName}/share/930.pdf`]],
  ['link', {value: 'tg://resolve?domain=a'}, openOutside, ['tg://resolve?domain=a']],
  ['email', {value: 'a@b.ru'}, openOutside, ['mailto:a@b.ru']],
  ['shareLink', {label: 'Мяч', uri: '/5/'}, shareMessage, [`Мяч  ${domainName}/5/`]],
])('%s with %j', async (name, props, call, args) => {
  await start().run(name, props);
  expect(call).toHaveBeenCalledWith(...args);
});

test.each<[string, object | undefined]>([
  ['toString', {}],
  ['link', {value: {href: 'a'}}],
  ['customRequest', undefined],
  ['blockDelete', {uri: '/rows/1/'}],
  ['customAction', {actions: [{params: {}}, null]}],
  ['modalPicker', {actions: 'all'}],
  ['modal', {type: 'Hologram'}],
])('%s with %j changes nothing and breaks nothing', async (name, props) => {
  const types = (await start().run(name, props)).map(({type}) => type);
  expect(types.filter(type => type !== stuffActions.customAction.type)).toEqual([]);
  expect(openOutside).not.toHaveBeenCalled();
});

test.each([
  [{sizeItems: 1}, 'В списке'],
  [{}, 'В списке'],
  [{sizeItems: 2}, '2 товара в списке'],
  [{sizeItems: 11}, '11 товаров в списке'],
])('a list of wishes that took %j says "%s"', async (props, message) => {
  const [action] = await start().run('addToCollection', props);
  expect(action).toMatchObject({type: 'SHOW_SNACKBAR', data: {message}});
});

test('a copied text is told of only when it was copied', async () => {
  const {run} = start();
  const props = {content: 'код', toastParams: {message: 'Скопировано'}};
  jest.mocked(copyText).mockResolvedValueOnce(false);
  expect(await run('clipboard', props)).toEqual([]);
  expect(await run('clipboard', props)).toMatchObject([{data: {message: 'Скопировано'}}]);
});

test('reports name the handler, and nothing of what it was given but its target', async () => {
  const {run} = start();
  await run('phone', {value: '+7 900 000-00-00'});
  await run('navigate', {navigateTo: 'Restore', navigateParams: {token: '5'}});
  await run('phone', {value: '1', analytics: 'call', analyticsParams: {from: 'order'}});
  const toReport = (handler: string, handlerParams: object) => [
    'custom',
    {external: {category: 'handler_action', handler, handlerParams}},
  ];
  expect(jest.mocked(logEvent).mock.calls).toEqual([
    toReport('phone', {}),
    toReport('navigate', {navigateTo: 'Restore'}),
    ['call', {from: 'order'}],
  ]);
});

test('a download ends for its caller in any case, and a failure is told', async () => {
  const {run, actions} = start();
  const callback = jest.fn();
  await run('download', {value: '/order/pdf/5?a=1', callback});
  expect(openRemoteFile).toHaveBeenCalledWith({
    address: `${domainName}/order/pdf/5?a=1`,
    name: '5',
    mime: Constants.mimePdf,
  });
  jest.mocked(openRemoteFile).mockRejectedValueOnce(new Error('404'));
  await run('download', {value: '/order/pdf/5', callback});
  expect(callback).toHaveBeenCalledTimes(2);
  expect(actions).toMatchObject([{type: 'SHOW_TOAST_MESSAGE', toastType: 'error'}]);
});

test.each([
  ['Счёт № 5.pdf', 'Счёт № 5.pdf'],
  ['../../settings', '__.._settings'],
  ['a/b\\c\n.pdf', 'a_b_c_.pdf'],
  [undefined, 'отчёт.pdf'],
])('a file named %j is saved as %j', (name, expected) => {
  expect(toFileName(name, `${domainName}/files/${encodeURI('отчёт.pdf')}?token=1`)).toBe(expected);
});

test.each([
  [{}, {claimId: 9}],
  [{addTabProfileToClaim: true}, {claimId: 9, tabName: 'TabProfile'}],
])('a claim that was created with %j opens with its first step', async (props, navigateParams) => {
  const {run} = start({getClaimList: mockSuccess(), createClaim: mockSuccess({id: 9})});
  // The second press creates nothing, and takes nothing from the first.
  await Promise.all([run('createClaim', props), run('createClaim', props)]);
  expect(await run('clipboard')).toContainEqual(
    stuffActions.navigateAction({navigateTo: 'ClaimOrdersStep', navigateParams}),
  );
});

test('what a server’s button asks for is sent once, however often it is pressed meanwhile', async () => {
  const {run} = start({customPostRequest: mockSuccess()});
  const repeat = (orderId: number) =>
    run('customRequest', {uri: `/order/${orderId}/repeat/`, params: {queryType: 'POST'}});
  await Promise.all([repeat(5), repeat(5), repeat(6)]);
  const sent = (await repeat(5)).filter(({type}) => type === 'CUSTOM_REQUEST');
  expect(sent.map(({uri}) => uri)).toEqual([5, 6, 5].map(id => `/order/${id}/repeat/`));
});

test('whoever has left the page isn’t pulled into a new claim', async () => {
  const {run} = start({getClaimList: mockSuccess(), createClaim: mockSuccess({id: 9})});
  const getCurrentRoute = jest.fn(() => ({key: 'a'}));
  setInstance({getCurrentRoute} as never);
  const created = run('createClaim');
  getCurrentRoute.mockReturnValue({key: 'b'});
  await created;
  const types = (await run('clipboard')).map(({type}) => type);
  setInstance(undefined);
  expect(types).not.toContain('NAVIGATE_ACTION');
});

describe('the waiting list', () => {
  const add = {itemId: 5, itemSid: 50};
  const toasts = (actions: {type: string}[]) =>
    actions.filter(({type}) => type === 'SHOW_TOAST_MESSAGE');

  test.each([
    ['agrees', mockSuccess({}), 'success'],
    ['refuses', mockClientError(), 'error'],
  ])(
    'tells what became of an item when the server %s',
    async (_case, addItemToWaitingList, toastType) => {
      jest.spyOn(IvuAnalytics, 'addToWaitingList').mockImplementation();
      const {store, run, actions} = start({addItemToWaitingList});
      store.dispatch(userActions.userSuccess({id: 1} as never));
      await run('addToWaitingList', add);
      expect(toasts(actions)).toMatchObject([{toastType}]);
    },
  );

  test('asks a guest to sign in', async () => {
    setInstance({navigate: jest.fn(), getCurrentRoute: () => undefined} as never);
    const addItemToWaitingList = mockSuccess({});
    await start({addItemToWaitingList}).run('addToWaitingList', add);
    expect(getDialogAction).toHaveBeenCalled();
    expect(addItemToWaitingList).not.toHaveBeenCalled();
    setInstance();
  });
});
