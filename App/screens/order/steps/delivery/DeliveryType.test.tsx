import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {DeliveryType} from './DeliveryType';

test.each([
  ['the minimum order sum', 5000, /^Доступно при заказе от 5\s000\s₽$/],
  ["the server's reason if there is no minimum order sum", '1.00', 'Заказ слишком тяжёлый'],
])('an unavailable delivery method shows %s', (_name, min_order_sum, reason) => {
  const messages = [{disabling_reason_text: 'Заказ слишком тяжёлый'}];
  renderInApp(
    <DeliveryType
      category={{min_order_sum, is_enabled: false, messages}}
      order={{}}
      onPress={jest.fn()}
    />,
  );
  expect(screen.getByText(reason)).toBeTruthy();
});
