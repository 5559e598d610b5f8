import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {BalanceItem} from './BalanceItem';

test("the info link of a balance item is enabled even if the item itself can't be pressed", () => {
  const open = jest.fn();
  renderInApp(<BalanceItem text="О рассрочке" onPressInfo={open} renderImage={() => null} />);
  expect(screen.getByRole('link', {name: 'О рассрочке'})).toBeEnabled();
});
