import type {Api} from 'App/api/Api';
import type {RefundForm} from 'App/api/records/refund';
import {refundFormActions, selectRefundForm} from 'App/store/order/refundForm';
import {flushPromises, mockSuccess, startTestStore} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';

const {addValueToRefundForm: write, refundFormOpened, refundPageRequest} = refundFormActions;

const reply = (status: number, data?: unknown) =>
  jest.fn(async (..._args: unknown[]) => ({ok: status >= 200 && status < 300, status, data}));

const start = (methods: Record<string, jest.Mock>, form: RefundForm = {}, claimId?: number) => {
  const api = {setStepClaim: mockSuccess(), getClaimInfo: mockSuccess({}), ...methods};
  const {store, types} = startTestStore(api as unknown as Partial<Api>, ...orderBindings);
  store.dispatch(refundFormOpened({key: 'form', claimId}));
  for (const [name, value] of Object.entries(form)) {
    store.dispatch(write(value, null, name));
  }
  const onSuccess = jest.fn();
  const onFailure = jest.fn();
  const run = async (action: Parameters<typeof store.dispatch>[0]) => {
    store.dispatch(action);
    for (let turn = 0; turn < 5; turn++) {
      await flushPromises();
    }
    return {outcome: onSuccess.mock.lastCall?.[0], errors: onFailure.mock.lastCall?.[0]};
  };
  const send = () => run(refundFormActions.validateRefundFormRequest({onSuccess, onFailure}));
  const confirm = (pin: string) =>
    run(refundFormActions.validateRefundFormPin({pin, onSuccess, onFailure}));
  return {api, store, types, run, send, confirm};
};

const ACCOUNT = {bank_detail: {entity: {bank_detail_type: 'entity', bik: '04'}}};
const FILE = {refund_application_file: {uri: 'file:///a.pdf'}};

test.each([
  {
    title: 'a refund application that the server has created counts as sent',
    status: 201,
    outcome: 'sent',
  },
  {
    title: 'a refund application that the server has only checked needs a confirmation code',
    status: 200,
    data: {id: 7},
    outcome: 'code',
  },
  {
    title:
      'a refund application without a claim needs a code, even if the server says that it needs none',
    status: 200,
    data: {id: 7, need_confirmation: false},
    outcome: 'code',
  },
  {
    title: 'a refund application fails if the server sends no id for the confirmation',
    status: 200,
    data: {},
    outcome: undefined,
  },
  {
    title: 'a claim is filed as soon as the server has created its application',
    claimId: 3,
    status: 201,
    outcome: 'filed',
  },
  {
    title: 'the refund application of a claim needs a confirmation code',
    claimId: 3,
    status: 200,
    data: {id: 7},
    outcome: 'code',
  },
  {
    title: 'a claim is filed immediately if its application needs no confirmation',
    claimId: 3,
    status: 200,
    data: {need_confirmation: false},
    outcome: 'filed',
  },
  {
    title:
      'after a server error, the user is told that a refund application without a claim may have been sent',
    status: 504,
    outcome: undefined,
    says: 'неизвестно, дошла ли',
  },
  {
    title:
      'after a rejection, the user is asked to send a refund application without a claim again',
    status: 422,
    outcome: undefined,
    says: 'Попробуйте ещё раз',
  },
  {
    title:
      'after a server error, the user is asked to send a refund application with a claim again',
    claimId: 3,
    status: 504,
    outcome: undefined,
    says: 'Попробуйте ещё раз',
  },
  {
    title: "a claim isn't filed if its bank account is rejected",
    claimId: 3,
    status: 422,
    outcome: undefined,
  },
  {
    title: "a claim isn't filed if its file is rejected",
    claimId: 3,
    status: 422,
    form: FILE,
    outcome: undefined,
  },
  // The server rejects an empty form. Then the claim is filed without an application.
  {
    title: 'a claim is filed without an application if the form is empty',
    claimId: 3,
    status: 422,
    form: {},
    outcome: 'filed',
  },
  {
    title: "a claim with an empty form isn't filed after a server error",
    claimId: 3,
    status: 504,
    form: {},
    outcome: undefined,
  },
])('$title', async row => {
  const {claimId, status, data, form = ACCOUNT, outcome, says = ''} = row;
  const {api, send} = start({validateRefundForm: reply(status, data)}, form, claimId);
  const result = await send();
  expect(result.outcome).toBe(outcome);
  expect(!!result.errors).toBe(!outcome);
  expect(result.errors?.error ?? '').toContain(says);
  expect(api.setStepClaim).toHaveBeenCalledTimes(outcome === 'filed' ? 1 : 0);
});

test('if the user closes the refund form while it is being sent, a message says that a code is still needed', async () => {
  const validateRefundForm = jest.fn(async () => {
    store.dispatch(refundFormActions.refundFormClosed('form'));
    return {ok: true, status: 200, data: {id: 7}};
  });
  const {store, send} = start({validateRefundForm}, ACCOUNT);
  expect((await send()).errors?.error).toContain('подтвердить кодом');
});

test('if filing a claim fails, the next attempt files the claim without sending the refund application again', async () => {
  const setStepClaim = reply(500);
  const validateRefundForm = reply(201);
  const {send} = start({validateRefundForm, setStepClaim}, ACCOUNT, 3);
  expect((await send()).outcome).toBeUndefined();
  setStepClaim.mockImplementation(mockSuccess() as never);
  expect((await send()).outcome).toBe('filed');
  expect(validateRefundForm).toHaveBeenCalledTimes(1);
});

test('in a refund application for another person, the ids of the two counterparties are sent swapped', async () => {
  const validateRefundForm = reply(200, {id: 8});
  const validateRefundPinCode = reply(422, [{field: 'pin', messages: ['Неверный код']}]);
  const form = {...ACCOUNT, id: 1, counterparty_id: 5, applicant_counterparty_id: 6};
  const {send, confirm, api} = start({validateRefundForm, validateRefundPinCode}, form, 3);
  const exchanged = {counterparty_id: 6, applicant_counterparty_id: 5};
  await send();
  expect(validateRefundForm).toHaveBeenCalledWith(expect.objectContaining(exchanged), 3);
  expect((await confirm('1')).errors).toEqual({pin: ['Неверный код']});
  expect(api.setStepClaim).not.toHaveBeenCalled();

  validateRefundPinCode.mockImplementation(mockSuccess({}) as never);
  expect((await confirm('1234')).outcome).toBe('filed');
  const confirmed = expect.objectContaining({...exchanged, pin: '1234'});
  expect(validateRefundPinCode).toHaveBeenLastCalledWith(confirmed, 8);
});

test('a refund form from the server can dispatch only allowed actions, and none after the user has closed it', async () => {
  const {run, store, types} = start({
    customGetRequest: mockSuccess({items: [{component: 'Input'}]}),
  });
  const request = refundPageRequest({
    page: 'own',
    uri: '/form/',
    queryKey: 'form',
    followUps: [
      {action: 'ADD_VALUE_TO_REFUND_FORM', params: {name: 'counterparty_id', value: 5}},
      {action: 'SET_TEST_SERVER', params: {serverUrl: 'https://example.com'}},
    ],
  });
  await run(request);
  expect(selectRefundForm(store.getState()).counterparty_id).toBe(5);
  expect(types()).not.toContain('SET_TEST_SERVER');

  store.dispatch(request);
  await run(refundFormActions.refundFormClosed('form'));
  expect(selectRefundForm(store.getState())).toEqual({bank_detail: {}, our_legal_entity_id: 2});
});

test('when the user switches to another counterparty, only the sum stays in the refund form', async () => {
  const toEntry = (id: number) => ({
    name: 'ООО «Ромашка»',
    params: {callback: {successActions: [{params: {name: 'counterparty_id', value: String(id)}}]}},
  });
  const {store, run} = start({}, {...ACCOUNT, ...FILE, sum: 9, user_id: 1, recipient_name: 'Он'});
  const entries = [toEntry(1), toEntry(2)];
  store.dispatch(refundFormOpened({key: 'other', counterpartyId: 2}));
  await run(refundFormActions.counterpartiesSuccess(entries));
  expect(store.getState().order.activeCounterparty).toBe(entries[1]);
  store.dispatch(write(9, null, 'sum'));
  store.dispatch(write('Он', null, 'recipient_name'));
  await run(refundFormActions.setActiveCounterparty(entries[0] ?? {}));
  expect(selectRefundForm(store.getState())).toEqual({
    bank_detail: {},
    our_legal_entity_id: 2,
    sum: 9,
  });
});
