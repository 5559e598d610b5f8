import {act, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {Text} from 'react-native';
import {getDotStyle, getFirstDot} from './Bullets';
import {Carousel, type CarouselHandle} from './Carousel';
import {getVisiblePage} from './ListCarousel';
import {isInViewPort} from './withViewPortHOC';

/** The dots in sight: the current one, others, and small ones where more follow. */
const draw = (page: number, count: number) => {
  const first = getFirstDot(page, count);
  return Array.from({length: Math.min(count, 5)}, (_, i) => {
    const {opacity, scale} = getDotStyle(first + i, page, count);
    return opacity === 1 ? 'O' : scale === 1 ? 'o' : '.';
  }).join('');
};

test.each([
  [0, 4, 'Oooo'],
  [4, 5, 'ooooO'],
  [0, 7, 'Oooo.'],
  [3, 7, '.oOo.'],
  [6, 7, '.oooO'],
  [7, 10, '.oOoo'],
  [9, 10, '.oooO'],
])('page %i of %i: %s', (page, count, dots) => {
  expect(draw(page, count)).toBe(dots);
});

test.each([
  [[1, 2, 3], 6, 0, 2],
  [[0, 1], 5, 3, 0],
  [[0, 1], 2, 0, 1],
  [[3, 4], 5, 0, 4],
  [[2], 5, 1, 1],
])('of the items %j out of %i the strip shows number %#', (visible, count, page, shown) => {
  expect(getVisiblePage(visible, count, page)).toBe(shown);
});

test.each([
  ['whole on the screen', {top: 100, bottom: 700, position: 0}, undefined, true],
  ['cut off', {top: -1, bottom: 700, position: 0}, undefined, false],
  ['not laid out', {top: 0, bottom: 0, position: 0}, undefined, false],
  ['scrolled past', {top: 0, bottom: 0, position: 500}, 700, true],
  ['not yet scrolled past', {top: 0, bottom: 0, position: 500}, 699, false],
])('a view that is %s', (_case, place, scrollY, isVisible) => {
  expect(isInViewPort(place, 800, scrollY)).toBe(isVisible);
});

test('a carousel in a long list draws its other pages when it is first turned', () => {
  jest.useFakeTimers();
  const carousel = createRef<CarouselHandle>();
  render(
    <Carousel ref={carousel} readyPages={0} isLooped>
      {['1', '2', '3', '4', '5', '6'].map(text => (
        <Text key={text}>{text}</Text>
      ))}
    </Carousel>,
  );
  const getPages = () =>
    screen.getAllByText(/./, {includeHiddenElements: true}).map(({props}) => props.children);
  expect(getPages()).toEqual(['1']);
  act(() => carousel.current?.animateToPage(1));
  expect(getPages()).toEqual(['1', '2', '3', '5', '6']);
  jest.useRealTimers();
});
