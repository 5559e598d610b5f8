import {userActions} from 'App/store/user';
import {latest} from './bindings';
import {getBonusBalance} from './bonuses';
import {answer, refuse, settle, startTestStore} from './testStore';

test('the balance stays when it cannot be read', async () => {
  const getBalance = answer({available: 120});
  const {store} = startTestStore(
    {getBonusBalance: getBalance},
    latest(userActions.getBonusBalanceRequest, getBonusBalance),
  );
  for (const isRefused of [false, true]) {
    if (isRefused) {
      getBalance.mockImplementation(refuse());
    }
    store.dispatch(userActions.getBonusBalanceRequest());
    await settle();
    expect(store.getState().user.bonus).toBe(120);
  }
});
