import {clearLastPress, endPress, registerPress} from './strayPress';

const createButton = (left: number) => ({
  left,
  textContent: 'В корзину',
  getBoundingClientRect() {
    return {left: this.left, right: this.left + 40, top: 0, bottom: 40};
  },
  contains: (_other: unknown) => false,
});

const first = createButton(0);
const neighbour = createButton(40);
const press = (control: typeof first, {x = 38, at}: {x?: number; at: number}) =>
  registerPress({control, x, y: 20, at});

beforeEach(() => {
  Object.assign(first, createButton(0));
  clearLastPress();
  press(first, {at: 1000});
});

test.each([
  ['the same button counts', () => press(first, {at: 1100}), false],
  ['a neighbouring button counts', () => press(neighbour, {x: 42, at: 1100}), false],
  [
    'a button that has appeared under the finger is ignored',
    () => press(createButton(10), {at: 1400}),
    true,
  ],
  [
    'a button that has appeared under the finger counts after half a second',
    () => press(createButton(10), {at: 1600}),
    false,
  ],
  [
    'a new button counts if the finger is further away than in a double press',
    () => press(createButton(10), {x: 10, at: 1100}),
    false,
  ],
])('a second press on %s', (_name, again, isStray) => {
  expect(again()).toBe(isStray);
});

test('if a pressed button changes its label or moves away, quick further presses at that place are ignored', () => {
  first.textContent = 'В корзине';
  expect([press(first, {at: 1400}), press(first, {at: 1800})]).toEqual([true, true]);
  first.left = 500;
  expect(press(neighbour, {x: 42, at: 1900})).toBe(true);
});

test('quick presses on a button that has changed are ignored for only one second', () => {
  first.textContent = 'Оформить';
  const areIgnored = [1300, 1600, 1900, 2200, 2500].map(at => press(first, {at}));
  expect(areIgnored).toEqual([true, true, true, false, false]);
});

test('after a press on a row, a press on a button inside it counts', () => {
  first.contains = () => true;
  expect(press(createButton(10), {at: 1300})).toBe(false);
});

test('a drag doesn’t count as the first half of a double press, but a press with a slight movement does', () => {
  endPress({x: 40, y: 24});
  expect(press(createButton(10), {at: 1100})).toBe(true);
  endPress({x: 38, y: 90});
  expect(press(createButton(10), {at: 1200})).toBe(false);
});
