import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {DeliveryType} from './DeliveryType';

test.each([
  {min_order_sum: 5000, reason: /^Доступно при заказе от 5\s000\s₽$/},
  {min_order_sum: '1.00', reason: 'Заказ слишком тяжёлый'},
])('a way that takes orders from $min_order_sum says why it is closed', ({reason, ...category}) => {
  const messages = [{disabling_reason_text: 'Заказ слишком тяжёлый'}];
  renderInApp(
    <DeliveryType
      category={{...category, is_enabled: false, messages}}
      order={{}}
      onPress={jest.fn()}
    />,
  );
  expect(screen.getByText(reason)).toBeTruthy();
});
