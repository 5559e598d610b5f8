import {press, renderInApp} from 'App/components/renderInApp';
import {userActions} from 'App/store/user';
import {answer, startTestStore} from 'App/workers/testStore';
import {personalDataBindings} from 'App/workers/user/personalDataBindings';
import {act, fireEvent, screen} from '@testing-library/react-native';
import ReconciliationScreen from './ReconciliationScreen';

const companies = [
  {id: 1, name: 'Ромашка', inn: '66'},
  {id: 2, name: 'Ромашка', inn: '55'},
];

test.each([
  {counterpartyId: 2, presses: [], ordered: companies[1]},
  // Nobody is chosen for the buyer.
  {counterpartyId: 9, presses: ['Ромашка, ИНН 55'], ordered: companies[1]},
  // The site has another id for it.
  {counterpartyId: 9, inn: '55', presses: [], ordered: companies[1]},
  // There it is another's.
  {counterpartyId: 1, inn: '55', presses: [], ordered: companies[1]},
  {counterpartyId: undefined, presses: [], ordered: companies[0]},
  {counterpartyId: undefined, actsFor: '55', presses: [], ordered: companies[1]},
])(
  'the act for $counterpartyId $inn $actsFor is ordered once, for the right one of two namesakes',
  async ({counterpartyId, inn, actsFor, presses, ordered}) => {
    const postReconciliation = jest.fn(() => new Promise(() => undefined));
    const {store} = startTestStore(
      {getCounterparty: answer({items: companies}), postReconciliation} as never,
      ...personalDataBindings,
    );
    store.dispatch(userActions.userSuccess({id: 5}));
    const active = {id: 7, description: actsFor};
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
    // Its month is taken out, and another one written.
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
          ...ordered,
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
