import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {type ComponentProps, createRef} from 'react';
import {ScrollView, StyleSheet, Text} from 'react-native';
import {getDotStyle, getFirstDot} from './Bullets';
import {Carousel, type CarouselHandle} from './Carousel';
import {getVisiblePage} from './ListCarousel';
import {isInViewPort} from './withViewPortHOC';

/**
 * Returns the visible dots as text: "O" is the current dot, "o" another one, and "." a small one
 * with more pages beyond it.
 */
const renderDots = (page: number, count: number) => {
  const first = getFirstDot(page, count);
  return Array.from({length: Math.min(count, 5)}, (_, i) => {
    const {opacity, scale} = getDotStyle(first + i, page, count);
    return opacity === 1 ? 'O' : scale === 1 ? 'o' : '.';
  }).join('');
};

test.each([
  ['four pages have four dots', 0, 4, 'Oooo'],
  ['five pages have five dots of full size', 4, 5, 'ooooO'],
  ['on the first of seven pages, the last dot is small', 0, 7, 'Oooo.'],
  ['in the middle of seven pages, the first and the last dot are small', 3, 7, '.oOo.'],
  ['on the last of seven pages, the first dot is small', 6, 7, '.oooO'],
  ['near the end, the last dot is no longer small', 7, 10, '.oOoo'],
  ['on the last of ten pages, the last dot is the current one', 9, 10, '.oooO'],
])('page dots of a carousel: %s', (_name, page, count, dots) => {
  expect(renderDots(page, count)).toBe(dots);
});

test.each([
  ['the middle one of three visible items', [1, 2, 3], 6, 0, 2],
  ['the first of two visible items at the start of a list', [0, 1], 5, 3, 0],
  ['the second item in a list of only two', [0, 1], 2, 0, 1],
  ['the second of two visible items later in a list', [3, 4], 5, 0, 4],
  ['the same page as before if only one item is visible', [2], 5, 1, 1],
])('current page of a carousel: %s', (_name, visible, count, previousPage, expected) => {
  expect(getVisiblePage(visible, count, previousPage)).toBe(expected);
});

test.each([
  [
    'a view counts as visible once all of it is on the screen',
    {top: 100, bottom: 700, position: 0},
    undefined,
    true,
  ],
  [
    'a view that is cut off counts as hidden',
    {top: -1, bottom: 700, position: 0},
    undefined,
    false,
  ],
  ['a view counts as hidden before its layout', {top: 0, bottom: 0, position: 0}, undefined, false],
  [
    'with a scroll offset, a view counts as visible once the user has scrolled 200 pixels past its position',
    {top: 0, bottom: 0, position: 500},
    700,
    true,
  ],
  [
    'with a scroll offset, a view counts as hidden until the user has scrolled 200 pixels past its position',
    {top: 0, bottom: 0, position: 500},
    699,
    false,
  ],
])('%s', (_name, position, scrollY, isVisible) => {
  expect(isInViewPort(position, 800, scrollY)).toBe(isVisible);
});

const WIDTH = 300;

const createPages = (count: number) =>
  [...Array(count).keys()].map(number => <Text key={number}>{number}</Text>);

/**
 * Renders a carousel of numbered pages. `fireScroll` simulates the events of the native scroll
 * view.
 */
const renderCarousel = (count: number, props: ComponentProps<typeof Carousel> = {}) => {
  const onAnimateNextPage = jest.fn();
  const onPageBeingChanged = jest.fn();
  const carousel = createRef<CarouselHandle>();
  const getElement = (pages: number) => (
    <Carousel
      ref={carousel}
      onAnimateNextPage={onAnimateNextPage}
      onPageBeingChanged={onPageBeingChanged}
      {...props}
    >
      {createPages(pages)}
    </Carousel>
  );
  const {rerender} = render(getElement(count));
  const getRow = () => screen.getByTestId('carouselScroll');
  const fireAt = (event: string, x: number) =>
    fireEvent(getRow(), event, {nativeEvent: {contentOffset: {x, y: 0}}});
  const layOut = (width: number) => fireEvent(getRow(), 'layout', {nativeEvent: {layout: {width}}});
  layOut(WIDTH);
  const getOffset = (): number => getRow().props.contentOffset.x;
  let offset = getOffset();
  const {scrollTo} = screen.UNSAFE_getByType(ScrollView).instance;
  scrollTo.mockImplementation(({x}: {x: number}) => {
    offset = x;
  });
  return {
    carousel,
    onAnimateNextPage,
    onPageBeingChanged,
    getOffset,
    layOut,
    fireScroll: (event: string, page: number) => fireAt(event, page * WIDTH),
    setCount: (pages: number) => rerender(getElement(pages)),
    /** Swipes by a number of pages. Negative numbers go back. */
    swipe: (by: number) => {
      fireAt('scrollBeginDrag', offset);
      offset += by * WIDTH;
      fireAt('scroll', offset);
      fireAt('scrollEndDrag', offset);
      fireAt('momentumScrollEnd', offset);
    },
    /** Ends the animation that a page change by code has started. */
    arrive: () => fireAt('momentumScrollEnd', offset),
    getPages: () =>
      screen
        .getAllByText(/./, {includeHiddenElements: true})
        .map(({props: {children}}) => children),
    getPage: () => screen.getByText(/./).props.children,
    /** Returns the page that the native scroll view has scrolled to. */
    getScrolledPage: () => Math.round(offset / WIDTH),
  };
};

test('a carousel in a long list renders its other pages only after the first page change', () => {
  const {carousel, getPages} = renderCarousel(7, {readyPages: 0, isLooped: true});
  expect(getPages()).toEqual([0]);
  act(() => carousel.current?.animateToPage(1));
  expect(getPages()).toEqual([0, 1, 2, 3, 6]);
});

test('a looped carousel continues endlessly in both directions', () => {
  const {swipe, getPage, getOffset, onAnimateNextPage, onPageBeingChanged} = renderCarousel(3, {
    isLooped: true,
  });
  const middle = getOffset();
  swipe(-1);
  expect(getPage()).toBe(2);
  expect(onPageBeingChanged.mock.calls).toEqual([[2]]);
  swipe(0);
  expect(onAnimateNextPage.mock.calls).toEqual([
    [2, 0],
    [2, 2],
  ]);
  // After so many pages, the row is laid out again around the current page, so that it never ends.
  swipe(302);
  expect(getPage()).toBe(1);
  expect(getOffset()).toBe(middle);
});

test.each([
  ['stops at the last page', {}, [1, 2]],
  ['returns to the first page with `isRewound`', {isRewound: true}, [1, 2, 0, 1]],
  ['continues in a loop with `isLooped`', {isLooped: true}, [1, 2, 0, 1]],
])('the autoplay of a carousel %s', (_name, props, shown) => {
  jest.useFakeTimers();
  const {arrive, onAnimateNextPage} = renderCarousel(3, {autoplay: true, delay: 1000, ...props});
  for (let turn = 0; turn < 4; turn += 1) {
    act(() => jest.advanceTimersByTime(999));
    arrive();
    expect(onAnimateNextPage).toHaveBeenCalledTimes(Math.min(turn, shown.length));
    act(() => jest.advanceTimersByTime(1));
    arrive();
  }
  expect(onAnimateNextPage.mock.calls.map(([next]) => next)).toEqual(shown);
  jest.useRealTimers();
});

test('when the number of pages changes, the carousel returns to its initial page', () => {
  const {swipe, setCount, getPage, getScrolledPage} = renderCarousel(4, {currentPage: 1});
  swipe(2);
  expect(getPage()).toBe(3);
  setCount(3);
  expect([getPage(), getScrolledPage()]).toEqual([1, 1]);
  setCount(1);
  expect([getPage(), getScrolledPage()]).toEqual([0, 0]);
});

test('the carousel reports a new page only after the last swipe or animation has ended', () => {
  const {carousel, fireScroll, arrive, onAnimateNextPage} = renderCarousel(5);
  fireScroll('scrollBeginDrag', 0);
  fireScroll('scroll', 0.6);
  fireScroll('scrollEndDrag', 0.6);
  // The user touches the moving row. Android reports this as the end of the movement.
  fireScroll('scrollBeginDrag', 0.8);
  fireScroll('momentumScrollEnd', 0.8);
  fireScroll('scroll', 1.7);
  fireScroll('scrollEndDrag', 1.7);
  expect(onAnimateNextPage).not.toHaveBeenCalled();
  fireScroll('momentumScrollEnd', 2);
  fireScroll('momentumScrollEnd', 2);
  expect(onAnimateNextPage.mock.calls).toEqual([[2, 0]]);

  act(() => carousel.current?.animateToPage(3));
  act(() => carousel.current?.animateToPage(4));
  fireScroll('momentumScrollEnd', 2.9);
  arrive();
  expect(onAnimateNextPage.mock.calls).toEqual([
    [2, 0],
    [4, 2],
  ]);
});

test('the carousel reports the new page even if the native end event is missing', () => {
  jest.useFakeTimers();
  const {carousel, onAnimateNextPage} = renderCarousel(3);
  act(() => carousel.current?.animateToPage(1));
  act(() => jest.advanceTimersByTime(1000));
  expect(onAnimateNextPage.mock.calls).toEqual([[1, 0]]);
  jest.useRealTimers();
});

test("pulling a carousel beyond its first page doesn't change the page", () => {
  const {fireScroll, onPageBeingChanged} = renderCarousel(3);
  fireScroll('scrollBeginDrag', 0);
  fireScroll('scroll', -0.6);
  expect(onPageBeingChanged).not.toHaveBeenCalled();
});

test('after the phone is rotated, the carousel still shows the same page', () => {
  const width = 401.52;
  const {swipe, layOut, getOffset} = renderCarousel(4, {
    isLooped: true,
    withoutRemoveClipped: true,
  });
  swipe(3);
  layOut(width);
  const pages = screen.getAllByText(/./, {includeHiddenElements: true});
  const order = pages.findIndex(({props}) => props.children === 3);
  const {left} = StyleSheet.flatten(pages[order]?.parent?.parent?.props.style);
  expect(order * width + left).toBeCloseTo(getOffset(), 0);
});
