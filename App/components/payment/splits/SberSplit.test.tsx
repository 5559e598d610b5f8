import {press, renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {SberSplit} from './SberSplit';

test('when a new payment schedule loads, its first plan is selected', async () => {
  const getSchedule = () => ({periods: [{name: '2 месяца'}, {name: '4 месяца'}]});
  const {rerender} = renderInApp(<SberSplit info={getSchedule()} />);
  const getChecked = () => screen.getByRole('radio', {checked: true}).props.accessibilityLabel;
  await press('4 месяца');
  expect(getChecked()).toBe('4 месяца');
  rerender(<SberSplit info={getSchedule()} />);
  expect(getChecked()).toBe('2 месяца');
});
