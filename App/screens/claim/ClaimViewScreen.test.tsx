import type {ClaimPageView} from 'App/api/records/claim';
import {renderInApp} from 'App/components/renderInApp';
import {claimActions} from 'App/store/claim';
import {stuffActions} from 'App/store/stuff';
import {userActions} from 'App/store/user';
import {claimBindings} from 'App/workers/claim/claimBindings';
import {mockSuccess, startTestStore} from 'App/workers/testStore';
import {act, screen, waitFor} from '@testing-library/react-native';
import ClaimViewScreen from './ClaimViewScreen';

const claimId = 3;
const toInfo = (value: string, canCancel: boolean): ClaimPageView => ({
  id: claimId,
  canCancel,
  status: {fields: [{value}]},
});

test('if the list of claims was never loaded, a claim reloads its status each time it opens', async () => {
  const getClaimInfo = mockSuccess(toInfo('На рассмотрении', true));
  const getClaimItems = mockSuccess({items: [{id: 7, name: 'Пряжа'}]});
  const {store} = startTestStore({getClaimInfo, getClaimItems}, ...claimBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const openAndFind = async (status: string, {canCancel}: {canCancel: boolean}) => {
    const setParams = jest.fn();
    const {unmount} = renderInApp(
      <ClaimViewScreen
        route={{key: 'claim', name: 'ClaimView', params: {claimId}}}
        navigation={{setParams, isFocused: () => true} as never}
      />,
      {store},
    );
    await screen.findByText('Пряжа');
    await waitFor(() => {
      const params = Object.assign({}, ...setParams.mock.calls.flat());
      const menuButtons = canCancel ? [expect.anything()] : [];
      expect(params).toMatchObject({subtitle: status, data: menuButtons});
    });
    unmount();
  };
  await openAndFind('На рассмотрении', {canCancel: true});
  getClaimInfo.mockResolvedValue({ok: true, data: toInfo('Рассмотрена', false)} as never);
  await openAndFind('Рассмотрена', {canCancel: false});
  expect(getClaimItems).toHaveBeenCalledTimes(2);
  expect(getClaimInfo).toHaveBeenCalledTimes(2);
});

test('a claim that stays open overnight reloads its status', async () => {
  const getClaimInfo = mockSuccess(toInfo('На рассмотрении', true));
  const getClaimItems = mockSuccess({items: [{id: 7, name: 'Пряжа'}]});
  const {store} = startTestStore({getClaimInfo, getClaimItems}, ...claimBindings);
  store.dispatch(userActions.userSuccess({id: 1}));
  const listed = {id: claimId, claim_status: {title: 'На рассмотрении'}};
  store.dispatch(claimActions.claimListSuccess({data: {items: [listed]}}));
  const setParams = jest.fn();
  renderInApp(
    <ClaimViewScreen
      route={{key: 'claim', name: 'ClaimView', params: {claimId}}}
      navigation={{setParams, isFocused: () => true} as never}
    />,
    {store},
  );
  const findStatus = (subtitle: string) =>
    waitFor(() => expect(setParams).toHaveBeenCalledWith(expect.objectContaining({subtitle})));
  await findStatus('На рассмотрении');
  await screen.findByText('Пряжа');
  getClaimInfo.mockResolvedValue({ok: true, data: toInfo('Рассмотрена', false)} as never);
  act(() => void store.dispatch(stuffActions.dayBegan('2026-12-29')));
  await findStatus('Рассмотрена');
});
