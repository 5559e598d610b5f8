import {renderInApp} from 'App/components/renderInApp';
import {Carousel} from 'App/components/ui/carousel/Carousel';
import {act, fireEvent, screen, within} from '@testing-library/react-native';
import type {ComponentProps} from 'react';
import {ComparisonTable, getShownItems} from './ComparisonTable';

type CarouselProps = ComponentProps<typeof Carousel>;

const items = [1, 2, 3, 4].map(id => ({id}));

test.each([
  {items: 'the first two items at first', chosen: [undefined, undefined], shown: [1, 2]},
  {items: 'the item that the user has chosen', chosen: [undefined, 4], shown: [1, 4]},
  {items: 'the same item twice if the user has chosen it twice', chosen: [3, 3], shown: [3, 3]},
  {items: 'another item instead of a removed one', chosen: [9, 1], shown: [2, 1]},
])('the two columns of a comparison show $items', ({chosen, shown}) => {
  expect(getShownItems(items, chosen).map(({id}) => id)).toEqual(shown);
});

test('in a comparison, an item without reviews has a dash instead of a rating', () => {
  const rate = (id: number, value: number) => ({
    id,
    groupedAttrs: [{sectionName: 'Отзывы', attrs: [{name: 'Рейтинг', value}]}],
  });
  renderInApp(
    <ComparisonTable
      items={[rate(1, 4.8), rate(2, 0)]}
      categoryId={5}
      onlyDifferences={false}
      onSwitch={jest.fn()}
    />,
  );
  within(screen.getByTestId('Рейтинг-0')).getByText('4.8');
  within(screen.getByTestId('Рейтинг-1')).getByText('—');
});

test('in a comparison, a swipe on the card or the name of an item changes the item of that column only', () => {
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
  const swipeTo = (testID: string, page: number) => {
    const {props} = screen
      .UNSAFE_getAllByType(Carousel)
      .find(carousel => carousel.props.testID === testID) as {props: CarouselProps};
    act(() => {
      props.onScrollBeginDrag?.();
      props.onAnimateNextPage?.(page, 0);
    });
  };
  swipeTo('carousel-0', 1);
  within(screen.getByTestId('Вес-0')).getByText('200');
  within(screen.getByTestId('Вес-1')).getByText('200');
  fireEvent.scroll(screen.getByTestId('comparisonItemsScreen'), {
    nativeEvent: {contentOffset: {y: 1000}},
  });
  swipeTo('names-1', 2);
  within(screen.getByTestId('Вес-0')).getByText('200');
  within(screen.getByTestId('Вес-1')).getByText('300');
});
