import {press, renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {personalDataBindings} from 'App/workers/user/personalDataBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import ReconciliationScreen from './ReconciliationScreen';

const companies = [
  {id: 1, name: 'Ромашка', inn: '66'},
  {id: 2, name: 'Ромашка', inn: '55'},
];

test.each([
  {
    rule: 'the one with the id in the link',
    counterpartyId: 2,
    presses: [],
    expectedCounterparty: companies[1],
  },
  {
    rule: 'the one that the user chooses, if the link has an unknown id',
    counterpartyId: 9,
    presses: ['Ромашка, ИНН 55'],
    expectedCounterparty: companies[1],
  },
  {
    rule: 'the one with the tax number in the link, if its id is unknown',
    counterpartyId: 9,
    inn: '55',
    presses: [],
    expectedCounterparty: companies[1],
  },
  {
    rule: 'the one with the tax number in the link, if the id is that of the other company',
    counterpartyId: 1,
    inn: '55',
    presses: [],
    expectedCounterparty: companies[1],
  },
  {
    rule: 'the first one by default',
    counterpartyId: undefined,
    presses: [],
    expectedCounterparty: companies[0],
  },
  {
    rule: 'the one that the user is currently buying for',
    counterpartyId: undefined,
    buysFor: '55',
    presses: [],
    expectedCounterparty: companies[1],
  },
])(
  'of two companies with the same name, the reconciliation statement is for $rule',
  async ({counterpartyId, inn, buysFor, presses, expectedCounterparty}) => {
    const postReconciliation = jest.fn(() => new Promise(() => undefined));
    const {store} = startTestStore(
      {getCounterparty: mockSuccess({items: companies}), postReconciliation} as never,
      ...personalDataBindings,
    );
    store.dispatch(userActions.userSuccess({id: 5}));
    const active = {id: 7, description: buysFor};
    store.dispatch(userActions.getActiveCounterpartySuccess(active, {}));
    let send = () => undefined;
    const navigation = {
      setParams: ({data}: {data?: {onPress: () => undefined}[]}) => {
        send = data?.[0]?.onPress ?? send;
      },
    };
    renderInApp(
      <ReconciliationScreen
        route={{key: 'act', name: 'Reconciliation', params: {counterpartyId, inn}}}
        navigation={navigation as never}
      />,
      {store},
    );
    await act(async () => {
      await new Promise(resolve => setTimeout(resolve, 0));
    });
    fireEvent(screen.getByLabelText('Оригинал'), 'valueChange', true);
    fireEvent(screen.getByLabelText('Excel'), 'valueChange', true);
    const date = screen.getByTestId('beginQuarter');
    fireEvent.changeText(date, '01032026');
    // Delete the month and type another one.
    for (const [before, after] of [
      ['3', ''],
      ['-0-', '--'],
      ['--', '-02-'],
    ]) {
      fireEvent.changeText(date, date.props.value.replace(before, after));
    }
    fireEvent.changeText(screen.getByTestId('endQuarter'), '1.12.2026');
    act(send);
    await press(...presses);
    act(send);
    act(send);
    await act(async () => undefined);
    expect(postReconciliation.mock.calls).toEqual([
      [
        expect.objectContaining({
          ...expectedCounterparty,
          begin_at: '01-02-2026',
          end_at: '01-12-2026',
          as_excel: true,
          as_original: true,
        }),
        5,
      ],
    ]);
  },
);

test.each([
  ['with dots', '1.9.2026', '01-09-2026'],
  ['with hyphens', '1-9-2026', '01-09-2026'],
  ['with slashes', '15/3/2026', '15-03-2026'],
  ['without separators', '15032026', '15-03-2026'],
])(
  'the date of a reconciliation statement gets the format DD-MM-YYYY if it is typed %s',
  (_format, keys, expected) => {
    const {store} = startTestStore({}, ...personalDataBindings);
    store.dispatch(userActions.userSuccess({id: 5}));
    renderInApp(
      <ReconciliationScreen
        route={{key: 'act', name: 'Reconciliation', params: {}}}
        navigation={{setParams: () => undefined} as never}
      />,
      {store},
    );
    const date = screen.getByTestId('endQuarter');
    fireEvent.changeText(date, '');
    for (const key of keys) {
      fireEvent.changeText(date, date.props.value + key);
    }
    expect(date.props.value).toBe(expected);
    // Delete the day with Backspace and type another one.
    for (const day of [expected.slice(0, 1), '', '2', '20']) {
      fireEvent.changeText(date, day + expected.slice(2));
    }
    expect(date.props.value).toBe(`20${expected.slice(2)}`);
  },
);
