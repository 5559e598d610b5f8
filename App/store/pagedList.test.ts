import {type PagedList, requestPage, storePage} from './pagedList';

test.each([
  {name: 'a response that repeats page 1 ends the list', ids: [1], currentPage: 1, isOver: true},
  {
    name: 'a response with new items continues the list, even if the server calls it page 1',
    ids: [2],
    currentPage: 1,
    isOver: false,
  },
  {
    name: 'a response with known items continues the list if the server calls it page 2',
    ids: [1],
    currentPage: 2,
    isOver: false,
  },
])('after a request for page 2, $name', ({ids, currentPage, isOver}) => {
  const first: PagedList<{id: number}> = {items: [{id: 1}], meta: {currentPage: 1, pageCount: 3}};
  const {meta} = storePage(requestPage(first, {queryKey: 'all', page: 2}), {
    items: ids.map(id => ({id})),
    meta: {currentPage, pageCount: 3},
  });
  expect(meta?.currentPage === meta?.pageCount).toBe(isOver);
});
