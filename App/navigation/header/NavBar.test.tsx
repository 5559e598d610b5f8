import {renderInApp} from 'App/components/renderInApp';
import {Colors} from 'App/theme/Colors';
import {fireEvent, screen} from '@testing-library/react-native';
import type {ReactNode} from 'react';
import {StyleSheet} from 'react-native';
import {type HeaderParams, NavBar} from './NavBar';

type Options = Extract<ReturnType<typeof NavBar>, (...args: never[]) => unknown>;

const goBack = jest.fn();

const showHeader = (
  settings: Parameters<typeof NavBar>[0],
  params?: HeaderParams,
  isDarkMode = false,
) => {
  const options = (NavBar(settings) as Options)({
    navigation: {goBack},
    route: {key: 'a', name: 'BonusInfo', params},
    theme: {dark: isDarkMode},
  } as unknown as Parameters<Options>[0]);
  const {headerLeft, headerRight, headerTitle} = options as Record<
    string,
    undefined | (() => ReactNode)
  >;
  renderInApp(
    <>
      {headerLeft?.()}
      {headerTitle?.()}
      {headerRight?.()}
    </>,
    {state: {user: {mode: isDarkMode ? 'dark' : 'light'}}},
  );
  return options;
};

test.each<[string, Parameters<typeof NavBar>[0], HeaderParams | undefined, string[], string[]]>([
  ['the title of the route if the screen sets none', {title: 'Бонусы'}, undefined, ['Бонусы'], []],
  [
    'the title and the subtitle that the screen has set',
    {title: 'Бонусы'},
    {title: 'Мои', subtitle: '5 шт.'},
    ['Мои', '5 шт.'],
    ['Бонусы'],
  ],
  [
    'the title of the route if the screen sets an empty one',
    {title: 'Бонусы'},
    {title: ''},
    ['Бонусы'],
    [],
  ],
  [
    'no subtitle if the route hides it',
    {shouldHideSubtitle: true},
    {subtitle: '5 шт.'},
    [],
    ['5 шт.'],
  ],
  [
    'a subtitle and buttons if the screen enables them, although the route hides them',
    {shouldHideSubtitle: true, hideRightButtons: true, isCustom: true},
    {
      shouldHideSubtitle: false,
      hideRightButtons: false,
      subtitle: '5 шт.',
      data: [{label: 'Готово'}],
    },
    ['5 шт.', 'Готово'],
    [],
  ],
  [
    'a text instead of the back arrow if the screen sets `headerLeftText`',
    {},
    {headerLeftText: 'Сбросить'},
    ['Сбросить'],
    [],
  ],
  [
    'no buttons of the screen if the route doesn’t allow custom ones',
    {},
    {data: [{label: 'Готово'}]},
    [],
    ['Готово'],
  ],
])('the header shows %s', (_case, settings, params, shown, hidden) => {
  showHeader(settings, params);
  for (const text of shown) {
    screen.getByText(text);
  }
  for (const text of hidden) {
    expect(screen.queryByText(text)).toBeNull();
  }
});

test.each<[string, (press: () => void) => HeaderParams]>([
  [
    '`onPressLeftButton` if the screen sets all three callbacks',
    press => ({onPressLeftButton: press, backAction: jest.fn(), onBack: jest.fn()}),
  ],
  [
    '`backAction` if the screen sets it and `onBack`',
    press => ({backAction: press, onBack: jest.fn()}),
  ],
  ['`onBack` if the screen sets no other callback', press => ({onBack: press})],
])('the left button of the header calls %s', (_case, getParams) => {
  const press = jest.fn();
  showHeader({}, getParams(press));
  fireEvent.press(screen.getByLabelText('Вернуться назад'));
  expect(press).toHaveBeenCalledTimes(1);
  expect(goBack).not.toHaveBeenCalled();
});

test('without a callback, the left button of the header goes back, unless it is disabled', () => {
  showHeader({}, {disabled: true});
  fireEvent.press(screen.getByLabelText('Вернуться назад'));
  expect(goBack).not.toHaveBeenCalled();
  screen.unmount();
  showHeader({});
  fireEvent.press(screen.getByLabelText('Вернуться назад'));
  expect(goBack).toHaveBeenCalledTimes(1);
});

test.each([
  [
    'has different colours in light and dark mode if both are set',
    {color: 'red', darkColor: 'pink'},
    'red',
    'pink',
  ],
  [
    'has the same colour in both modes if only one for light mode is set',
    {color: 'red'},
    'red',
    'red',
  ],
  [
    'has the default colour in light mode if only a colour for dark mode is set',
    {darkColor: 'pink'},
    Colors.grey100,
    'pink',
  ],
  ['has the default colours if none are set', {}, Colors.grey100, Colors.white],
])('the icon of a header button %s', (_case, iconParams, light, dark) => {
  const Icon = jest.fn(() => <></>);
  for (const [isDarkMode, color] of [
    [false, light],
    [true, dark],
  ] as const) {
    showHeader({isCustom: true}, {data: [{Icon, iconParams}]}, isDarkMode);
    expect(Icon).toHaveBeenLastCalledWith({color}, undefined);
    screen.unmount();
  }
});

test('a hidden header also hides its bottom border', () => {
  const options = showHeader({hideBottomBorder: false}, {hideNavBar: true});
  expect(options.headerShown).toBe(false);
  expect(StyleSheet.flatten(options.contentStyle)).toMatchObject({borderTopWidth: 0});
});
