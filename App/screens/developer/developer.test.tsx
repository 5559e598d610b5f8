import type {UserRecord} from 'App/api/records/user';
import {press, renderInApp} from 'App/components/renderInApp';
import {INITIAL_STATE} from 'App/store/settings';
import {Colors} from 'App/theme/Colors';
import {fireEvent, screen} from '@testing-library/react-native';
import type {ComponentType} from 'react';
import {OverridesNotice} from '../auth/OverridesNotice';
import BlockComponentScreen from './BlockComponentScreen';
import BlockTestScreen from './BlockTestScreen';
import {ServerCard} from './menu/ServerCard';
import {readProp} from './pastedBlocks';

const developer = {id: 1, is_mobile_developer: true} as UserRecord;
const renderScreen = (Screen: ComponentType<never>, user?: UserRecord) => {
  const Component = Screen as ComponentType;
  return renderInApp(<Component />, {state: {user: {user}}});
};

test.each([
  {title: 'a developer can open developer screens', user: developer, isOpen: true},
  {
    title: 'a buyer can’t open developer screens',
    user: {...developer, is_mobile_developer: false},
    isOpen: false,
  },
  {title: 'a guest can’t open developer screens', user: undefined, isOpen: false},
])('$title', ({user, isOpen}) => {
  renderScreen(BlockTestScreen, user);
  expect(!!screen.queryByText('Результат')).toBe(isOpen);
});

test.each([
  ['an opening bracket', '['],
  ['invalid JSON', '[{]'],
  ['a list without blocks', '[null, 5, "x", [[]]]'],
  [
    'blocks with invalid types and props',
    '[{"component": "Text", "props": 5}, {"component": {"a": 1}}, {"component": "constructor"}]',
  ],
  [
    'a text with invalid values',
    '[{"component": "Text", "props": {"value": {"a": 1}, "textStyle": "red"}}]',
  ],
  [
    'containers with invalid children',
    '[{"component": "List", "props": {"components": 7, "uri": {}}}, {"component": "Group", "props": {"components": "x"}}]',
  ],
  [
    'an invalid template',
    '[{"component": "TemplateText", "props": {"template": 5, "variables": "x"}}]',
  ],
])('the page on which developers test blocks does not crash if they paste %s', (_content, text) => {
  jest.spyOn(console, 'error').mockImplementation();
  renderScreen(BlockTestScreen, developer);
  const field = screen.getByLabelText('Вставьте фикстуру в поле');
  fireEvent.changeText(field, text);
  fireEvent.changeText(
    field,
    '[{"component": "Text", "props": {"value": "Цел"}}, {"component": "No"}]',
  );
  expect(screen.getByText('Цел')).toBeTruthy();
});

test.each([
  ['a number is parsed', 'number', '12', 12],
  ['text instead of a number is ignored', 'number', 'x', undefined],
  ['a boolean is parsed', 'boolean', 'false', false],
  ['styles are parsed as JSON', 'styles', '{"margin": 4}', {margin: 4}],
  ['incomplete JSON is ignored', 'styles', '{"', undefined],
  ['an object instead of an array is ignored', 'Array<Object>', '{"a": 1}', undefined],
  ['an array instead of an object is ignored', 'Object', '[1]', undefined],
] as const)(
  "when a developer enters a value for a component's prop, %s",
  (_rule, kind, text, value) => {
    expect(readProp(kind, text)).toEqual(value);
  },
);

test('in the component preview for developers, the new value of a prop applies when its field loses focus', async () => {
  renderScreen(BlockComponentScreen, developer);
  await press('Выберите компонент', 'Text');
  const field = screen.getByLabelText('value');
  fireEvent.changeText(field, 'Привет');
  expect(screen.queryByText('Привет')).toBeNull();
  fireEvent(field, 'blur');
  expect(screen.getByText('Привет')).not.toHaveStyle({color: Colors.white});

  const scheme = screen.getByLabelText('isDarkMode');
  fireEvent.changeText(scheme, 'true');
  fireEvent(scheme, 'blur');
  expect(screen.getByText('Привет')).toHaveStyle({color: Colors.white});
});

const servers = [
  ...INITIAL_STATE.servers,
  {id: 2, name: 'Testben', url: 'https://test.tavimart.ru'},
];

test('developers see which API server they have selected, and can return to the default one on the login page', async () => {
  const {store} = renderInApp(
    <>
      <ServerCard />
      <OverridesNotice onReset={() => undefined} />
    </>,
    {state: {settings: {servers, serverUrl: 'https://test.tavimart.ru'}}},
  );
  expect(screen.getByText(/Сервер: /)).toBeTruthy();
  await press('Выбрать сервер API');
  expect(screen.getByRole('radio', {name: 'Testben', checked: true})).toBeTruthy();
  await press('Testben', 'Вернуть обычные настройки');
  expect(store.getState().settings.serverUrl).toBe(INITIAL_STATE.serverUrl);
  expect(screen.queryByText(/Сервер: /)).toBeNull();
});
