import {failPage, type PagedList, requestPage, storePage, withoutEntry} from 'App/store/pagedList';
import {renderHook} from '@testing-library/react-native';
import {usePagedList} from './usePagedList';

test('if an entry is deleted after page 2 failed to load, a retry reloads page 1, because entries have moved there', () => {
  const queryKey = 'reviews';
  const meta = {perPage: 2, pageCount: 2, totalCount: 3};
  const first: PagedList<{id: number}> = storePage(requestPage({}, {queryKey}), {
    items: [{id: 1}, {id: 2}],
    meta,
  });
  const failed = failPage(requestPage(first, {queryKey, page: 2}));
  const load = jest.fn();
  const {result} = renderHook(() => usePagedList(withoutEntry(failed, 1), {queryKey, load}));
  result.current.retry();
  expect(load.mock.calls).toEqual([[1]]);
});
