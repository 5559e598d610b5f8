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
  {status: 201, outcome: 'sent'},
  {status: 200, data: {id: 7}, outcome: 'code'},
  {status: 200, data: {id: 7, need_confirmation: false}, outcome: 'code'},
  {status: 200, data: {}, outcome: undefined},
  {claimId: 3, status: 201, outcome: 'filed'},
  {claimId: 3, status: 200, data: {id: 7}, outcome: 'code'},
  {claimId: 3, status: 200, data: {need_confirmation: false}, outcome: 'filed'},
  {status: 504, outcome: undefined, says: 'неизвестно, дошла ли'},
  {status: 422, outcome: undefined, says: 'Попробуйте ещё раз'},
  {claimId: 3, status: 504, outcome: undefined, says: 'Попробуйте ещё раз'},
  {claimId: 3, status: 422, outcome: undefined},
  {claimId: 3, status: 422, form: FILE, outcome: undefined},
  // The user may leave the form empty, but the server must have checked it.
  {claimId: 3, status: 422, form: {}, outcome: 'filed'},
  {claimId: 3, status: 504, form: {}, outcome: undefined},
])('claim $claimId, answer $status $data: $outcome', async row => {
  const {claimId, status, data, form = ACCOUNT, outcome, says = ''} = row;
  const {api, send} = start({validateRefundForm: reply(status, data)}, form, claimId);
  const result = await send();
  expect(result.outcome).toBe(outcome);
  expect(!!result.errors).toBe(!outcome);
  expect(result.errors?.error ?? '').toContain(says);
  expect(api.setStepClaim).toHaveBeenCalledTimes(outcome === 'filed' ? 1 : 0);
});

test('whoever has closed the form before a code was asked for hears that the refund still needs one', async () => {
  const validateRefundForm = jest.fn(async () => {
    store.dispatch(refundFormActions.refundFormClosed('form'));
    return {ok: true, status: 200, data: {id: 7}};
  });
  const {store, send} = start({validateRefundForm}, ACCOUNT);
  expect((await send()).errors?.error).toContain('подтвердить кодом');
});

test('a claim that couldn’t be filed is, with the next press, and the refund isn’t sent again', async () => {
  const setStepClaim = reply(500);
  const validateRefundForm = reply(201);
  const {send} = start({validateRefundForm, setStepClaim}, ACCOUNT, 3);
  expect((await send()).outcome).toBeUndefined();
  setStepClaim.mockImplementation(mockSuccess() as never);
  expect((await send()).outcome).toBe('filed');
  expect(validateRefundForm).toHaveBeenCalledTimes(1);
});

test('who applies for another changes places with him, in the form and in its confirmation', async () => {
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

test('a form is followed by its own actions alone, and by none once it has closed', async () => {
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

test('another counterparty gets the sum, and nothing else of the one before', async () => {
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
