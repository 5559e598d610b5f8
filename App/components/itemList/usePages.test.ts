import {askPage, failPage, type Pages, storePage, withoutEntry} from 'App/store/pages';
import {renderHook} from '@testing-library/react-native';
import {usePages} from './usePages';

test('a retry begins with the page that entries have moved up to since another was deleted', () => {
  const question = 'reviews';
  const meta = {perPage: 2, pageCount: 2, totalCount: 3};
  const first: Pages<{id: number}> = storePage(askPage({}, {question}), {
    items: [{id: 1}, {id: 2}],
    meta,
  });
  const failed = failPage(askPage(first, {question, page: 2}));
  const load = jest.fn();
  const {result} = renderHook(() => usePages(withoutEntry(failed, 1), {question, load}));
  result.current.retry();
  expect(load.mock.calls).toEqual([[1]]);
});
