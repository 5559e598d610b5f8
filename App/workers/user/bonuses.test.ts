import {userActions} from 'App/store/user';
import {latest} from 'App/workers/bindings';
import {answer, refuse, settle, startTestStore} from 'App/workers/testStore';
import {getBonusBalance} from './bonuses';

test('the balance stays when it cannot be read', async () => {
  const getBalance = answer({available: 120});
  const {store} = startTestStore(
    {getBonusBalance: getBalance},
    latest(userActions.getBonusBalanceRequest, getBonusBalance),
  );
  store.dispatch(userActions.userSuccess({id: 1}));
  for (const isRefused of [false, true]) {
    if (isRefused) {
      getBalance.mockImplementation(refuse());
    }
    store.dispatch(userActions.getBonusBalanceRequest());
    await settle();
    expect(store.getState().user.bonus).toBe(120);
  }
});

test('a guest has no balance, even when one comes late', async () => {
  const {store} = startTestStore(
    {getBonusBalance: answer({available: 120})},
    latest(userActions.getBonusBalanceRequest, getBonusBalance),
  );
  store.dispatch(userActions.getBonusBalanceRequest());
  await settle();
  expect(store.getState().user.bonus).toBeNull();
});
