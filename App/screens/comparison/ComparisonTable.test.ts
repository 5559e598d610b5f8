import {getShownItems} from './ComparisonTable';

const items = [1, 2, 3, 4].map(id => ({id}));

test.each([
  {chosen: [undefined, undefined], shown: [1, 2]},
  {chosen: [undefined, 4], shown: [1, 4]},
  {chosen: [3, 3], shown: [3, 3]},
  // The left one has just been removed: another takes its place, not the one beside it.
  {chosen: [9, 1], shown: [2, 1]},
])('of four items with $chosen chosen the columns show $shown', ({chosen, shown}) => {
  expect(getShownItems(items, chosen).map(({id}) => id)).toEqual(shown);
});
