import {renderInApp} from 'App/components/renderInApp';
import {screen} from '@testing-library/react-native';
import {Orders} from './Orders';

test('the home page shows orders that can be paid or picked up', async () => {
  const block = {
    type: 'OrderReadyWidget',
    data: [
      {id: 1, title: 'Заказ №1', need_pay: true, total_cost: 250},
      {id: 2, title: 'Заказ №2', delivery_info: 'Готов к выдаче', pin_code: 194702},
    ],
  };
  renderInApp(<Orders block={block} isVisible onSeeBanner={jest.fn()} />);
  expect(await screen.findByText(/^Оплатить 250/)).toBeVisible();
  expect(screen.getByText('194702')).toBeVisible();
});
