import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemStatus} from 'App/api/records/item';
import {StoreProvider} from 'App/components/StoreProvider';
import {itemStatusActions} from 'App/store/itemStatus';
import {startTestStore} from 'App/workers/testStore';
import {act, renderHook} from '@testing-library/react-native';
import {type PropsWithChildren, useEffect} from 'react';
import {useItemImpressions} from './useItemImpressions';

test('each visible item is reported once with its stock, and items of a fast scroll are reported together', () => {
  const report = jest.spyOn(IvuAnalytics, 'itemView').mockImplementation();
  const {store} = startTestStore({});
  const wrapper = ({children}: PropsWithChildren) => (
    <StoreProvider store={store}>{children}</StoreProvider>
  );
  let views: ReturnType<typeof useItemImpressions> | undefined;
  const {result, rerender} = renderHook(
    ({queryKey}: {queryKey: string}) => {
      // The list reports its visible items before effects of this component run.
      useEffect(() => {
        if (queryKey === 'b') {
          views?.onItemsVisible([{id: 5, sid: 50}]);
        }
      }, [queryKey]);
      views = useItemImpressions(queryKey);
      return views;
    },
    {wrapper, initialProps: {queryKey: 'a'}},
  );
  const showItems = (...ids: number[]) =>
    result.current.onItemsVisible(ids.map(id => ({id, sid: id * 10})));
  const loadStatuses = (...items: ItemStatus[]) =>
    act(() => void store.dispatch(itemStatusActions.itemStatusSuccess({items}, 'list')));
  const getReports = () => {
    const reports = report.mock.calls.map(([{sids, balances}]) => [sids, balances]);
    report.mockClear();
    return reports;
  };

  showItems(1);
  expect(getReports()).toEqual([]);
  loadStatuses({id: 1, is_enough: true, balance: 5}, {id: 2, balance: 0}, {id: 3});
  expect(getReports()).toEqual([[[10], [99999]]]);

  result.current.onMomentumScrollBegin();
  showItems(1, 2);
  showItems(2, 3, 4);
  expect(getReports()).toEqual([]);
  result.current.onMomentumScrollEnd();
  expect(getReports()).toEqual([[[20], [0]]]);
  loadStatuses({id: 4, balance: 7});
  expect(getReports()).toEqual([[[40], [7]]]);

  loadStatuses({id: 5, balance: 3});
  rerender({queryKey: 'b'});
  showItems(5, 1);
  expect(getReports()).toEqual([
    [[50], [3]],
    [[10], [99999]],
  ]);
});
