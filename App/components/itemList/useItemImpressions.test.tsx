import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemStatus} from 'App/api/records/item';
import {StoreProvider} from 'App/components/StoreProvider';
import {itemStatusActions} from 'App/store/itemStatus';
import {startTestStore} from 'App/workers/testStore';
import {act, renderHook} from '@testing-library/react-native';
import {type PropsWithChildren, useEffect} from 'react';
import {useItemImpressions} from './useItemImpressions';

const setup = () => {
  const report = jest.spyOn(IvuAnalytics, 'itemView').mockReset().mockImplementation();
  const {store} = startTestStore({});
  const wrapper = ({children}: PropsWithChildren) => (
    <StoreProvider store={store}>{children}</StoreProvider>
  );
  let impressions: ReturnType<typeof useItemImpressions> | undefined;
  const {result, rerender} = renderHook(
    ({queryKey}: {queryKey: string}) => {
      // The list reports its visible items before the effects of `useItemImpressions` run.
      useEffect(() => {
        if (queryKey === 'b') {
          impressions?.onItemsVisible([{id: 5, sid: 50}]);
        }
      }, [queryKey]);
      impressions = useItemImpressions(queryKey);
      return impressions;
    },
    {wrapper, initialProps: {queryKey: 'a'}},
  );
  return {
    result,
    rerender,
    showItems: (...ids: number[]) =>
      result.current.onItemsVisible(ids.map(id => ({id, sid: id * 10}))),
    loadStatuses: (...items: ItemStatus[]) =>
      act(() => void store.dispatch(itemStatusActions.itemStatusSuccess({items}, 'list'))),
    /** Returns the article numbers and the stock from each report since the last call. */
    getReports: () => {
      const reports = report.mock.calls.map(([{sids, balances}]) => [sids, balances]);
      report.mockClear();
      return reports;
    },
  };
};

const UNLIMITED = 99999;

test('a visible item is reported to analytics once, as soon as its stock has loaded', () => {
  const {showItems, loadStatuses, getReports} = setup();
  showItems(1);
  expect(getReports()).toEqual([]);
  loadStatuses({id: 1, is_enough: true, balance: 5});
  expect(getReports()).toEqual([[[10], [UNLIMITED]]]);
  showItems(1);
  expect(getReports()).toEqual([]);
});

test('items that become visible during a fast scroll are reported to analytics together when the scroll ends', () => {
  const {result, showItems, loadStatuses, getReports} = setup();
  loadStatuses({id: 1, balance: 0}, {id: 2, balance: 6}, {id: 3});
  result.current.onMomentumScrollBegin();
  showItems(1, 2);
  showItems(2, 3, 4);
  expect(getReports()).toEqual([]);
  result.current.onMomentumScrollEnd();
  expect(getReports()).toEqual([
    [
      [10, 20],
      [0, 6],
    ],
  ]);
  loadStatuses({id: 4, balance: 7});
  expect(getReports()).toEqual([[[40], [7]]]);
});

test('if the list loads with another query key, its visible items are reported to analytics again', () => {
  const {rerender, showItems, loadStatuses, getReports} = setup();
  loadStatuses({id: 1, balance: 2}, {id: 5, balance: 3});
  showItems(1, 5);
  getReports();
  rerender({queryKey: 'b'});
  showItems(5, 1);
  expect(getReports()).toEqual([
    [[50], [3]],
    [[10], [2]],
  ]);
});
