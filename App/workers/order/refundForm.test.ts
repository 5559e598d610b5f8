import {Constants} from 'App/config/Constants';
import {refundFormActions, selectRefundForm} from 'App/store/order/refundForm';
import {settingsActions} from 'App/store/settings';
import {userActions} from 'App/store/user';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from 'App/workers/testStore';
import {orderBindings} from './orderBindings';

const saved = {
  id: 8,
  bank_detail: {individual: {bank_detail_type: 'individual', bik: '046577674'}},
};

const start = async (clearRefundFormData = mockSuccess()) => {
  const api = {getRefundLastBankData: mockSuccess(saved), clearRefundFormData};
  const {store} = startTestStore(api, ...orderBindings);
  const run = async (...actions: Parameters<typeof store.dispatch>[0][]) => {
    for (const action of actions) {
      store.dispatch(action);
    }
    await flushPromises();
    await flushPromises();
    const {order, stuff} = store.getState();
    return {...order, form: selectRefundForm(store.getState()), toasts: stuff.toastMessages};
  };
  await run(refundFormActions.addValueToRefundForm(5, null, 'counterparty_id'));
  return {api, run};
};

const {lastRefundDataRequest, clearFormRequest, addValueToRefundForm} = refundFormActions;

test('saved bank accounts fill in the refund form, unless the user has just switched to another counterparty', async () => {
  const {run} = await start();
  expect((await run(lastRefundDataRequest(5))).form).toMatchObject(saved);
  const other = await start();
  const {form, savedAccounts} = await other.run(
    lastRefundDataRequest(5),
    addValueToRefundForm(6, null, 'counterparty_id'),
  );
  expect(form.bank_detail).toEqual({});
  expect(savedAccounts.data).toBeUndefined();
});

test.each([
  [
    'deleted bank accounts are removed from the refund form',
    mockSuccess(),
    {individual: {bank_detail_type: 'individual'}},
    0,
  ],
  [
    "bank accounts stay in the refund form if the server can't delete them",
    mockClientError(),
    saved.bank_detail,
    1,
  ],
])('%s', async (_case, clearRefundFormData, bank_detail, messages) => {
  const {run} = await start(clearRefundFormData as never);
  await run(lastRefundDataRequest(5));
  const {form, toasts} = await run(clearFormRequest(), clearFormRequest());
  expect(clearRefundFormData.mock.calls).toEqual([[5]]);
  expect(form).toMatchObject({counterparty_id: 5, bank_detail});
  expect(form.bank_detail).toEqual(bank_detail);
  expect(toasts).toHaveLength(messages);
});

test('the refund form stores a bank account while the user types, and clears it when they sign out', async () => {
  const {run} = await start();
  const type = (value: string) => addValueToRefundForm(value, 'entity', 'bik');
  expect((await run(type('04'))).form.bank_detail).toEqual({entity: {bik: '04'}});
  expect((await run(type(''))).form.bank_detail).toEqual({entity: {}});
  expect((await run(type('04'), userActions.logoutSuccess())).form).toEqual({
    bank_detail: {},
    our_legal_entity_id: 2,
  });
});

test('in the refund form, each counterparty keeps its own bank account when the user switches between them', async () => {
  const {run, api} = await start();
  const [anna, company] = [5, 6].map(id => ({
    name: 'Ромашка',
    params: {callback: {successActions: [{params: {name: 'counterparty_id', value: id}}]}},
  }));
  const choose = (chosen: unknown) => refundFormActions.setActiveCounterparty(chosen as never);
  const openForm = refundFormActions.getRefundForm([]);
  const type = (value: string) => addValueToRefundForm(value, 'individual', 'bik');
  await run(refundFormActions.counterpartiesSuccess([anna, company]), openForm);
  await run(lastRefundDataRequest(5));
  await run(type('04'), addValueToRefundForm('100', null, 'sum'));
  expect((await run(choose(company), openForm)).form).toEqual({
    bank_detail: {},
    our_legal_entity_id: 2,
    sum: '100',
  });
  const {form, savedAccounts} = await run(
    addValueToRefundForm('200', null, 'sum'),
    choose(anna),
    // Nothing is lost if the user switches to another counterparty before the form has loaded.
    choose(company),
    choose(anna),
    openForm,
  );
  expect(form).toMatchObject({bank_detail: {individual: {bik: '04'}}, sum: '200'});
  // The saved accounts aren't refetched, because they would replace what the user has typed.
  expect(savedAccounts.loadedKey).toBe('5');
  expect(api.getRefundLastBankData).toHaveBeenCalledTimes(1);
});

test.each([
  {type: 'entity', title: "selecting a bank keeps the company's own tax number", inn: '66'},
  {
    type: 'individual',
    title: "selecting a bank fills in the bank's tax number for a private person",
    inn: '77',
  },
])('in the refund form, $title', async ({type, inn}) => {
  const {run} = await start();
  const bank = {name: 'Банк', bik: '04', correspondent_account: '301', inn: '77'};
  const {form} = await run(
    addValueToRefundForm('66', type, 'inn'),
    refundFormActions.bankSuggestionsToRefundForm(type, bank),
  );
  expect(form.bank_detail).toEqual({[type]: {...bank, inn}});
});

test('if a refund form sets the address of the refund service, it is used until this form closes', async () => {
  const {store} = startTestStore({}, ...orderBindings);
  const selectService = () =>
    store.getState().settings.serviceList.find(({name}) => name === 'refund')?.base_url;
  const close = (key: string) => {
    store.dispatch(refundFormActions.refundFormClosed(key));
    return flushPromises();
  };
  const defaultUrl = selectService();
  const urlOfForm = `${Constants.domainName}/create`;
  store.dispatch(refundFormActions.refundFormOpened({key: 'form'}));
  store.dispatch(settingsActions.setRefundServiceUrl('refund', urlOfForm));
  await close('another form');
  expect(selectService()).toBe(urlOfForm);
  await close('form');
  expect(selectService()).toBe(defaultUrl);
});

test('the refund form finds a company by its name if the refund service has another id for it', async () => {
  const {run} = await start();
  const toEntry = (name: string, value: number) => {
    const field = {action: 'ADD_VALUE_TO_REFUND_FORM', params: {name: 'counterparty_id', value}};
    return {name, params: {callback: {successActions: [field]}}};
  };
  const entries = [toEntry('Анна', 999711583), toEntry('ООО «Ромашка»', 1115142)];
  const wanted = {counterpartyId: 1001832779, counterpartyName: 'ООО «Ромашка»'};
  const {activeCounterparty} = await run(
    refundFormActions.refundFormOpened({key: 'form', ...wanted}),
    refundFormActions.counterpartiesSuccess(entries),
  );
  expect(activeCounterparty).toBe(entries[1]);
});

test("the refund form for another person opens without the errors of the user's own form", async () => {
  const {run} = await start();
  const {refundForm: seen} = await run(addValueToRefundForm('0', null, 'sum'));
  const refused = await run(refundFormActions.validateRefundFormFailure(seen, {sum: ['Мало']}));
  expect(refused.refundForm.errors).toEqual({sum: ['Мало']});
  const request = {page: 'thirdParty', uri: '/other/', queryKey: 'other'} as const;
  const {refundForm} = await run(refundFormActions.refundPageRequest(request));
  expect(refundForm.errors).toEqual({});
});

test('closing the refund form for another person clears all its fields except the sum', async () => {
  const {run} = await start();
  const page = ['sum', 'refund_application_file'].map(name => ({props: {name}}));
  const {form} = await run(
    refundFormActions.getRefundForm(page),
    refundFormActions.getRefundFormThirdParty(page),
    addValueToRefundForm('200', null, 'sum'),
    addValueToRefundForm('signed.pdf', null, 'refund_application_file'),
    refundFormActions.refundPageClosed('thirdParty'),
  );
  expect(form.sum).toBe('200');
  expect(form.refund_application_file).toBeUndefined();
});
