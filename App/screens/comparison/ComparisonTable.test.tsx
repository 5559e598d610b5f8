import {renderInApp} from 'App/components/renderInApp';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {act, screen, within} from '@testing-library/react-native';
import {ComparisonTable, getShownItems} from './ComparisonTable';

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

test('turning one column leaves the item and the properties of the other', () => {
  const weigh = (id: number) => ({
    id,
    groupedAttrs: [{sectionName: 'Размер', attrs: [{name: 'Вес', value: 100 * id}]}],
  });
  renderInApp(
    <ComparisonTable
      items={[1, 2, 3].map(weigh)}
      categoryId={5}
      onlyDifferences={false}
      onSwitch={jest.fn()}
    />,
  );
  const [left] = screen.UNSAFE_getAllByType(Carousel);
  act(() => {
    left?.props.onScrollBeginDrag?.();
    left?.props.onAnimateNextPage?.(1, 0);
  });
  within(screen.getByTestId('Вес-0')).getByText('200');
  within(screen.getByTestId('Вес-1')).getByText('200');
});
