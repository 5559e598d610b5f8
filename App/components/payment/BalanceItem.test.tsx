import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {BalanceItem} from './BalanceItem';

test('the link in a card without `onPress` is enabled', () => {
  const open = jest.fn();
  renderInApp(<BalanceItem text="О рассрочке" onPressInfo={open} renderImage={() => null} />);
  expect(screen.getByRole('link', {name: 'О рассрочке'})).toBeEnabled();
});
