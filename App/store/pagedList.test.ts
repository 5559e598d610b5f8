import {type PagedList, requestPage, storePage} from './pagedList';

test.each([
  {what: 'the page before it', ids: [1], currentPage: 1, isOver: true},
  {what: 'others under the number of the page before it', ids: [2], currentPage: 1, isOver: false},
  {what: 'nothing new under its own number', ids: [1], currentPage: 2, isOver: false},
])('a second page that brings $what ends the list: $isOver', ({ids, currentPage, isOver}) => {
  const first: PagedList<{id: number}> = {items: [{id: 1}], meta: {currentPage: 1, pageCount: 3}};
  const {meta} = storePage(requestPage(first, {queryKey: 'all', page: 2}), {
    items: ids.map(id => ({id})),
    meta: {currentPage, pageCount: 3},
  });
  expect(meta?.currentPage === meta?.pageCount).toBe(isOver);
});
