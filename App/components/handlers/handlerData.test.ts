/*
 * Runs handlers by name against a test store and checks what comes out: the actions that reach the
 * store, or the calls to mocked platform functions. The `start` helper builds a store with mocked
 * server responses and returns `run`, which sends props through the same validation and analytics
 * as in the app. Tests that need a current page set a navigation instance themselves and must
 * reset it, because that instance is shared by the whole module.
 */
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

// Jest moves these calls above the imports, so the handlers get the mocks when they load.
jest.mock('App/analytics/logEvent', () => ({logEvent: jest.fn()}));
jest.mock('App/helpers/warnOnce');
// Copying succeeds by default, because the handler shows its message only after `copyText`
// resolves to true.
jest.mock('App/platform/clipboard', () => ({copyText: jest.fn(async () => true)}));
jest.mock('App/platform/dialogs', () => ({getDialogAction: jest.fn()}));
jest.mock('App/platform/openOutside', () => ({openOutside: jest.fn(), openPhoneApp: jest.fn()}));
jest.mock('App/platform/files/remoteFile', () => ({
  openRemoteFile: jest.fn(async () => undefined),
}));
jest.mock('App/platform/shareModal', () => ({shareMessage: jest.fn()}));

/**
 * `api` holds the mocked server calls that a test needs. Each call creates a new store, so
 * requests in progress don't carry over between tests.
 */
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
    // `handlerAction` returns nothing to wait for, so flush the promises before reading the
    // results. The returned list is the same one for the whole store: it also holds the actions of
    // earlier runs.
    run: async (name: string, props?: object) => {
      handlerAction(name, props as Record<string, unknown>, store);
      await flushPromises();
      return actions;
    },
  };
};

// This clears the recorded calls but keeps the implementations from the factories above, so
// `copyText` still resolves to true.
beforeEach(() => jest.clearAllMocks());

const {domainName} = Constants;

// Each row holds a title, the handler, its props, the mock that must be called and its exact
// arguments.
test.each<[string, string, object, unknown, unknown[]]>([
  [
    'a relative link from the server opens on the domain of the shop',
    'link',
    {value: '/share/930.pdf'},
    openOutside,
    [`${domainName}/share/930.pdf`],
  ],
  [
    'a link to another app opens unchanged',
    'link',
    {value: 'tg://resolve?domain=a'},
    openOutside,
    ['tg://resolve?domain=a'],
  ],
  [
    'an email address opens the mail app',
    'email',
    {value: 'a@b.ru'},
    openOutside,
    ['mailto:a@b.ru'],
  ],
  [
    'sharing a link shares its label and its full URL',
    'shareLink',
    {label: 'Мяч', uri: '/5/'},
    shareMessage,
    [`Мяч  ${domainName}/5/`],
  ],
])('%s', async (_title, name, props, call, args) => {
  await start().run(name, props);
  expect(call).toHaveBeenCalledWith(...args);
});

// "toString" exists on every object through its prototype, so this row fails if the lookup accepts
// inherited names. The other rows fail on a prop of the wrong kind, a missing required prop, or a
// check inside the handler.
test.each<[string, string, object | undefined]>([
  ['a handler name like "toString"', 'toString', {}],
  ['an object instead of a link', 'link', {value: {href: 'a'}}],
  ['a request without props', 'customRequest', undefined],
  ['a deletion without a row to delete', 'blockDelete', {uri: '/rows/1/'}],
  ['actions without a type', 'customAction', {actions: [{params: {}}, null]}],
  ['a menu without a list of actions', 'modalPicker', {actions: 'all'}],
  ['the name of an unknown sheet', 'modal', {type: 'Hologram'}],
])('nothing happens if the server sends %s', async (_title, name, props) => {
  const types = (await start().run(name, props)).map(({type}) => type);
  // `customAction` is dispatched even when no valid action is left in its list, so leave it out of
  // the comparison.
  expect(types.filter(type => type !== stuffActions.customAction.type)).toEqual([]);
  expect(openOutside).not.toHaveBeenCalled();
});

// The number appears only above one, and a missing size counts as one. The plural form follows
// Russian rules: 2 takes "товара", but 11 takes "товаров".
test.each([
  {added: 'one item', props: {sizeItems: 1}, message: 'В списке'},
  {added: 'an unknown number of items', props: {}, message: 'В списке'},
  {added: 'two items', props: {sizeItems: 2}, message: '2 товара в списке'},
  {added: 'eleven items', props: {sizeItems: 11}, message: '11 товаров в списке'},
])(
  'adding $added to a list of favourites shows the message "$message"',
  async ({props, message}) => {
    const [action] = await start().run('addToCollection', props);
    expect(action).toMatchObject({type: 'SHOW_SNACKBAR', data: {message}});
  },
);

test('a message confirms a copied text only if copying succeeded', async () => {
  const {run} = start();
  const props = {content: 'код', toastParams: {message: 'Скопировано'}};
  // Only the first copy fails. The second falls back to the default of the mock, and the list then
  // holds just its message.
  jest.mocked(copyText).mockResolvedValueOnce(false);
  expect(await run('clipboard', props)).toEqual([]);
  expect(await run('clipboard', props)).toMatchObject([{data: {message: 'Скопировано'}}]);
});

test('analytics events contain the name and the target of a handler, but no personal data', async () => {
  const {run} = start();
  await run('phone', {value: '+7 900 000-00-00'});
  await run('navigate', {navigateTo: 'Restore', navigateParams: {token: '5'}});
  await run('phone', {value: '1', analytics: 'call', analyticsParams: {from: 'order'}});
  // The event sent when the server names none. Only `navigateTo` and `type` are picked from the
  // props, so the phone number and the token must be absent.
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

test('a download runs its callback after a success and after a failure, and a failure shows a toast', async () => {
  const {run, actions} = start();
  const callback = jest.fn();
  await run('download', {value: '/order/pdf/5?a=1', callback});
  // The file is named after the last part of the path without the query, so "/order/pdf/5?a=1"
  // gives "5".
  expect(openRemoteFile).toHaveBeenCalledWith({
    address: `${domainName}/order/pdf/5?a=1`,
    name: '5',
    mime: Constants.mimePdf,
  });
  jest.mocked(openRemoteFile).mockRejectedValueOnce(new Error('404'));
  await run('download', {value: '/order/pdf/5', callback});
  expect(callback).toHaveBeenCalledTimes(2);
  // Matching an array also checks its length, so this proves that the successful download showed
  // no toast.
  expect(actions).toMatchObject([{type: 'SHOW_TOAST_MESSAGE', toastType: 'error'}]);
});

test.each([
  ['a valid file name stays as it is', 'Счёт № 5.pdf', 'Счёт № 5.pdf'],
  ["a file name can't lead to another folder", '../../settings', '__.._settings'],
  ['slashes and line breaks in a file name are replaced', 'a/b\\c\n.pdf', 'a_b_c_.pdf'],
  ['a file without a name is named like its URL', undefined, 'отчёт.pdf'],
])('%s', (_title, name, expected) => {
  // In "../../settings" the leading dots become one underscore and each slash another. The URL
  // fallback decodes the name and drops the query.
  expect(toFileName(name, `${domainName}/files/${encodeURI('отчёт.pdf')}?token=1`)).toBe(expected);
});

test.each([
  {where: 'in the current tab', props: {}, navigateParams: {claimId: 9}},
  {
    where: 'in the profile tab if the server asks for that',
    props: {addTabProfileToClaim: true},
    navigateParams: {claimId: 9, tabName: 'TabProfile'},
  },
])('after a claim is created, its first step opens $where', async ({props, navigateParams}) => {
  const {run, actions} = start({getClaimList: mockSuccess(), createClaim: mockSuccess({id: 9})});
  // The second press must not keep the new claim from opening.
  await Promise.all([run('createClaim', props), run('createClaim', props)]);
  await flushPromises();
  expect(actions).toContainEqual(
    stuffActions.navigateAction({navigateTo: 'ClaimOrdersStep', navigateParams}),
  );
});

test('a server-driven button sends its request once, even if it is pressed again before the response', async () => {
  const {run} = start({customPostRequest: mockSuccess()});
  const repeat = (orderId: number) =>
    run('customRequest', {uri: `/order/${orderId}/repeat/`, params: {queryType: 'POST'}});
  // The three presses start before any response. The second one for order 5 has the same address
  // and parameters as the first, so it is ignored, while order 6 counts as a different request.
  await Promise.all([repeat(5), repeat(5), repeat(6)]);
  // By now the first response has arrived, so order 5 can be sent again. This gives 5, 6, 5 in
  // total.
  const sent = (await repeat(5)).filter(({type}) => type === 'CUSTOM_REQUEST');
  expect(sent.map(({uri}) => uri)).toEqual([5, 6, 5].map(id => `/order/${id}/repeat/`));
});

test("a new claim doesn't open if the user has left the page", async () => {
  const {run, actions} = start({getClaimList: mockSuccess(), createClaim: mockSuccess({id: 9})});
  const getCurrentRoute = jest.fn(() => ({key: 'a'}));
  setInstance({getCurrentRoute} as never);
  // Don't await yet. The handler runs synchronously up to its request and remembers page "a", so
  // the route can change before the response is handled.
  const created = run('createClaim');
  getCurrentRoute.mockReturnValue({key: 'b'});
  await created;
  await flushPromises();
  const types = actions.map(({type}) => type);
  // Reset before the expectation: a failed one throws, and the instance would stay set for later
  // tests.
  setInstance(undefined);
  expect(types).not.toContain('NAVIGATE_ACTION');
});

describe('the waiting list', () => {
  const add = {itemId: 5, itemSid: 50};
  const toasts = (actions: {type: string}[]) =>
    actions.filter(({type}) => type === 'SHOW_TOAST_MESSAGE');

  test.each([
    ['adds an item to the waiting list', mockSuccess({}), 'success'],
    ['rejects an item for the waiting list', mockClientError(), 'error'],
  ])('a toast appears if the server %s', async (_case, addItemToWaitingList, toastType) => {
    jest.spyOn(IvuAnalytics, 'addToWaitingList').mockImplementation();
    const {store, run, actions} = start({addItemToWaitingList});
    // Sign the user in, because without a user ID the handler shows the sign-in dialog instead of
    // sending the request.
    store.dispatch(userActions.userSuccess({id: 1} as never));
    await run('addToWaitingList', add);
    expect(toasts(actions)).toMatchObject([{toastType}]);
  });

  test('a guest has to sign in to add an item to the waiting list', async () => {
    setInstance({navigate: jest.fn(), getCurrentRoute: () => undefined} as never);
    const addItemToWaitingList = mockSuccess({});
    await start({addItemToWaitingList}).run('addToWaitingList', add);
    expect(getDialogAction).toHaveBeenCalled();
    // The request is only passed on as a callback for after the sign-in, so nothing may be sent
    // yet.
    expect(addItemToWaitingList).not.toHaveBeenCalled();
    setInstance();
  });
});
