import {renderInApp} from 'App/components/renderInApp';
import {copyText} from 'App/platform/clipboard';
import {startTestStore} from 'App/workers/testStore';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {CharacteristicRow} from './CharacteristicRow';

jest.mock('App/platform/clipboard', () => ({copyText: jest.fn(async () => true)}));

test('a press on a characteristic of an item opens its link or copies the article number', async () => {
  const {store, actions} = startTestStore({});
  const values = [
    {label: 'Состав', value: 'Хлопок'},
    {label: 'Страна', value: 'Россия', href: '/country/russia/'},
    {label: 'Артикул', value: '350014'},
  ];
  renderInApp(
    <View>
      {values.map(({label, ...value}) => (
        <CharacteristicRow key={label} characteristic={{label, values: [value]}} sid={350014} />
      ))}
    </View>,
    {store},
  );
  const roles = values.map(({label, value}) => {
    const element = screen.getByTestId(`characteristic-${label}-${value}`);
    fireEvent.press(element);
    return element.props.accessibilityRole;
  });
  await act(async () => undefined);
  expect(roles).toEqual([undefined, 'link', 'button']);
  expect(actions.filter(({type}) => type === 'OPEN_URL')).toEqual([
    expect.objectContaining({link: expect.stringMatching(/\/country\/russia\/$/)}),
  ]);
  expect(jest.mocked(copyText).mock.calls).toEqual([['350014']]);
});
