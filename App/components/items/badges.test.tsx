import type {Item, ItemBadge} from 'App/api/records/item';
import {StoreProvider} from 'App/components/StoreProvider';
import {catalogActions} from 'App/store/catalog';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {getBadgeLabels, hasBadges} from './badgeLabels';
import {ItemPropertyLabels} from './ItemPropertyLabels';

const text = (value: string) => ({type: 'text', value});
const definitions = {
  percent: text('-15%'),
  timer: {type: 'timer', value: '2022-12-18 23:59:59+05'},
  label: text(' — Пряжа'),
};
const discount: ItemBadge = {
  type: 'b-discount',
  link: '/offer/',
  fields: ['percent', 'timer', 'label'],
  definitions,
};
const toItem = (...badges: ItemBadge[]): Item => ({id: 1, badges});

test("a badge is shorter on a card than on the item's page", () => {
  const [onCard] = getBadgeLabels(toItem(discount), []);
  const [onPage] = getBadgeLabels(toItem(discount), [], {isItemView: true});
  expect(onCard).toMatchObject({title: '-15% 00:00:00:00', timer: definitions.timer.value});
  expect(onPage?.title).toBe('-15% 00:00:00:00 — Пряжа');
});

test('a badge without fields shows the text of its type', () => {
  const badges = [{type: 'b-hit'}, {type: 'b-exclusive'}, {type: 'b-new'}];
  const descriptors = [
    {textColor: 'green', fields: [text('Хит')]},
    {textColor: 'gold', fields: null},
    undefined,
  ];
  const labels = getBadgeLabels(toItem(...badges), descriptors);
  expect(labels.map(({title, color}) => [title, color])).toEqual([
    ['Хит', 'green'],
    ['Тавимарт', 'gold'],
    ['', undefined],
  ]);
});

test('badges of a hidden type are skipped, even if only their first field names the type', () => {
  const badges = [{type: 'b-wholesale'}, {fields: [{type: 'b-wholesale'}]}, {type: 'b-hit'}];
  const labels = getBadgeLabels(toItem(...badges), [], {hideTypes: ['b-wholesale']});
  expect(labels.map(({type}) => type)).toEqual(['b-hit']);
});

test("a badge that is null doesn't affect the other badges", () => {
  const item = {id: 1, badges: [null, {fields: [null, text('Хит')]}]} as unknown as Item;
  expect(hasBadges(item)).toBe(true);
  expect(getBadgeLabels(item, []).map(({title}) => title)).toEqual(['Хит']);
});

test('a press on a badge shows an explanation if there is one, otherwise opens the offer or link', () => {
  const hint = {title: 'О скидке', textHtml: 'Текст'};
  const getPress = (badge: ItemBadge, descriptor = {}) =>
    getBadgeLabels(toItem(badge), [descriptor])[0]?.press;
  const badge = {link: '/a/', href: '/b/'};
  expect(getPress(badge)).toEqual({kind: 'link', link: '/b/'});
  expect(getPress({...badge, fields: [definitions.timer]})).toEqual({kind: 'offer'});
  expect(getPress({...discount, hint}, {title: 'Скидка недели'})?.kind).toBe('textWithLinks');
  expect(getPress(discount, {title: 'Скидка недели'})).toEqual({
    kind: 'text',
    title: '-15%',
    text: 'Скидка недели',
  });
  expect(getPress({...badge, hint}, {hint: {...hint, title: 'О типе'}})).toMatchObject({
    title: 'О типе',
  });
});

describe('the row of badges', () => {
  const renderRow = (item: Item) => {
    const {store, ...test} = startTestStore({});
    const toElement = (badgeItem: Item) => (
      <StoreProvider store={store}>
        <ItemPropertyLabels item={badgeItem} />
      </StoreProvider>
    );
    const {rerender} = render(toElement(item));
    return {...test, store, update: (next: Item) => rerender(toElement(next))};
  };

  test('badges appear even if they and the descriptions of their types load later than the item', () => {
    const {store, update} = renderRow({id: 1});
    expect(screen.toJSON()).toBeNull();
    update(toItem({type: 'b-hit'}));
    act(() => {
      store.dispatch(catalogActions.setTypeBadges({'b-hit': {fields: [text('Хит')]}}));
    });
    expect(screen.getByText('Хит')).toBeTruthy();
  });

  test('the countdown on a badge updates every minute, and stays at zero after the offer has ended', () => {
    jest.useFakeTimers({now: new Date('2022-12-15T15:50:59Z')});
    renderRow(toItem(discount));
    expect(screen.getByText('-15%  03:03:09')).toBeTruthy();
    act(() => jest.advanceTimersByTime(60_000));
    expect(screen.getByText('-15%  03:03:08')).toBeTruthy();
    act(() => jest.setSystemTime(new Date('2023-01-01')));
    act(() => jest.advanceTimersByTime(60_000));
    expect(screen.getByText('-15%  00:00:00')).toBeTruthy();
    jest.useRealTimers();
  });

  test('a press on a badge opens its link', () => {
    const {actions} = renderRow(toItem({link: '/hit/', fields: [text('Хит')]}));
    fireEvent.press(screen.getByRole('button', {name: 'Хит'}));
    expect(actions).toContainEqual(expect.objectContaining({type: 'OPEN_URL', link: '/hit/'}));
  });
});
